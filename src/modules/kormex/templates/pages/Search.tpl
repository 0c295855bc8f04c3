{Template {
  $classpath: "modules.kormex.templates.pages.Search",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.SearchStyle"],
  $templates: [
    "modules.core.ui.common.CardDate",
    "modules.core.ui.common.OnOffSwitch",
    "modules.kormex.templates.cards.cards.AdvancedOptionsCard"
  ],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.search.label/}
{var access = moduleRes.res.access.label/}

{macro main(pageId)}
  {if moduleCtrl.getIsRebooking()}<div class="disabled"></div>{/if}
  {call setSearchTabs()/}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      <div id="sharedSearchPanel">
        {section { id: "locationSectionId", type: "div", macro: { name: "locationSection", args: [pageId] } }/}
        {call setRoundTripTabs()/}
        {section { id: "sectionDates", type: "div", macro: "dates" }/}
      </div>
      {if hotelAvailable}
        {section { id: "shopperSection", type: "div", macro: "hotelShopperSearchPanel" }/}
      {/if}
      <div class="emptyPadding"></div>
    </div>
  </div>
  {call footer()/}
{/macro}

{macro setSearchTabs()}
  {var tabs = findSearchTabs()/}
  <div class="tab cols${Math.max(tabs.length, 2)|escapeforhtml}" {if moduleCtrl.getIsRebooking()}inert{/if}>
    {foreach tab inArray tabs}
      <div id="${tab.id|escapeforhtml}" {if tabs.length == 1}style="width: 100% !important"{/if} {call common.chooseTouchAction("onSearchTypeClick", this, tab.type)/}>
        {call searchTypeIcon(tab.type)/}${label.SearchType[tab.type]|escapeforhtml}
      </div>
    {/foreach}
  </div>
{/macro}

{macro searchTypeIcon(type)}
  {if type == "AIR"}
    {call svgResources.ico_air("normal")/}
  {elseif type == "MIXED"/}
    {call svgResources.ico_air_rail("normal")/}
  {elseif type == "RAIL"/}
    {call svgResources.ico_rail("normal")/}
  {else/}
    {call svgResources.ico_hotel("normal")/}
  {/if}
{/macro}

{macro locationSection(pageId)}
  <div class="searchPlaces">
    <div>
      {call locationRow("kormex/from", pageId + "-departure", moduleCtrl.getDepartureLocation(), label.SearchType.Departure)/}
      {call locationRow("kormex/to", pageId + "-arrival", moduleCtrl.getArrivalLocation(), label.SearchType.Arrival)/}
    </div>
    <div class="highlight" aria-label="${access.SwitchPlaces|escapeforhtml}" {call common.chooseTouchAction("switchLocations", this)/}>
      {if flipFlag}{call svgResources.ico_switch_location("normal")/}{else/}{call svgResources.ico_switch_location_flipped("normal")/}{/if}
    </div>
  </div>
{/macro}

/* Without a place the row has an empty field, which the check of the form finds */
{macro locationRow(picker, fieldId, place, placeholder)}
  <div class="OnerowInput cardcols" {call common.chooseTouchAction("onLocationClick", this, picker)/}>
    <div>{call svgResources.ico_location("normal")/}</div>
    <div>
      {if place}
        {call common.location(place)/}
      {else/}
        <div class="placeHolder fontItalic">${placeholder|escapeforhtml}</div>
        <input id="${fieldId|escapeforhtml}" type="hidden" value="" validators="req" errornumbers="350004">
      {/if}
    </div>
  </div>
{/macro}

{macro setRoundTripTabs()}
  <div class="tab cols2">
    <div id="oneWay" {call common.chooseTouchAction("onTripTipClick", this, "O")/}>{call svgResources.ico_one_way("normal")/}${label.OneWay|escapeforhtml}</div>
    <div id="roundTrip" {call common.chooseTouchAction("onTripTipClick", this, "R")/}>{call svgResources.ico_round_trip("normal")/}${label.RoundTrip|escapeforhtml}</div>
  </div>
{/macro}

{macro dates()}
  {var shown = findDates()/}
  <div class="searchDates">
    <div class="dateFileds">
      <div {call common.chooseTouchAction("onDateClick", this)/}>{call dateBlock(shown.departureDate)/}</div>
      {call hourSelect("depTime", access.DepartureTime, shown.departureHour)/}
    </div>
    <div class="dateFileds">
      {if shown.returnDate}
        <div {call common.chooseTouchAction("onDateClick", this)/}>
          <span class="calendarIcon">{call svgResources.ico_calendar("normal")/}</span>
          {call dateBlock(shown.returnDate)/}
        </div>
        {call hourSelect("retTime", access.ReturnTime, shown.returnHour)/}
      {/if}
    </div>
  </div>
  {if siteParams.SITE_ALLOW_DIRECT_FLIGHTS == true}{call directTrips()/}{/if}
  {if hasTripReasons()}{call tripReasons()/}{/if}
  {section {
    id: "MoreOptionsSection",
    type: "div",
    macro: "MoreOptionsSection",
    bindRefreshTo: [{ inside: data, to: "moreOptionsShown" }]
  }/}
  {@html:Template { classpath: "modules.kormex.templates.cards.cards.AdvancedOptionsCard", data: data }/}
{/macro}

{macro dateBlock(date)}
  {@html:Template {
    classpath: "modules.core.ui.common.CardDate",
    data: { align: "left", time: false, dateToDisplay: date }
  }/}
{/macro}

{macro hourSelect(fieldId, name, hour)}
  <select id="${fieldId|escapeforhtml}" name="${fieldId|escapeforhtml}" class="highlight selectTime" aria-label="${name|escapeforhtml}"
    {if isOnDefaultSite()}disabled{/if} {on change { fn: "updateTime", scope: this }/}>
    {foreach option inArray listHours()}
      <option value="${option.value|escapeforhtml}" {if Number(option.value) == Number(hour)}selected{/if}>${option.text|escapeforhtml}</option>
    {/foreach}
  </select>
{/macro}

{macro directTrips()}
  {var text = moduleRes.res.directTrips.label.directTripsText/}
  <div class="directTrips">
    <span>${text|escapeforhtml}</span>
    {@html:Template {
      classpath: "modules.core.ui.common.OnOffSwitch",
      data: {
        label: text,
        isOn: !!moduleCtrl.getIsDirectTrips(),
        color: moduleCtrl.getCurrentSkinProperties().color1,
        onFlip: { fn: directTripsToggle, scope: this }
      }
    }/}
  </div>
{/macro}

{macro tripReasons()}
  {var chosen = findTripReason()/}
  {var isFixed = !!chosen && !!moduleCtrl.getIsRebooking()/}
  {var tripReasons = siteParams.tripReasons || []/}
  <div id="tripReason-wrapper" class="OnerowInput cardcols" {if isFixed}style="opacity: 0.5"{/if}>
    <div>{call svgResources.ico_suitcase("large")/}</div>
    <div>
      <select id="tripReason" name="tripReason" {if chosen}class="isChosen"{/if} aria-label="${label.TripReason|escapeforhtml}"
        validators="req" errornumbers="350004"
        {if isFixed}disabled{/if} {on change { fn: "changeTripReason", scope: this }/}>
        <option value="" disabled {if !chosen}selected{/if}>${label.TripReason|escapeforhtml}</option>
        {foreach reason inArray tripReasons}
          <option value="${reason.code|escapeforhtml}" {if reason.code == chosen}selected{/if}>${reason.value|empty:reason.name|escapeforhtml}</option>
        {/foreach}
      </select>
    </div>
  </div>
{/macro}

{macro MoreOptionsSection()}
  <div class="OnerowInput cardcols" aria-controls="advancedOptionsSlideContent" aria-expanded="false" {call common.chooseTouchAction("onAdvancedOptionsToggleClick", this)/}>
    <div class="type searchMoreOption">
      {if data.moreOptionsShown}{call svgResources.ico_more_options_minus("normal")/}{else/}{call svgResources.ico_more_options_plus("normal")/}{/if}
    </div>
    <div class="placeHolder">${label.SearchType.options|escapeforhtml}</div>
  </div>
{/macro}

{macro hotelShopperSearchPanel()}
  {if data.shopperDisplay}
    <div id="hotelShopperSearchDiv" {if moduleCtrl.getSearchType() != "HOTEL"}style="display: none"{/if}>
      {@html:Template { classpath: "modules.shopper.apps.kormMobile.hotel.templates.bridge.ShopperLoader" }/}
    </div>
  {/if}
{/macro}

{macro footer()}
  <div class="footerLayout">
    <button type="button" class="buttonStyle largeWidth" {call common.chooseTouchAction("onSearchFormSubmit", this)/}>
      {call svgResources.ico_search("small")/}${label.Search|escapeforhtml}
    </button>
  </div>
{/macro}

{/Template}
