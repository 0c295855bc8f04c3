{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.TSACard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.FieldRowsStyle", "modules.kormex.templates.css.cards.TSACardStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fieldRows: "modules.kormex.templates.lib.FieldRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}
  {var labels = moduleRes.res.tsa.label/}
  <div class="tsaInfo">
    <div>
      ${labels.cond|escapeforhtml}
      <div class="tsalink" role="link" {call common.chooseTouchAction("openTsaInformation", this)/}>${labels.info|escapeforhtml}</div>
    </div>
    {call svgResources.ico_disabled_tickmark("large")/}
  </div>
  <form id="tsaCard" onsubmit="return false">
    {call fieldRows.rows(createTravellerRows(), this)/}
  </form>
{/macro}

{/Template}
