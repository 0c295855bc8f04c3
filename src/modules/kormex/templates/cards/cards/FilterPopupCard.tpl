{Template {
  $classpath: "modules.kormex.templates.cards.cards.FilterPopupCard",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.PopUpStyle"],
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  {var labels = moduleRes.res.availabilities.label/}
  <div id="popup" class="modal" style="top: 30%; background: transparent" aria-label="${moduleRes.res.access.label.MoreOptions|escapeforhtml}">
    {if isFilterReq()}{call entry(labels.Filter + " / " + labels.Sort, "loadFilterPage")/}{/if}
    {if isBackToSumReq()}{call entry(moduleRes.res.summary.label.backToTripSummary, "goBackToSummary")/}{/if}
    {if isModifyTrip()}{call entry(moduleRes.res.webBookingDetails.label.modifyTrip, "goBackToSummary")/}{/if}
  </div>
{/macro}

{macro entry(text, action)}
  <div class="filterPopup" {call common.chooseTouchAction(action, this)/}>
    <div class="filterPopupText">${text|escapeforhtml}</div>
  </div>
{/macro}

{/Template}
