{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryAndConfirmationTravellerDetailsAndTotalPrice",
  $hasScript: true,
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{var texts = moduleRes.res/}

{macro main()}
  <div class="detailsBox">
    {if data.state == "CONFIRMATION" && getBookingStatus()}
      {call row(texts.tripConfirmation.label.tripStatus, getBookingStatus(), "tripStatus")/}
    {/if}
    {if getTripReason()}{call row(texts.hotel.label.HotelReason, getTripReason())/}{/if}
    {call row(texts.hotel.label.HotelTravelerName, getTravellerName())/}
    {foreach card inArray listDiscountCards()}
      <div class="detailsRow">
        <div>${texts.tripConfirmation.label.subscriber|escapeforhtml}</div>
        <div>{call svgResources.ico_subscriber_new("small")/} ${card|escapeforhtml}</div>
      </div>
    {/foreach}
    {call row(texts.summary.label.totalPrice, data.totalPrice, "totalPrice")/}
  </div>
{/macro}

{macro row(label, value, className)}
  <div class="detailsRow ${className|default:""|escapeforhtml}">
    <div>${label|escapeforhtml}</div>
    <div>${value|default:""|escapeforhtml}</div>
  </div>
{/macro}

{/Template}
