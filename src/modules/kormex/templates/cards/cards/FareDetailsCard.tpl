/* The selected fare for each direction of the trip, and other fares that the booking site offers for the same flights. */
{Template {
  $classpath: "modules.kormex.templates.cards.cards.FareDetailsCard",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.FareDetailsStyle", "modules.kormex.templates.css.PopUpStyle"],
  $templates: ["modules.kormex.templates.cards.cards.PopupSummaryCard", "modules.core.ui.common.CardDate"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fareMarks: "modules.kormex.templates.lib.FareMarks",
    moreFares: "modules.kormex.templates.lib.MoreFares",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.availabilities.label/}
{var boundLabel = moduleRes.res.boundPopup.label/}
{var marks = moduleRes.res.access.label/}

{macro main()}
  {if moduleCtrl.shouldShowFareDetails}
    <div id="overlay" class="popupMask"></div>
    <div id="validation">
      <div id="popup" class="modal" aria-label="${label.MySelection|escapeforhtml}">
        <div class="tab ${details.moreFaresTab ? "cols2" : "mySelctionDetails"}">
          <div id="myselectionTabHeader" class="selected" {call common.chooseTouchAction("onTabSelect", this, 0)/}>${label.MySelection|escapeforhtml}</div>
          {if details.moreFaresTab}
            <div id="fareDetailsTabHeader" {call common.chooseTouchAction("onTabSelect", this, 1)/}>${label.MoreFares|escapeforhtml}</div>
          {/if}
        </div>
        <div id="mySelectionDetailsTab"><div class="tabColumn">{call mySelection()/}</div></div>
        {if details.moreFaresTab}
          <div id="moreFaresTab" style="display: none">
            <div class="tabColumn">
              {if site.SITE_SUPPORT_OW_LST_FARE && isOnewayMidmarket()}{call oneWayMidmarketMacro()/}{else/}{call midMarketItsmMacro()/}{/if}
            </div>
          </div>
        {/if}
      </div>
    </div>
  {/if}
{/macro}

{macro mySelection()}
  {var conditions = flights.map((flight) => getFareConditions(flight.price).join("\n"))/}
  {var areEqual = conditions.every((text) => text == conditions[0])/}
  <div class="fareScroll" tabindex="0">
    {foreach flight inArray flights}{call boundContent(flight, flight_index, !areEqual)/}{/foreach}
  </div>
  <div class="fareSummary">
    {if details.moreFaresTab}
      <div class="tappable seeMoreFares" {call common.chooseTouchAction("onTabSelect", this, 1)/}>${label.SeeMoreFares|escapeforhtml}</div>
    {/if}
    <div class="chosenPrice">
      {call fareMarks.policy(getPolicyIconForSelection(), marks)/}
      <b>${formatTotalPrice(flights)|escapeforhtml}</b>
      {if areEqual}{call conditionsOf(flights[0])/}{/if}
    </div>
  </div>
  <div class="cardButtons">
    <button type="button" class="buttonCancel" data-dismiss {call common.chooseTouchAction("onCancel", this)/}>${boundLabel.cancel|escapeforhtml}</button>
    <button type="button" {call common.chooseTouchAction("selectWithoutMoreFare", this)/}>${boundLabel.select|escapeforhtml}</button>
  </div>
{/macro}

{macro conditionsOf(flight)}
  {foreach text inArray getFareConditions(flight.price)}{if text}<div class="flexibilityInfoText">${text|escapeforhtml}</div>{/if}{/foreach}
{/macro}

{macro boundContent(flight, boundNumber, hasOwnConditions)}
  {var offer = flight.recommendation/}
  {var family = flight.fareFamilyServices?.fareFamilyServiceName/}
  <div class="chosenBound">
    <div class="boundHeader">
      {if offer.productType == "RAIL"}{call svgResources.ico_rail("normal")/}
      {elseif flight.price.isWebfare/}{call svgResources.ico_air_webfare("normal")/}
      {else/}{call svgResources.ico_air("normal")/}{/if}
      <div>
        <div>${boundNumber == 0 ? label.Departure : label.Return|escapeforhtml}</div>
        <b>${formatRoute(offer)|escapeforhtml}</b>
      </div>
      {@html:Template {
        classpath: "modules.core.ui.common.CardDate",
        data: { align: "right", dateToDisplay: readLocalTime(offer.itinerary.departureDateTime), sizeToDisplay: "small", time: false }
      }/}
    </div>
    {@html:Template {
      classpath: "modules.kormex.templates.cards.cards.PopupSummaryCard",
      data: { segments: offer.segments, productType: offer.productType }
    }/}
    <div class="fareFamilyGroupSV">
      <div>
        ${boundLabel.fareGroup|escapeforhtml} <b>${flight.price.fareGroup.shortName|escapeforhtml}</b>
        {if hasOwnConditions}{call conditionsOf(flight)/}{/if}
      </div>
      {if hasBagServices() && offer.productType != "RAIL" && !flight.price.isWebfare}
        <span class="ancillaryBaggage" aria-label="${marks.BagServices|escapeforhtml}" {call common.chooseTouchAction("onServicesClick", this, offer.segments)/}>{call svgResources.ico_baggageIcon("small")/}</span>
      {/if}
      {if family && site.SITE_ACTIVATE_FF_DESC !== false}
        <div class="fareFamilyName tappable" {call common.chooseTouchAction("onFareFamilyClick", this, boundNumber)/}>${family|escapeforhtml}</div>
      {elseif family/}
        <div class="fareFamilyName">${family|escapeforhtml}</div>
      {/if}
    </div>
  </div>
{/macro}

{macro midMarketItsmMacro()}
  <div class="fareScroll" tabindex="0">
    {foreach fare inArray details.moreFares}{call moreFares.row(fare, this, [fare, false])/}{/foreach}
    {if !details.moreFares.length}<div class="noMoreFares">${label.NoMoreFares|escapeforhtml}</div>{/if}
  </div>
{/macro}

/* Two panels, one for each ticket. Next to its own fares, each panel shows the prices of the other ticket. */
{macro oneWayMidmarketMacro()}
  {var outbounds = details.outboundFares || []/}
  {var inbounds = details.inboundFares || []/}
  {if outbounds.length && inbounds.length}
    <div class="ticketPanels">
      <div class="outboundSlide">
        <div class="panelHeader">
          <span>${label.onewayFares|escapeforhtml} - ${label.Departure|escapeforhtml}</span>
          <div id="slider-button" {call common.chooseTouchAction("onInbound", this)/}>${label.Return|escapeforhtml} {call svgResources.ico_backForward("normal")/}</div>
        </div>
        {call tickets("OUTBOUND", outbounds, "INBOUND", inbounds, "onInbound")/}
      </div>
      <div class="inBoundSlide" inert>
        <div class="panelHeader">
          <div id="outBoundslider-button" {call common.chooseTouchAction("onOutbound", this)/}>{call svgResources.ico_backButton("normal")/} ${label.Departure|escapeforhtml}</div>
          <span>${label.onewayFares|escapeforhtml} - ${label.Return|escapeforhtml}</span>
        </div>
        {call tickets("INBOUND", inbounds, "OUTBOUND", outbounds, "onOutbound")/}
      </div>
    </div>
    {section {
      id: "footerLayoutForSV",
      type: "div",
      macro: "footerLayoutForSV",
      bindRefreshTo: [{ inside: data, to: "footerLayoutForSV", recursive: false }]
    }/}
  {else/}
    <div class="noMoreFares">${label.NoMoreFares|escapeforhtml}</div>
  {/if}
{/macro}

/* The fares of one ticket, and a narrow column with the prices of the other ticket. A tap on this column opens the
   other panel. */
{macro tickets(bound, fares, other, otherFares, handler)}
  <div class="box" tabindex="0">
    {foreach fare inArray fares}{call outboundDetailsMacro(fare, bound, fare_index)/}{/foreach}
    {foreach fare inArray otherFares}
      <div class="priceRow ${isFareSelected(other, fare_index) ? "checkedBackgroundColor" : ""|escapeforhtml}" data-ticket="${other|escapeforhtml}${fare_index|escapeforhtml}" {call common.chooseTouchAction(handler, this)/}>
        <div>${formatWholePrice(fare.price)|escapeforhtml}</div>
        {call fareMarks.policy(fare.price.inPolicy, marks)/}
        {foreach segment inArray fare.segments}{call moreFares.bags(segment, this)/}{/foreach}
      </div>
    {/foreach}
  </div>
{/macro}

{macro outboundDetailsMacro(fare, bound, position)}
  {var ticketId = fare.pricingSolutionId/}
  {var family = getFareFamilyMidMarketForSegments(fare.segments)/}
  {var flexibility = fare.flexibilityInfo?.flexibilityInfoMap/}
  <div class="ticket ${isFareSelected(bound, position) ? "checkedBackgroundColor" : ""|escapeforhtml}" data-ticket="${bound|escapeforhtml}${position|escapeforhtml}">
    <input type="radio" id="${ticketId|escapeforhtml}" name="radio_${bound|escapeforhtml}" class="radio-custom" {if isFareSelected(bound, position)}checked{/if} {on change { fn: "selectOneWayFare", scope: this, args: { bound: bound, index: position } }/}>
    <label for="${ticketId|escapeforhtml}" class="radio-custom-label">
      <span>${fare.segments[0].cabinCategory?.cabinName|default:""|escapeforhtml}</span>
      <b>${formatWholePrice(fare.price)|escapeforhtml}</b>
    </label>
    {if family && site.SITE_ACTIVATE_FARE_FAMILY !== false}
      <div class="ecofreedomText tappable" {call common.chooseTouchAction("onFareFamilyMidMarketClick", this, [fare, true])/}>${family|escapeforhtml}</div>
    {/if}
    {if flexibility?.VC}
      <div class="ticketLine">
        <span>${readFlexibility(flexibility.VC.label, label)|escapeforhtml}</span>
        <span>${readFlexibility(flexibility.VR?.label, label)|escapeforhtml}</span>
      </div>
    {/if}
    <div class="ticketLine">
      <div>{foreach segment inArray fare.segments}{call moreFares.flight(segment, this)/}{/foreach}</div>
      <div>
        {call fareMarks.policy(fare.price.inPolicy, marks)/}
        {call moreFares.ticks(fare, this)/}
      </div>
      {if hasBagServices()}
        <span class="ancillaryBaggage" aria-label="${marks.BagServices|escapeforhtml}" {call common.chooseTouchAction("oneWayMidMarketServices", this, bound == "OUTBOUND" ? "0" : "1")/}>{call svgResources.ico_baggageIcon("small")/}</span>
      {/if}
    </div>
  </div>
{/macro}

{macro footerLayoutForSV()}
  {var pair = getSelectedFarePair()/}
  <div class="moreOptionFooter">
    <div>${label.totalPriceSelection|escapeforhtml}</div>
    <div {call common.chooseTouchAction("bookflowForOW", this)/}>
      {call fareMarks.policy(pair.every((fare) => fare.price.inPolicy), marks)/}
      <span class="morOptionFooterSpan2">${formatTotalPrice(pair)|escapeforhtml}</span>
      <span role="img" aria-label="${boundLabel.select|escapeforhtml}">{call svgResources.ico_right_arrow_trip_finish("large")/}</span>
    </div>
  </div>
{/macro}

{/Template}
