{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.HotelSummaryPurchaseConditionsCard",
  $hasScript: true,
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{var label = moduleRes.res.hotel.label/}

{macro main()}
  <div class="hotelConditions">
    <button type="button" {call common.chooseTouchAction("onHotelPurcCondClick", this)/}>${label.Conditions|escapeforhtml}</button>
    {if common.getSafeAddress(data.hotelData.TERMS_AND_CONDITIONS?.URL)}
      <button type="button" {call common.chooseTouchAction("onHotelAggPurcCondClick", this)/}>${jQuery.substitute(label.TermsandConditions, [data.hotelData.COMPANY?.NAME ?? ""])|escapeforhtml}</button>
    {/if}
  </div>
{/macro}

{/Template}
