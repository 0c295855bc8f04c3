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
    searchRows: "modules.kormex.templates.lib.SearchRows",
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
  {call searchRows.submit(this)/}
{/macro}

{macro setSearchTabs()}
  {var tabs = getSearchTabs()/}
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
      {call searchRows.place(this, "kormex/from", pageId + "-departure", moduleCtrl.getDepartureLocation(), label.SearchType.Departure)/}
      {call searchRows.place(this, "kormex/to", pageId + "-arrival", moduleCtrl.getArrivalLocation(), label.SearchType.Arrival)/}
    </div>
    <div class="highlight" aria-label="${access.SwitchPlaces|escapeforhtml}" {call common.chooseTouchAction("switchLocations", this)/}>
      {if flipFlag}{call svgResources.ico_switch_location("normal")/}{else/}{call svgResources.ico_switch_location_flipped("normal")/}{/if}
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
  {call searchRows.dates(this)/}
  {if siteParams.SITE_ALLOW_DIRECT_FLIGHTS === true}{call directTrips()/}{/if}
  {if canSelectTripReason()}{call searchRows.tripReasons(this)/}{/if}
  {section {
    id: "MoreOptionsSection",
    type: "div",
    macro: "MoreOptionsSection",
    bindRefreshTo: [{ inside: data, to: "moreOptionsShown" }]
  }/}
  {@html:Template { classpath: "modules.kormex.templates.cards.cards.AdvancedOptionsCard", data: data }/}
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

{/Template}
