{Template {
  $classpath: "modules.kormex.pageEngine.templates.Navigation",
  $hasScript: true,
  $css: ["modules.kormex.pageEngine.templates.NavigationStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.FrameIcons"
  }
}}

{macro main(headerButton)}
  {var engineData = getPageEngineData()/}
  {var isHotelList = engineData.pageData.myId == "kormex-hotel/multi"/}
  <header class="clearfix">
    <div class="left">{call leftIconSection(headerButton)/}</div>
    <div id="pageHeading" class="headerCenter ${isHotelList ? "wideRight" : ""}" role="heading" aria-level="1" tabindex="-1">
      {call titleSection(engineData)/}
    </div>
    <div class="headerRight">{call callRightIconSection()/}</div>
  </header>
{/macro}

{macro leftIconSection(headerButton)}
  {var action = getLeftButtonAction(headerButton)/}
  {var isMenuPage = headerButton == "menu"/}
  {if action == "showAppMenu"}
    <div class="headerMenuButton ${isMenuPage ? "headerMenuButtonBiggerPadding" : ""}" aria-label="${moduleRes.res.home?.label.Menu|escapeforhtml}" {call common.chooseTouchAction(action, this)/}>
      {call svgResources.ico_menu("large")/}
    </div>
  {elseif action/}
    <div class="headerMenuButton" aria-label="${moduleRes.res.access?.label.Back|escapeforhtml}" {call common.chooseTouchAction(action, this)/}>
      {call svgResources.ico_back("large")/}
    </div>
  {/if}
{/macro}

{macro titleSection(engineData)}
  {var pageData = engineData.pageData/}
  {var route = getHeaderRoute(pageData.myId)/}
  {var isHotel = pageData.myId == "kormex-hotel/single"/}
  {if route}
    <div class="center hascaption">
      <div class="title routeTitle">${route.title|escapeforhtml}</div>
      <div class="caption">{foreach date inArray route.dates}{separator} - {/separator}<bdi>${date|escapeforhtml}</bdi>{/foreach}</div>
    </div>
  {/if}
  <div id="page-title" class="title ${isHotel ? "lowTitle" : ""}">
    {if pageData.myId == "kormex-segmentDetails"}
      {call segmentDetails()/}
    {else/}
      {var isDemo = kormex.appCtrl.isDemoMode() && !kormex.appCtrl.getIsOutlookContext()/}
      ${getPageTitle(pageData)|escapeforhtml}{if isDemo}&nbsp;-&nbsp;${moduleRes.res.application.label.DemoMode|escapeforhtml}{/if}
    {/if}
  </div>
{/macro}

{macro callRightIconSection()}
  {if moduleCtrl.getCurrentLayout() == "kormex/privacy"}
    <div class="right iconXSmall privacyCloseButton" aria-label="${moduleRes.res.access?.label.Close|escapeforhtml}" {call common.chooseTouchAction("navigateToPrevious", this)/}>
      {call svgResources.ico_delete("normal")/}
    </div>
  {elseif isIconRequired() || (moduleCtrl.getIsRebooking() && isDisplayed())/}
    <div class="headerRightButton" aria-label="${moduleRes.res.access?.label.MoreOptions|escapeforhtml}" {call common.chooseTouchAction("callRightButtonAction", this)/}>
      {call buttonIconSection()/}
    </div>
  {/if}
{/macro}

{macro buttonIconSection()}
  <div class="headerRightButtonMore">{call svgResources.ico_moreOptions("normal")/}</div>
{/macro}

/* The departure and arrival places of the selected trip element. */
{macro segmentDetails()}
  {var places = getElementPlaces()/}
  <div class="headerWidth ${kormex.appCtrl.isDemoMode() ? "inline" : ""}">
    {if places.departure}<div class="departurePos">${places.departure|escapeforhtml}</div>{/if}
    {if places.arrival}<div class="arrivalPos">&gt; ${places.arrival|escapeforhtml}</div>{/if}
  </div>
{/macro}

{/Template}
