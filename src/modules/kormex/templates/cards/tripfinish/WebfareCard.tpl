{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.WebfareCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ExpendableCardLayoutStyle", "modules.kormex.templates.css.FieldRowsStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fieldRows: "modules.kormex.templates.lib.FieldRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}
  {section { id: "webfareSection", type: "div", macro: "options" }/}
{/macro}

{macro options()}
  {var webfare = data.dataModel.webfareInfo/}
  <form id="webfareForm" onsubmit="return false">
    {if webfare && !isEmpty(webfare.slistBagProviders)}{call fieldRows.row(createBagsRow(webfare), this)/}{/if}
    {if webfare && webfare.prioBoardingSupported}
      <div class="OnerowInput fieldRow"><div><span class="fieldName">${data.label.SpeedyBoardingOption|escapeforhtml}</span></div></div>
      <div id="speedyBoardingOptions">
        {foreach offer inArray webfare.prioBoardingData || []}
          <label class="OnerowInput boardingOffer">
            <span>${offer.airline|escapeforhtml} ${offer.label|escapeforhtml}</span>
            <input type="checkbox" name="${offer.label|escapeforhtml}" value="${offer.inputname|escapeforhtml}" {if isPrioBoardingChecked(offer.inputname)}checked{/if}>
          </label>
        {/foreach}
      </div>
    {/if}
  </form>
{/macro}

{/Template}
