/* The list of offers, each of which is a whole trip at one price. */
{Template {
  $classpath: "modules.kormex.templates.pages.ClassicSearch",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ClassicSearchStyle", "modules.kormex.templates.css.PopUpStyle"],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    fareMarks: "modules.kormex.templates.lib.FareMarks",
    moreFares: "modules.kormex.templates.lib.MoreFares",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.searchByClassic.label/}
{var marks = moduleRes.res.access.label/}

{macro main(pageId)}
  <div id="${pageId|escapeforhtml}-body" class="classicList">
    <div id="scrollToTop" class="backToTop" aria-label="${marks.BackToTop|escapeforhtml}" {call common.chooseTouchAction("scrollToTop", this)/}>
      <span class="scrollToTopColor">{call svgResources.ico_back_to_top("small")/}</span>
    </div>
    <div id="loginWrapper" class="${getScrollAreaId() ? "scrollStyleApp" : ""}">
      <div id="wrapper">{call listsectionInfo()/}</div>
    </div>
  </div>
{/macro}

{macro listsectionInfo()}
  {section {
    id: "subtemplateSect",
    type: "div",
    macro: "sectionInfo",
    bindRefreshTo: [{ inside: data, to: "refreshBounds", recursive: false }]
  }/}
{/macro}

{macro sectionInfo()}
  {var offers = data.firstBounds || []/}
  <div id="mainTable" class="${getScrollAreaId() ? "" : "scrollStyleApp"}">
    {if offers.length == 0}
      <div id="noResultFilter" class="noResultFilter">${hasActiveFilter() ? label.NoResultFoundFilter : label.SBFError|escapeforhtml}</div>
    {/if}
    {call cards(offers.slice(0, initialOfferCount))/}
    {section { id: "offersBelow", type: "div", macro: { name: "offersBelow", args: [offers.slice(initialOfferCount)] } }/}
    {section { id: "moreOffers", type: "div", macro: "moreOffers", cssClass: "center" }/}
    <div class="emptyPadding"></div>
  </div>
{/macro}

{macro offersBelow(offers)}
  {if shouldRenderAll}{call cards(offers)/}{/if}
{/macro}

{macro moreOffers()}
  {if hasActiveFilter() && startIndex == 0}
    <button type="button" class="resetButton" {on click { fn: "onResetAvailability", scope: this }/}>${moduleRes.res.filter.label.Reset|escapeforhtml}</button>
  {else/}
    <button type="button" class="moreButton" {if !isMoreAvailable}disabled{/if} {on click { fn: "showMore", scope: this }/}>${label.More|escapeforhtml}</button>
  {/if}
{/macro}

{macro cards(offers)}
  {foreach offer inArray offers}{call card(offer, getPoliciesPeritinerary(offer))/}{/foreach}
{/macro}

{macro card(offer, policy)}
  <article id="${offer.recommendationId|escapeforhtml}">
    <div class="availcols">
      <div id="${offer.recommendationId|escapeforhtml}flights">
        {call bound(offer, offer.outBound, policy.showStars, policy.vendorsOutbound)/}
        {if offer.inBound}
          <hr>
          {call bound(offer, offer.inBound, policy.showStars, policy.vendorsInbound)/}
        {/if}
        {if !offer.isWebfare}<hr>{call conditions(offer)/}{/if}
      </div>
      <div class="availRightContainer">{call price(offer, policy)/}</div>
    </div>
    {if canLoadMoreFares(offer)}
      <div id="${offer.recommendationId|escapeforhtml}masterDivMidMarket" class="masterDivMidMarket" style="display: none">
        {section {
          id: "midMarketMacro" + data.firstBounds?.indexOf(offer),
          type: "div",
          macro: { name: "midMarketMacro", args: [offer] },
          bindRefreshTo: [{ inside: offer, to: "midMarketList", recursive: false }]
        }/}
      </div>
    {/if}
  </article>
{/macro}

{macro bound(offer, bound, showsStars, vendors)}
  {var itinerary = bound.itinerary/}
  {var isRail = offer.productType == "RAIL"/}
  {var stops = bound.segments.length - 1/}
  {call carriers(offer.productType, bound.segments, showsStars, removeEmptyRanks(vendors))/}
  <div class="wrapSection">
    <span class="time">${itinerary.departureHour|escapeforhtml}</span>
    {if !isRail}<span class="iatacode">${itinerary.origin?.locationCode|empty:"-"|escapeforhtml}</span>{/if}
    <span class="stops">{if stops > 0}<span>${stops|escapeforhtml}</span>{/if}{call svgResources.ico_stops_empty("small")/}</span>
    {if !isRail}<span class="iatacode">${itinerary.destination?.locationCode|empty:"-"|escapeforhtml}</span>{/if}
    <span class="time">${itinerary.arrivalHour|escapeforhtml}</span>
  </div>
  <div class="places">
    {if isRail}<span>${__toProperCase(itinerary.origin.locationName)|escapeforhtml}</span>{/if}
    <span>${showDuration(bound.duration)|escapeforhtml} ${formatArrivalDayDifference(itinerary, moduleRes.res)|escapeforhtml}</span>
    {if isRail}<span>${__toProperCase(itinerary.destination.locationName)|escapeforhtml}</span>{/if}
  </div>
{/macro}

/* The carriers that sell the given segments, and any other carriers that operate them. */
{macro carriers(productType, segments, showsStars, vendors)}
  {var segment = segments[0]/}
  {var operators = formatOperatorNames(segments)/}
  <div class="carrierinfo">
    {if _checkIfAllSameAirlines(segments) == "multipleAirlines"}
      {call severalCarriers(productType == "RAIL", showsStars ? vendors : [])/}
    {else/}
      <span class="carrierLogo">{call carrierInfo.logo(common.getProviderLogoUrl({ code: segment.airLineCode }, productType), common.getProviderLogoUrl("DEFAULT", productType))/}</span>
      <span class="nameInfo">${segment.airLineName|escapeforhtml}</span>
      {if showsStars && segment.preferredVendor}
        <span class="formatStar">{call carrierInfo.stars(segment.preferredVendor)/}</span>
      {/if}
    {/if}
  </div>
  {if operators}<div class="codeShareAvail">${moduleRes.res.flightDetails.label.operatedby|escapeforhtml} ${operators|escapeforhtml}</div>{/if}
{/macro}

{macro severalCarriers(isRail, vendors)}
  <span class="carrierLogo">{if isRail}{call svgResources.ico_multiple_Rail("xsmall")/}{else/}{call svgResources.ico_multiple_Airlines("xsmall")/}{/if}</span>
  {if vendors.length}
    <span class="prefAirline">
      {foreach vendor inArray vendors}{separator}, {/separator}${vendor.vendorName|escapeforhtml}{if !isRail}<span class="formatStar">{call carrierInfo.stars({ levelOfPref: vendor.rank })/}</span>{/if}{/foreach}
    </span>
  {else/}
    <span class="availMultiAir">${isRail ? label.MultipleRail : label.MultipleAirlines|escapeforhtml}</span>
  {/if}
{/macro}

{macro conditions(offer)}
  {var texts = readConditions(offer, moduleCtrl)/}
  <div class="flexibility">
    <span class="changeDetails">${texts.change|escapeforhtml}</span>
    {if hasBagServices(offer)}{call moreFares.services(this, offer)/}{/if}
    <span class="refundDetails">${texts.refund|escapeforhtml}</span>
  </div>
{/macro}

{macro price(offer, policy)}
  {var family = getFareFamilyServiceName(offer)/}
  {if family && site.SITE_ACTIVATE_FARE_FAMILY !== false}
    {if site.SITE_ACTIVATE_FF_DESC === false}
      <div class="fareFamilyLink">${family|escapeforhtml}</div>
    {else/}
      <div class="fareFamilyLink tappable" {call common.chooseTouchAction("onFareFamilyClick", this, offer)/}>${family|escapeforhtml}</div>
    {/if}
  {/if}
  <button type="button" class="buttonCurrency buttonFont" aria-describedby="${offer.recommendationId|escapeforhtml}flights" {call common.chooseTouchAction("showDetails", this, { selectedBound: offer, policyData: policy })/}>
    ${formatWholeAmount(offer.price)|escapeforhtml}<br>${offer.price.currency.code|escapeforhtml}
  </button>
  <div class="formatIcons">
    {call fareMarks.ticks(countTicks(policy), marks)/}
    {if policy.showPolicyIcon}{call fareMarks.policy(policy.showGreenIcon, marks)/}{/if}
    {if offer.isWebfare}{call svgResources.ico_webfare_new("small")/}{/if}
    {if offer.airFranceSubscriber}{call svgResources.ico_subscriber_new("small")/}{/if}
    {call fareMarks.bags(getTripBaggageFlag(offer), marks)/}
  </div>
  {if canLoadMoreFares(offer)}
    <div id="${offer.recommendationId|escapeforhtml}midMarketContentToggle" class="slideToggler" aria-controls="${offer.recommendationId|escapeforhtml}masterDivMidMarket" aria-expanded="false" {call common.chooseTouchAction("onMidMarketMoreClick", this, offer)/}>
      ${label.MoreFares|escapeforhtml}
      <span class="down">{call svgResources.ico_midmarket_more("small")/}</span>
      <span class="up" style="display: none">{call svgResources.ico_midmarket_less("small")/}</span>
    </div>
  {/if}
{/macro}

/* The panel with the other fares for the flights of an offer. */
{macro midMarketMacro(offer)}
  {var fares = offer.midMarketList || []/}
  <div id="${offer.recommendationId|escapeforhtml}midMarketContent">
    {foreach fare inArray fares}{call moreFares.row(fare, this, [offer, fare], offer)/}{/foreach}
    {if fares.length == 0}<div class="noMoreFares">${label.NoMoreFares|escapeforhtml}</div>{/if}
  </div>
{/macro}

{/Template}
