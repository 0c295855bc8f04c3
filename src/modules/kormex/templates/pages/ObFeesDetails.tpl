/* Shown before a booking if the airline charges a fee for the selected card. */
{Template {
  $classpath: "modules.kormex.templates.pages.ObFeesDetails",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.WebBookingDetailsNewStyle"],
  $templates: ["modules.kormex.templates.cards.cards.ObFeesDetailsCard"],
  $macrolibs: {
    priceRows: "modules.kormex.templates.lib.PriceRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var finishLabel = moduleRes.res.tripFinish.label/}
{var obFeeLabel = moduleRes.res.ObFeesDetails.label/}

{macro main()}
  {call priceRows.cardFeeNotice(obFeeLabel.obFeeWarningMsg)/}
  <div id="iScrollWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {if dataModel}
        {@html:Template { classpath: "modules.kormex.templates.cards.cards.ObFeesDetailsCard", data: { obFeesDetails: dataModel } }/}
      {/if}
    </div>
  </div>
  <div class="footerLayout">
    <button type="button" id="obFeesConfirmButton" class="buttonStyle largeWidth" {call common.chooseTouchAction("clickCheckout", this)/}>
      {call svgResources.ico_check("normal")/}${finishLabel.confirm|escapeforhtml}
    </button>
  </div>
{/macro}

{/Template}
