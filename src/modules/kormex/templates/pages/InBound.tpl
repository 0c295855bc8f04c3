{Template {
  $classpath: "modules.kormex.templates.pages.InBound",
  $extends: "modules.kormex.templates.pages.OutBound",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.BoundStyle", "modules.kormex.templates.css.PopUpStyle"],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    fareMarks: "modules.kormex.templates.lib.FareMarks"
  }
}}

{macro reminder()}
  {var outbound = getSelectedOutbound()/}
  {if outbound}
    {var itinerary = outbound.itinerary/}
    {var type = outbound.productType/}
    {var hasCodes = moduleCtrl.getSearchType() == "AIR" || type == "AIR"/}
    <div class="availBorder">
      <div>${moduleRes.res.availabilities.label.outBoundSelection|escapeforhtml}</div>
      <div class="avalAlignSec">
        {call carrierInfo.logo(common.getProviderLogoUrl(outbound.segments[0].company, type), common.getProviderLogoUrl("DEFAULT", type))/}
        <b>${itinerary.departureHour|escapeforhtml}</b>
        {if hasCodes}<span>${itinerary.origin.locationCode|escapeforhtml}</span>{/if}
        {call fareMarks.stops(outbound.segments.length - 1)/}
        {if hasCodes}<span>${itinerary.destination.locationCode|escapeforhtml}</span>{/if}
        <b>${itinerary.arrivalHour|escapeforhtml}</b>
      </div>
    </div>
  {/if}
{/macro}

{/Template}
