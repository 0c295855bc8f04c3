{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.TripConfirmation",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.TripConfirmationStyle"],
  $templates: [
    "modules.kormex.templates.pages.summaryConfirmation.HotelSummaryAndConfirmationHeaderCard",
    "modules.kormex.templates.pages.summaryConfirmation.SummaryAndConfirmationTravellerDetailsAndTotalPrice",
    "modules.kormex.templates.pages.summaryConfirmation.TripConfirmationCar",
    "modules.kormex.templates.pages.summaryConfirmation.TripConfirmationElement"
  ],
  $macrolibs: {
    svgResources: "modules.kormex.templates.lib.SvgResources",
    tripActions: "modules.kormex.templates.lib.TripActions"
  }
}}

{macro main(pageId)}
  <div id="iScrollWrapper" class="scrollStyleApp">
    <div id="${pageId|escapeforhtml}-body">
      {if confirmation}{call notBooked(formatUnbookedParts(confirmation, moduleRes.res.tripConfirmation.label))/}{/if}
      {foreach trip inArray trips}
        {call recLoc(trip)/}
        {call elements(trip)/}
        {if shouldShowHotels(trip)}{call hotelConfirmation(trip)/}{/if}
        {foreach car inArray trip.cars || []}{call CarElement(car)/}{/foreach}
      {/foreach}
      {if confirmation}{call travellerDetailsAndTotal(confirmation)/}{/if}
      {if confirmation && hasTripParts() && !kormex.appCtrl.isDemoMode()}{call tripActions.row(this, canCancelTrip())/}{/if}
      <div class="emptyPadding"></div>
    </div>
  </div>
  {call footerButton()/}
{/macro}

{macro notBooked(text)}
  {if text}<div class="messageContainer notBooked">${text|escapeforhtml}</div>{/if}
{/macro}

{macro recLoc(trip)}
  {if getLocatorOrStatus(trip)}
    <div class="messageContainer tripHeader">
      <b class="highlight">${getLocatorOrStatus(trip)|escapeforhtml}</b>{if trip.tripReason?.tripName}&nbsp;-&nbsp;${trip.tripReason.tripName|escapeforhtml}{/if}
    </div>
  {/if}
{/macro}

{macro elements(trip)}
  {foreach element inArray trip.itineryList || []}
    {@html:Template {
      classpath: "modules.kormex.templates.pages.summaryConfirmation.TripConfirmationElement",
      data: createElementCardData(element, trip)
    }/}
  {/foreach}
{/macro}

{macro hotelConfirmation(trip)}
  {foreach hotel inArray trip.hotels || []}
    {@html:Template {
      classpath: "modules.kormex.templates.pages.summaryConfirmation.HotelSummaryAndConfirmationHeaderCard",
      data: { hotelData: hotel, type: "CONFIRMATION" }
    }/}
  {/foreach}
{/macro}

{macro CarElement(car)}
  {@html:Template {
    classpath: "modules.kormex.templates.pages.summaryConfirmation.TripConfirmationCar",
    data: createCarCardData(car)
  }/}
{/macro}

{macro travellerDetailsAndTotal(booked)}
  {@html:Template {
    classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryAndConfirmationTravellerDetailsAndTotalPrice",
    data: {
      state: "CONFIRMATION",
      confirmationData: booked,
      totalPrice: formatTotal(booked),
      subscribersData: data.subscribersData
    }
  }/}
{/macro}

{macro footerButton()}
  <div class="footerLayout">
    <button type="button" class="buttonStyle largeWidth" {call common.chooseTouchAction("onTripListClick", this, "PLANNED")/}>
      {call svgResources.ico_baggage("normal")/}${moduleRes.res.tripConfirmation.label.goToTripList|escapeforhtml}
    </button>
  </div>
{/macro}

{/Template}
