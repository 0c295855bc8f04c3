{Template {
  $classpath: "modules.kormex.templates.pages.SegmentDetails",
  $extends: "modules.kormex.templates.pages.Pnr",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.SegmentDetailsStyle", "modules.kormex.templates.css.IScrollStyle"],
  $templates: ["modules.core.ui.card.BaseSegmentDetailsCard"]
}}

{var labels = moduleRes.res.segmentDetails.label/}
{var element = moduleCtrl.getSelectedPnrItinerary()/}

{macro main(pageId)}
  {if canPullToRefresh()}{call pullStrip.strip(fseLabel.pullToRefresh)/}{/if}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {if isFlight(element)}
        {section {
          id: "itinerarySection",
          type: "div",
          macro: "itinerarySection",
          bindRefreshTo: [{ inside: data, to: "itinerarySection", recursive: false }]
        }/}
      {elseif element?.type == "RAIL"/}
        {foreach leg inArray element.listSegments}{call railSegmentDetail(leg, element.listSegments[leg_index - 1])/}{/foreach}
      {elseif element?.type == "EXTERNAL_PROVIDER"/}
        {call miscDisplay(element)/}
      {/if}
      <div class="emptyPadding"></div>
    </div>
  </div>
{/macro}

{macro itinerarySection()}
  {if isFlight(element)}
    {foreach flight inArray element.segments}
      {if flight_index > 0}
        {call connection(element.segments[flight_index - 1], flight, element.stops?.[flight_index - 1]?.timeBetweenFlights)/}
      {/if}
      {call airSegmentDetail(flight, element)/}
    {/foreach}
  {/if}
{/macro}

{macro airSegmentDetail(flight, itinerary)}{call detailsCard(createFlightDetailsCard(flight, itinerary))/}{/macro}

{macro railSegmentDetail(leg, previous)}
  {if previous}
    {call connection(previous, leg, leg.departureDate.timeStamp - previous.arrivalDate.timeStamp)/}
  {/if}
  {call detailsCard(createTrainDetailsCard(leg))/}
{/macro}

/* The selected part of a service, or the whole service if it has no parts. */
{macro miscDisplay(service)}
  {var part = listServiceParts(service)[moduleCtrl.getSelectedBaseDetailIndex() || 0] || service/}
  {call detailsCard(createServiceDetailsCard(part, service))/}
{/macro}

{macro connection(previous, next, milliseconds)}
  <div class="connection">
    {call svgResources.ico_layover("small")/}
    <bdi>${formatConnection(previous, next, milliseconds)|escapeforhtml}</bdi>
  </div>
{/macro}

{macro detailsCard(content)}
  <div class="SegmentContent">{@html:Template { classpath: "modules.core.ui.card.BaseSegmentDetailsCard", data: content }/}</div>
{/macro}

{/Template}
