{Template {
  $classpath: "modules.kormex.templates.pages.Pnr",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.IScrollStyle", "modules.kormex.templates.css.TripConfirmationStyle"],
  $templates: ["modules.core.ui.card.BaseSegmentCard"],
  $macrolibs: {
    addRow: "modules.kormex.templates.lib.AddRow",
    pullStrip: "modules.kormex.templates.lib.PullStrip",
    svgResources: "modules.kormex.templates.lib.SvgResources",
    tripActions: "modules.kormex.templates.lib.TripActions"
  }
}}

{var pnr = getPnrDetails()/}
{var siteParams = moduleCtrl.getSiteParameters() || {}/}
{var label = moduleRes.res.pnr.label/}
{var fseLabel = moduleRes.res.pnrsList.label/}

{macro main(pageId)}
  {if canPullToRefresh()}{call pullStrip.strip(fseLabel.pullToRefresh)/}{/if}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {if isTripChangeAvailable()}{call addRow.row(this, "onAddIconTap")/}{/if}
      {call tripHeader()/}
      {call elements()/}
      {if !kormex.appCtrl.isDemoMode() && !getIsPastTrip()}{call tripActions.row(this, canBeCancelled())/}{/if}
      <div class="emptyPadding"></div>
    </div>
  </div>
{/macro}

/* Everything that is booked for the trip, with the prices. */
{macro elements()}
  {section {
    id: "itineraryDetails",
    type: "div",
    macro: "itineraryDetails",
    bindRefreshTo: [{ inside: data, to: "itineraryDetails", recursive: false }]
  }/}
  {foreach hotel inArray pnr.hotels || []}
    {call heading("ico_hotel", formatFirstPrice(hotel.totalRateList), getPossibleDeletion("HOTEL", hotel.itemId))/}
    {call HotelElement(hotel, hotel_index)/}
  {/foreach}
  {foreach car inArray pnr.cars || []}
    {call heading("ico_car", formatFirstPrice(car.priceList))/}
    {call CarElement(car, car_index)/}
  {/foreach}
  {foreach service inArray pnr.externalProviders || []}
    {call heading("ico_more_services", formatFirstPrice(service.listPrices))/}
    {foreach part inArray listServiceParts(service)}
      {call ExternalProviderElement(part, part == service ? service_index : part_index, service)/}
    {/foreach}
  {/foreach}
{/macro}

{macro tripHeader()}
  {var subscriber = getSubscriberInfo()/}
  {var price = formatFirstPrice([pnr.totalPrice])/}
  <div class="messageContainer tripHeader">
    <div class="tripLine">
      <div>${pnr.status ? jQuery.substitute(label.tripStatus, pnr.status) : ""|escapeforhtml}</div>
      <div class="highlight">${pnr.recLoc|escapeforhtml}</div>
    </div>
    {if price}<div class="tripLine"><div></div><div class="highlight">${price|escapeforhtml}</div></div>{/if}
    {if subscriber}
      <div class="tripLine">
        <div>${label.subscriber|escapeforhtml}</div>
        <div class="afCard highlight">{call svgResources.ico_subscriber_new("small")/}${subscriber|escapeforhtml}</div>
      </div>
    {/if}
    {if siteParams.SITE_DISP_TRIP_PLAN_RULES === true && pnr.travelerData}
      <button type="button" class="largeWidth" {call common.chooseTouchAction("onApprovalSummaryClick", this)/}>${moduleRes.res.approval.label.summary|escapeforhtml}</button>
    {/if}
  </div>
{/macro}

{macro itineraryDetails()}
  {if pnr.airItineraries && isAirPresent()}
    {var airPrice = formatFirstPrice(pnr.listFlightPrices)/}
    {if airPrice}{call heading("ico_air", airPrice, getPossibleDeletion("AIR"), formatBagPrice())/}{/if}
    {foreach itinerary inArray pnr.airItineraries}{call AirElement(itinerary)/}{/foreach}
  {/if}
  {if pnr.trains && isRailPresent()}
    {var railPrice = formatFirstPrice([pnr.trainTotalPrice])/}
    {if railPrice}{call heading("ico_rail", railPrice, getPossibleDeletion("RAIL"))/}{/if}
    {foreach train inArray pnr.trains}{call RailElement(train, train_index)/}{/foreach}
  {/if}
{/macro}

/* The heading of a part of the trip. The price, the bags and the button that deletes the part are optional. */
{macro heading(icon, price, deletion, bags)}
  <div class="partHeading">
    {call icon(icon)/}
    <span>${price|default:""|escapeforhtml}</span>
    {if bags}
      <span class="addBagOnConf">+</span>
      <span class="bagIcon">{call svgResources.ico_baggage("xsmall")/}</span>
      <span>${bags|escapeforhtml}</span>
    {/if}
    {if deletion}
      <div class="trashSvg" aria-label="${moduleRes.res.access.label.Delete|escapeforhtml}, ${formatDeletedParts(deletion)|escapeforhtml}" {call common.chooseTouchAction("deleteElement", this, deletion)/}>{call svgResources.ico_trash("small")/}</div>
    {/if}
  </div>
{/macro}

{macro AirElement(itinerary)}
  <div {call common.chooseTouchAction("onSegmentCardClick", this, itinerary)/}>{call card(createFlightCard(itinerary))/}</div>
{/macro}

{macro RailElement(train, index)}
  <div {call common.chooseTouchAction("onSegmentCardClick", this, [train, index])/}>{call card(createTrainCard(train))/}</div>
{/macro}

{macro HotelElement(hotel, index)}
  <div {call common.chooseTouchAction("onHotelSegmentCardClick", this, [hotel, index])/}>{call card(createHotelCard(hotel))/}</div>
{/macro}

{macro CarElement(car, index)}
  <div {call common.chooseTouchAction("onCarSegmentCardClick", this, [car, index])/}>{call card(createCarCard(car))/}</div>
{/macro}

/* A part of a service, or the service itself if it has no parts. */
{macro ExternalProviderElement(part, index, service)}
  <div {call common.chooseTouchAction("onMiscSegmentCardClick", this, [service, index])/}>{call card(createServiceCard(part, service))/}</div>
{/macro}

{macro card(content)}{@html:Template { classpath: "modules.core.ui.card.BaseSegmentCard", data: content }/}{/macro}

{/Template}
