{Template {
  $classpath: "modules.kormex.templates.pages.PnrsList",
  $extends: "modules.kormex.templates.pages.ApproverPnrsList",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.PnrListStyle", "modules.kormex.templates.css.IScrollStyle"],
  $macrolibs: { pullStrip: "modules.kormex.templates.lib.PullStrip" }
}}

{macro main(pageId)}
  <div id="${pageId|escapeforhtml}-body">
    <div class="cols2 tab">
      <div id="upComingTripsTab" class="selected" {call common.chooseTouchAction("onTabSelect", this, 0)/}>${labels.PnrsList|escapeforhtml}</div>
      {if data.isPastTripsExists}
        <div id="pastTripsTab" {call common.chooseTouchAction("onTabSelect", this, 1)/}>${labels.pasttrips|escapeforhtml}</div>
      {/if}
    </div>
    {call upComingTrips()/}
    {call pastTrips()/}
  </div>
{/macro}

{macro upComingTrips()}
  <div id="upcomingTripsId">
    {if canPullToRefresh()}{call pullStrip.strip(labels.pullToRefresh)/}{/if}
    <div id="loginWrapper" class="scrollStyleApp">
      <div>
        {call boundList("listSection")/}
        <div class="emptyPadding"></div>
      </div>
    </div>
    {section {
      id: "footerPart",
      type: "div",
      macro: "footerPart",
      bindRefreshTo: [{ inside: sectionBindings, to: "footerPart", recursive: false }]
    }/}
  </div>
{/macro}

{macro pastTrips()}
  <div id="pastTripsId">
    <div id="baggageWrapper" class="scrollStyleApp">
      <div>
        {call boundList("pastListSection")/}
        <div class="emptyPadding"></div>
      </div>
    </div>
  </div>
{/macro}

/* A section that is refreshed whenever the entry with its name in `sectionBindings` is replaced. */
{macro boundList(name)}
  {section {
    id: name,
    type: "ul",
    macro: name,
    bindRefreshTo: [{ inside: sectionBindings, to: name, recursive: false }]
  }/}
{/macro}

{macro listSection()}{call list(getUpcomingTrips(), labels.emptyMsg)/}{/macro}

{macro pastListSection()}{call list(getPastTrips(), labels.noPastTrip)/}{/macro}

{macro list(trips, emptyText)}
  {foreach trip inArray trips || []}{call row(trip)/}{/foreach}
  {if !trips?.length}{call noteEmpty(trips, emptyText)/}{/if}
{/macro}

{macro row(trip)}
  <li {call common.chooseTouchAction("onItemSelected", this, trip.recordLocator)/}>
    {section {
      type: "div",
      macro: { name: "displayPnrSummary", args: [trip] },
      bindRefreshTo: [{ inside: flightStatusMessages, to: trip.recordLocator, recursive: false }]
    }/}
  </li>
{/macro}

{macro footerPart()}
  {if checkToDisplayDisclaimer()}<div class="disclaimer">${labels.disclaimer|escapeforhtml}</div>{/if}
{/macro}

{/Template}
