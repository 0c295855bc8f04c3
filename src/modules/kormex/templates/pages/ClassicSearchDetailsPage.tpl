/* The details of one offer for a whole trip. */
{Template {
  $classpath: "modules.kormex.templates.pages.ClassicSearchDetailsPage",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ClassicSearchDetailsPageStyle"],
  $templates: ["modules.core.ui.common.CardDate"],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    fareMarks: "modules.kormex.templates.lib.FareMarks",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var summary_label = moduleRes.res.summary.label/}
{var extraButtonLabel = moduleRes.res.boundPopup.label/}
{var marks = moduleRes.res.access.label/}

{macro main(pageId)}
  <div id="${pageId|escapeforhtml}-body">
    <div id="loginWrapper" class="scrollStyleApp">
      <div id="wrapper">
        {call detailsSegment(recommendation.outBound, "0")/}
        {if recommendation.inBound}{call detailsSegment(recommendation.inBound, "1")/}{/if}
        {call priceDetails()/}
        <div class="emptyPadding"></div>
      </div>
    </div>
    {call footer()/}
  </div>
{/macro}

{macro footer()}
  <div class="footerLayout">
    <button type="button" class="buttonStyle largeWidth" {call common.chooseTouchAction("onBookNowClick", this, selectedRecord)/}>${extraButtonLabel.select|escapeforhtml}</button>
  </div>
{/macro}

{macro detailsSegment(bound, index)}
  {var itinerary = bound.itinerary/}
  {var segments = listSegments(bound)/}
  <dl>
    <dt>
      <div class="type">{call productIcon()/}</div>
      <div class="title routeTitle" role="heading" aria-level="2">
        <div>${__toProperCase(itinerary.origin.cityName)|escapeforhtml}</div>
        <div>&gt; ${__toProperCase(itinerary.destination.cityName)|escapeforhtml}</div>
      </div>
      <div class="right">
        {@html:Template {
          classpath: "modules.core.ui.common.CardDate",
          data: { align: "right", dateToDisplay: readLocalTime(itinerary.departureDateTime), sizeToDisplay: "small", time: false }
        }/}
      </div>
    </dt>
    <dd>
      {foreach segment inArray segments}
        {if segment_index > 0}
          <div class="layover">{call svgResources.ico_layover("small")/} <bdi>${formatLayover(segments[segment_index - 1], segment)|escapeforhtml}</bdi></div>
        {/if}
        {call flight(segment)/}
      {/foreach}
      {if hasBagServices(recommendation, site)}
        <div class="ancillaryBaggage" {call common.chooseTouchAction("onServicesClick", this, [bound, index])/}>{call svgResources.ico_baggageIcon("small")/}${marks.BagServices|escapeforhtml}</div>
      {/if}
    </dd>
  </dl>
{/macro}

{macro productIcon()}
  {if recommendation.productType == "RAIL"}
    {call svgResources.ico_rail("small")/}
  {elseif recommendation.isWebfare/}
    {call svgResources.ico_air_webfare("small")/}
  {else/}
    {call svgResources.ico_air("small")/}
  {/if}
{/macro}

{macro flight(segment)}
  {var isAir = recommendation.productType == "AIR"/}
  <div class="flight">
    <div class="carrierinfo">
      <span class="carrierLogo ${isAir ? "" : "imageFormat"}">{call headerIconDisplay(getCompany(segment), recommendation.productType)/}</span>
      <span class="nameInfo">${segment.airLineName|escapeforhtml} ${segment.flightNumber|escapeforhtml}</span>
      {if shouldShowPreferenceStars() && segment.preferredVendor}<span class="formatStar">{call carrierInfo.stars(segment.preferredVendor)/}</span>{/if}
      {call fareFamily(segment, getFareFamilyCode(segment))/}
    </div>
    {if segment.operatedCompany}
      <div class="nameInfoCodeShare">${segment.operatedCompany.name|escapeforhtml} ${extraButtonLabel.operates|escapeforhtml}</div>
    {/if}
    <div class="wrapSection">
      <span class="time">${segment.departureHour|escapeforhtml}</span>
      {if isAir}<span class="iatacode">${segment.origin.locationCode|escapeforhtml}</span>{/if}
      <span class="stops">{call svgResources.ico_stops_empty("small")/}</span>
      {if isAir}<span class="iatacode">${segment.destination.locationCode|escapeforhtml}</span>{/if}
      <span class="time">${segment.arrivalHour|escapeforhtml}</span>
    </div>
    <div class="places">{call place(segment.origin)/}<span>${formatArrivalDayDifference(segment, moduleRes.res)|escapeforhtml}</span>{call place(segment.destination)/}</div>
    {call comfort(segment, isAir)/}
  </div>
{/macro}

{macro headerIconDisplay(company, type)}
  {call carrierInfo.logo(common.getProviderLogoUrl(company, type), common.getProviderLogoUrl("DEFAULT", type))/}
{/macro}

{macro fareFamily(segment, family)}
  {if family && !family.Clickable}
    <span class="fareFamilyLink underlined">${family.Code|escapeforhtml}</span>
  {elseif family && site.SITE_ACTIVATE_FARE_FAMILY !== false/}
    {if site.SITE_ACTIVATE_FF_DESC === false}
      <span class="fareFamilyLink">${family.Code|escapeforhtml}</span>
    {else/}
      <span class="fareFamilyLink underlined" {call common.chooseTouchAction("onFareFamilyClick", this, segment)/}>${family.Code|escapeforhtml}</span>
    {/if}
  {/if}
{/macro}

{macro place(place)}
  <span>${formatPlace(place)|escapeforhtml}</span>
{/macro}

/* The cabin class of a segment, with the equipment of a train or the baggage allowance of a flight. */
{macro comfort(segment, isAir)}
  {var showsBags = isAir && site.SITE_SHOW_BAGGAGE_INFO === true && !!segment.baggageAllowance/}
  {if segment.cabin || showsBags}
    <div class="comfort">
      {if segment.cabin}<span>${segment.cabin.name|escapeforhtml}{if !isAir && segment.equipment} - ${segment.equipment.name|escapeforhtml}{/if}</span>{/if}
      {if showsBags}{call bags(String(segment.baggageAllowance))/}{/if}
    </div>
  {/if}
{/macro}

{macro bags(allowance)}
  {if allowance == "0"}
    <span class="luggageDetailsMore">{call fareMarks.bags(2, marks)/}</span>
  {else/}
    <span class="${allowance.length < 2 ? "luggageDetails" : "luggageDetailsMore"}">{call svgResources.ico_bag_icon("small")/}<span>${allowance|escapeforhtml}</span></span>
  {/if}
{/macro}

{macro priceDetails()}
  {var conditions = readConditions(recommendation, moduleCtrl)/}
  <dl role="none" class="priceDetails">
    <dd>
      <div class="totalPrice">
        <span>${summary_label.totalPrice|escapeforhtml}</span>
        <span>
          {if recommendation.isWebfare}<span class="webfareIcon">{call svgResources.ico_webfare_new("small")/}</span>{/if}
          {if recommendation.airFranceSubscriber}{call svgResources.ico_subscriber_new("small")/}{/if}
          {call fareMarks.ticks(countPolicyTicks(), marks)/}
          {if site.SITE_SHOW_PROVIDER_PREF === true}{call fareMarks.policy(recommendation.inPolicy, marks)/}{/if}
          <span class="highlight">${formatWholePrice(recommendation.price)|escapeforhtml}</span>
        </span>
      </div>
      {if conditions.change || conditions.refund}
        <div class="comfort">
          <span>${conditions.change|escapeforhtml}</span>
          <span>${conditions.refund|escapeforhtml}</span>
        </div>
      {/if}
    </dd>
  </dl>
{/macro}

{/Template}
