/* The offers for the outbound or the return. The table has a row for each flight or train connection, and a column for
   each fare group. `$css` also lists the style sheets for the flights in the card that opens when a price is tapped.
   Loading them later would make the browser compute the styles of the whole table again. */
{Template {
  $classpath: "modules.kormex.templates.pages.Bound",
  $extends: "modules.kormex.templates.pages.LongList",
  $hasScript: true,
  $css: [
    "modules.kormex.templates.css.BoundStyle",
    "modules.kormex.templates.css.IScrollStyle",
    "modules.core.ui.common.LocationTimeStopOverStyle",
    "modules.core.ui.common.StopOverStyle"
  ],
  $templates: [
    "modules.kormex.templates.cards.cards.BoundPopupCard",
    "modules.kormex.templates.cards.cards.FareDetailsCard"
  ],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    fareMarks: "modules.kormex.templates.lib.FareMarks",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var marks = moduleRes.res.access.label/}

{macro main()}
  {if bounds.recommendations.length}
    {section {
      id: "aSect",
      type: "div",
      macro: "sectionAvailabilities",
      bindRefreshTo: [{ inside: data, to: "refreshBounds", recursive: false }]
    }/}
  {else/}
    <div class="totalResults">${moduleRes.res.engagement.label.noResult|escapeforhtml}</div>
  {/if}
{/macro}

{macro sectionAvailabilities()}
  {var indexes = applyFilterSorting()/}
  {if indexes}
    {call tableView(bounds.fareGroups, indexes)/}
    {section {
      id: "fareDetailsPopupView",
      type: "div",
      macro: "fareDetailsPopUpView",
      bindRefreshTo: [{ inside: moduleCtrl, to: "openMySelection", recursive: false }]
    }/}
  {else/}
    <div id="noDataWithFilter">
      <div class="noResultFilter">${moduleRes.res.searchByClassic.label.NoResultFoundFilter|escapeforhtml}</div>
      <button type="button" class="resetButton" {call common.chooseTouchAction("onResetAvailability", this)/}>${moduleRes.res.filter.label.Reset|escapeforhtml}</button>
    </div>
  {/if}
{/macro}

{macro tableView(fareGroups, indexes)}
  <div id="loginWrapper" class="scrollStyleApp boundScroll">
    <div id="boundTables" class="${getTableClass()|escapeforhtml}" style="--groups: ${fareGroups.length|escapeforhtml}">
      <table id="tableBoundHead" role="none">
        <tr>
          <th>
            {if isTableWiderThanScreen()}
              <div id="moreLessOptions" class="inOutboundSvg ${isExpandedFlightColumn ? "" : "reversed"|escapeforhtml}" aria-label="${marks.FlightDetails|escapeforhtml}" aria-expanded="${isExpandedFlightColumn ? "true" : "false"|escapeforhtml}" {call common.chooseTouchAction("moreLessOptionsClick", this)/}>
                {call svgResources.arrow_previous("small")/}
              </div>
            {/if}
          </th>
          {foreach group inArray fareGroups}
            <th class="in0utBoundHeader${group_index|escapeforhtml} ${group.backgroundColor == "#null" ? "fareGroup" + group.id : ""|escapeforhtml}" style="color: ${group.textColor|escapeforhtml}; background: ${group.backgroundColor|escapeforhtml}">
              ${group.shortName|escapeforhtml}
            </th>
          {/foreach}
        </tr>
      </table>
      <div role="none" {call common.chooseTouchAction("onClickCallback", this)/}>
        <table id="tableBoundBody" role="none">
          {call rows(indexes, "tbody")/}
        </table>
      </div>
      <div class="sliderContentAlignSub" style="display: none">
        {section {
          id: "popupView",
          type: "div",
          macro: "popUpView",
          bindRefreshTo: [{ inside: data, to: "selectedBound", recursive: false }]
        }/}
      </div>
      <div class="emptyPaddingBound"></div>
    </div>
  </div>
{/macro}

{macro popUpView()}
  {if data.selectedBound}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.cards.BoundPopupCard",
      data: { selectedBound: data.selectedBound, close: () => resetSliderData() }
    }/}
  {/if}
{/macro}

/* A pop-up with the fares that the traveller has selected for the outbound and, on a round trip, the return. */
{macro fareDetailsPopUpView()}
  {if moduleCtrl.shouldShowFareDetails && moduleCtrl.fareDetails}
    <div id="fareDetails">
      {@html:Template { classpath: "modules.kormex.templates.cards.cards.FareDetailsCard", data: { outboundIndex: 0, inboundIndex: 0 } }/}
    </div>
  {/if}
{/macro}

{macro row(index)}
  {var recommendation = bounds.recommendations[index]/}
  {var rowId = index + "masterTrForToggle"/}
  <tr id="${rowId|escapeforhtml}" class="masterTrForToggle">
    <td id="flight${index|escapeforhtml}">
      {call recommandationInfo(recommendation)/}
      {var operators = formatOperatorCodes(recommendation.segments)/}
      {if operators}
        <div class="codeShareInfo">${moduleRes.res.flightDetails.label.operatedby|escapeforhtml} ${operators|escapeforhtml}</div>
      {/if}
      {var hint = getBookingHintKey(recommendation.businessSearchInfo)/}
      {if hint}
        <div class="dashedBorder"></div>
        {call svgResources.ico_air_ticked_smart_search("small")/}
        <span class="inOutBookingDetails">${moduleRes.res.availabilities.smartSearch[hint]|escapeforhtml}</span>
      {/if}
    </td>
    {call sectionFareFields(recommendation, recommendation.prices, index)/}
  </tr>
  <tr id="${index|escapeforhtml}masterTrForExpand" class="masterTrForExpand" masterid="${rowId|escapeforhtml}" hidden>
    <td masterid="${rowId|escapeforhtml}"></td>
  </tr>
{/macro}

{macro recommandationInfo(recommendation)}
  {var itinerary = recommendation.itinerary/}
  {var segment = recommendation.segments[0]/}
  {var type = recommendation.productType/}
  <div class="carrierLine">
    {call carrierInfo.logo(common.getProviderLogoUrl(segment.company, type), common.getProviderLogoUrl("DEFAULT", type))/}
    <span class="inOutTravelDetails">${getShortCompanyName(segment.company)|escapeforhtml}</span>
    {if segment.preferredVendor}<span class="preferredVendor">{call carrierInfo.stars(segment.preferredVendor)/}</span>{/if}
  </div>
  {var isRail = type == "RAIL"/}
  {var count = recommendation.segments.length - 1/}
  <div class="itineraryWrapper">
    {if isRail}
      ${toProperCase(itinerary.origin.locationName)|escapeforhtml}
    {else/}
      ${itinerary.origin.locationCode|escapeforhtml} {call fareMarks.stops(count)/} ${itinerary.destination.locationCode|escapeforhtml}
    {/if}
  </div>
  <div class="timesLine">
    <b>${itinerary.departureHour|escapeforhtml}</b>{if isRail} {call fareMarks.stops(count)/}{/if}
    <span class="durationIn">({call common.getDuration(itinerary.duration)/}) ${formatArrivalDayDifference(itinerary, moduleRes.res)|escapeforhtml}</span>
    <b>${itinerary.arrivalHour|escapeforhtml}</b>
  </div>
  {if isRail}<div class="itineraryWrapper">${toProperCase(itinerary.destination.locationName)|escapeforhtml}</div>{/if}
{/macro}

{macro sectionFareFields(recommendation, prices, index)}
  {foreach group inArray bounds.fareGroups}
    {var position = prices.findIndex((price) => price.fareGroup.id == group.id && formatWholeAmount(price))/}
    {if position < 0}
      <td class="highlightBox empty">--</td>
    {else/}
      {var family = getFareFamilyServiceName(getFareFamilyServiceForFareGroup(recommendation.fareFamilyList, group.id))/}
      <td class="highlightBox" data-index="${index|escapeforhtml},${position|escapeforhtml}" role="button" tabindex="0" data-tap="control" aria-describedby="flight${index|escapeforhtml}">
        {if shouldShowFareFamilies()}<div class="fareFamilyLabel">${family|escapeforhtml}</div>{/if}
        {if isPriceAvailableInFilterRange(prices[position])}
          {call displayFare(recommendation, prices[position], getBaggageForFareGroup(recommendation.baggages, group.id))/}
        {else/}
          --
        {/if}
      </td>
    {/if}
  {/foreach}
{/macro}

{macro displayFare(recommendation, price, baggage)}
  <div style="font-size: ${priceSize|escapeforhtml}">${formatWholeAmount(price)|escapeforhtml}</div>
  <div>${price.currency.code|escapeforhtml}{if recommendation.isWebfare} (W){/if}</div>
  {call fareMarks.policy(price.inPolicy, marks)/}
  {if price.listSpecialProgram?.[0]?.code == "AFS"}{call svgResources.ico_subscriber_new("small")/}{/if}
  {if price.isWebfare}{call svgResources.ico_webfare("small")/}{/if}
  {if shouldShowBags(recommendation)}{call fareMarks.bags(getBaggageFlag(baggage), marks)/}{/if}
{/macro}

{/Template}
