{Template {
  $classpath: "modules.kormex.templates.pages.Pnr",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.IScrollStyle", "modules.kormex.templates.css.TripConfirmationStyle"],
  $templates: ["modules.core.ui.card.BaseSegmentCard"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{var pnr = getPnrDetails()/}
{var siteParams = moduleCtrl.getSiteParameters() || {}/}
{var label = moduleRes.res.pnr.label/}
{var fseLabel = moduleRes.res.pnrsList.label/}

{macro main(pageId)}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {section {
        id: "itineraryDetails",
        type: "div",
        macro: "itineraryDetails",
        bindRefreshTo: [{ inside: data, to: "itineraryDetails", recursive: false }]
      }/}
      {foreach hotel inArray pnr.hotels || []}{call HotelElement(hotel, hotel_index)/}{/foreach}
      {foreach car inArray pnr.cars || []}{call CarElement(car, car_index)/}{/foreach}
      {foreach service inArray pnr.externalProviders || []}
        {foreach part inArray service.segments || [service]}
          {call ExternalProviderElement(part, service.segments ? part_index : service_index, service)/}
        {/foreach}
      {/foreach}
      <div class="emptyPadding"></div>
    </div>
  </div>
{/macro}

{macro itineraryDetails()}
  {foreach itinerary inArray pnr.airItineraries || []}{call AirElement(itinerary)/}{/foreach}
  {foreach train inArray pnr.trains || []}{call RailElement(train, train_index)/}{/foreach}
{/macro}

{macro AirElement(itinerary)}
  <div {call common.chooseTouchAction("onSegmentCardClick", this, itinerary)/}>{call card(describeFlights(itinerary))/}</div>
{/macro}

{macro RailElement(train, index)}
  <div {call common.chooseTouchAction("onSegmentCardClick", this, [train, index])/}>{call card(describeTrain(train))/}</div>
{/macro}

{macro HotelElement(hotel, index)}
  <div {call common.chooseTouchAction("onHotelSegmentCardClick", this, [hotel, index])/}>{call card(describeHotel(hotel))/}</div>
{/macro}

{macro CarElement(car, index)}
  <div {call common.chooseTouchAction("onCarSegmentCardClick", this, [car, index])/}>{call card(describeCar(car))/}</div>
{/macro}

/* A part of a service, or the service itself when it has no parts */
{macro ExternalProviderElement(part, index, service)}
  <div {call common.chooseTouchAction("onMiscSegmentCardClick", this, [service, index])/}>{call card(describeService(part, service))/}</div>
{/macro}

{macro card(content)}{@html:Template { classpath: "modules.core.ui.card.BaseSegmentCard", data: content }/}{/macro}

{/Template}
