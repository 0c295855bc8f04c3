{Template {
  $classpath: "modules.kormex.templates.pages.Filter",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.FilterStyle", "modules.kormex.templates.css.cards.CardLayoutStyle"],
  $macrolibs: {
    svgResources: "modules.kormex.templates.lib.SvgResources",
    carrierInfo: "modules.core.ui.common.CarrierInfo"
  }
}}

{var labels = moduleRes.res.filter.label/}
{var sortLabels = moduleRes.res.sort.label/}

{macro main(pageId)}
  <div id="${pageId|escapeforhtml}-body">
    {call headerDtl()/}
    <div id="loginWrapper" class="scrollStyleApp">
      <div id="filteringID">
        {if isClassicView}{call fareFltr()/}{/if}
        {call priceFltr()/}
        {call stopFltr()/}
        {call companyFltr()/}
      </div>
    </div>
    <div id="sortingID" class="scrollStyleApp">{call sorting()/}</div>
    {call footer()/}
  </div>
{/macro}

{macro headerDtl()}
  <div class="cols2 tab">
    <div id="filter" {call common.chooseTouchAction("onTabClick", this, 0)/}>
      {call svgResources.ico_filter("small")/}${labels.filtering|escapeforhtml}
    </div>
    <div id="sort" {call common.chooseTouchAction("onTabClick", this, 1)/}>
      {call svgResources.ico_sort("small")/}${labels.sorting|escapeforhtml}
    </div>
  </div>
{/macro}

{macro fareFltr()}
  {var fares = moduleCtrl.getFareList() || []/}
  <dl>
    <dt>
      <div class="type">{call svgResources.ico_fare_type("normal")/}</div>
      <div class="title">${moduleRes.res.searchByClassic.label.FareType|escapeforhtml}</div>
    </dt>
    <dd id="faresList">
      {foreach fare inArray fares}{call choice("fare", fare, fares.length == 1)/}{/foreach}
    </dd>
  </dl>
{/macro}

{macro priceFltr()}
  {var currency = cache.filterOptions.currency/}
  <dl>
    <dt>
      <div class="type">{call svgResources.ico_price("normal")/}</div>
      <div class="title">${sortLabels.price|escapeforhtml}{if currency} (${currency|escapeforhtml}){/if}</div>
    </dt>
    <dd class="rangesliderPrice">
      <div id="priceSlider"></div>
      <input id="price" type="text" readonly tabindex="-1" aria-label="${sortLabels.price|escapeforhtml}">
    </dd>
  </dl>
{/macro}

{macro stopFltr()}
  {var stops = getStopCounts()/}
  <dl>
    <dt>
      <div class="type">{call svgResources.ico_layover("normal")/}</div>
      <div class="title">${labels.Stops|escapeforhtml}</div>
    </dt>
    <dd id="stopsList">
      {foreach stop inArray stops}{call choice("stop", String(stop), isClassicView && stops.length == 1)/}{/foreach}
    </dd>
  </dl>
{/macro}

/* A filter option. If `isOnly` is true, the traveller can't deselect it. */
{macro choice(kind, code, isOnly)}
  {var elementId = kind + "Filter" + code.replace(/ /g, "")/}
  {var isKept = isOnly || !codeInFilter(code, kind)/}
  <div id="${elementId|escapeforhtml}" class="highlightBox ${isKept ? "filteravailable" : "filterNotavailable"} ${isOnly ? "unselected" : ""}" data-code="${code|escapeforhtml}" {if !isOnly}aria-pressed="${isKept|escapeforhtml}" {call common.chooseTouchAction("isSelected", this, elementId)/}{/if}>
    <span class="selectedStops">{call svgResources.ico_check("normal")/}</span>
    <span class="unSelectedStops">{call svgResources.ico_x("normal")/}</span>
    <span>${code|escapeforhtml}</span>
  </div>
{/macro}

{macro companyFltr()}
  {var type = moduleCtrl.getSearchType()/}
  <dl>
    <dt>
      <div class="type">
        {if type == "RAIL"}{call svgResources.ico_rail("normal")/}{elseif type == "MIXED"/}{call svgResources.ico_air_rail("normal")/}{else/}{call svgResources.ico_air("normal")/}{/if}
      </div>
      <div class="title">${type == "RAIL" ? labels.Rail : type == "MIXED" ? labels.Mixed : labels.Airlines|escapeforhtml}</div>
      {section {
        id: "companyHeaderFltr",
        type: "div",
        macro: "companyHeaderFltr",
        attributes: { classList: ["filterRight"] },
        bindRefreshTo: [{ inside: moduleCtrl, to: "isAllOptionSelectedInFilter", recursive: false }]
      }/}
    </dt>
    <dd class="arilineList">
      {foreach company inArray getSortedCompanies()}{call airline(company, company_index)/}{/foreach}
    </dd>
  </dl>
{/macro}

{macro companyHeaderFltr()}
  {var isAll = isAllOptionSelectedInFilter()/}
  <div id="selectNone" class="filterRightBox" aria-pressed="${!isAll|escapeforhtml}" {call common.chooseTouchAction("selectAllElements", this, false)/}>
    {if isAll}{call svgResources.ico_selected_none("normal")/}{else/}{call svgResources.circle_check("normal")/}{/if}
    <span>${labels.None|escapeforhtml}</span>
  </div>
  <div id="selectAll" class="filterRightBox" aria-pressed="${isAll|escapeforhtml}" {call common.chooseTouchAction("selectAllElements", this, true)/}>
    {if isAll}{call svgResources.circle_check("normal")/}{else/}{call svgResources.ico_selected_none("normal")/}{/if}
    <span>${labels.All|escapeforhtml}</span>
  </div>
{/macro}

{macro airline(company, index)}
  {var type = isRailProvider(company) ? "RAIL" : "AIR"/}
  {var isKept = !codeInFilter(company.code, "company")/}
  <div class="OnerowInput airline ${isKept ? "airlineSelected" : ""}" data-code="${company.code|escapeforhtml}" aria-pressed="${isKept|escapeforhtml}" {call common.chooseTouchAction("selectElement", this, index)/}>
    <div class="airlineLogo">{call carrierInfo.logo(common.getProviderLogoUrl(company, type), common.getProviderLogoUrl("DEFAULT", type))/}</div>
    <div class="label">${company.name|empty:company.code|escapeforhtml}</div>
    <div class="checkboxPaddingTop">{call svgResources.ico_check("small")/}</div>
  </div>
{/macro}

{macro footer()}
  <div class="footerLayout">
    <button type="button" class="buttonCancel" {call common.chooseTouchAction("clickResetHandler", this)/}>
      {call svgResources.ico_x("small")/}${labels.Reset|escapeforhtml}
    </button>
    <button type="button" {call common.chooseTouchAction("onApply", this)/}>
      {call svgResources.ico_check("small")/}${labels.confirm|escapeforhtml}
    </button>
  </div>
{/macro}

{macro sorting()}
  <dl role="none" class="sortHolder">
    {foreach key inArray ["depTimeOut", "price", "duration"]}{call sortRow(key)/}{/foreach}
  </dl>
  <button id="resetClassicButton" type="button" class="sortButton" {if !cache.sortOptions.isSortActive}disabled{/if} {call common.chooseTouchAction("clickSortResetHandler", this)/}>${labels.Reset|escapeforhtml}</button>
{/macro}

{macro sortRow(key)}
  {var text = getSortLabel(key)/}
  {var direction = getSortDirection(key)/}
  <div class="sortRow">
    <div class="labelToSort">${text|escapeforhtml}</div>
    <button type="button" class="sortButton" aria-label="${labels.Sort|escapeforhtml}: ${text|escapeforhtml}" {call common.chooseTouchAction("clickSortHandler", this, key)/}>
      {if direction == "asc"}
        {call svgResources.arrow_up("normal")/}
      {elseif direction == "desc"/}
        {call svgResources.img_down_arrow("small")/}
      {else/}
        ${labels.Sort|escapeforhtml}
      {/if}
    </button>
  </div>
{/macro}

{/Template}
