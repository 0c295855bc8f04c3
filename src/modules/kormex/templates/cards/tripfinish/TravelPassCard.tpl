{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.TravelPassCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: [
    "modules.kormex.templates.css.ExpendableCardLayoutStyle",
    "modules.kormex.templates.css.FieldRowsStyle",
    "modules.kormex.templates.css.cards.TravelPassCardStyle"
  ],
  $templates: ["modules.core.ui.common.OnOffSwitch"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fieldRows: "modules.kormex.templates.lib.FieldRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}
  {var pass = getSinglePass()/}
  {if pass}
    <div class="travelPass">
      <div>
        ${data.label.travelPass|escapeforhtml}{if pass.type} (${pass.type|escapeforhtml}){/if}
        <div class="passNumber">${pass.number|escapeforhtml}</div>
      </div>
      {if data.specialProgram.readOnlyTPC}
        {call svgResources.ico_check("normal")/}
      {else/}
        {@html:Template { classpath: "modules.core.ui.common.OnOffSwitch", data: createSwitchData() }/}
      {/if}
    </div>
  {elseif !isEmpty(data.options)/}
    <form id="travelPassForm" onsubmit="return false">{call fieldRows.row(createPassRow(), this)/}</form>
  {/if}
{/macro}

{/Template}
