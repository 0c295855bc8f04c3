{Template {
  $classpath: "modules.kormex.templates.cards.cards.AdvancedOptionsCard",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.cards.AdvancedOptionsCardStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.moreOptions.label/}
{var filterLabel = moduleRes.res.filter.label/}
{var typeLabel = moduleRes.res.search.label.SearchType/}

{macro main()}
  <div id="advancedOptionsSlideContent" {if !data.moreOptionsShown}style="display: none"{/if}>{call options()/}</div>
{/macro}

{macro options()}
  {var windows = getTimeWindowOptions()/}
  {if windows.length}{call timeWindow(windows)/}{/if}
  {foreach type inArray getCabinTypes()}{call classCard(type)/}{/foreach}
{/macro}

{macro timeWindow(windows)}
  {var selectedHours = getSelectedTimeWindow()/}
  <div class="OnerowInput twoSectioncols2">
    <div><span class="rowIcon">{call svgResources.ico_time("normal")/}</span><label class="placeHolder" for="timeWindow">${label.TimeWindow|escapeforhtml}</label></div>
    <div>
      <select id="timeWindow" {if isOnDefaultSite()}disabled{/if} {on change { fn: "updateTime", scope: this }/}>
        {foreach hours inArray windows}
          <option value="${hours|escapeforhtml}" {if hours == selectedHours}selected{/if}>${hours == 0 ? filterLabel.None : hours|escapeforhtml}</option>
        {/foreach}
      </select>
    </div>
  </div>
{/macro}

{macro classCard(type)}
  {section {
    id: "class" + type,
    type: "div",
    macro: { name: "headerIcon", args: [type] },
    bindRefreshTo: [{ inside: data, to: type == "AIR" ? "cardCollapsedAIR" : "cardCollapsedRAIL", recursive: false }]
  }/}
{/macro}

{macro className(type)}${label.Class|escapeforhtml} - ${typeLabel[type]|escapeforhtml}{/macro}

{macro headerIcon(type)}
  <div class="headerContent">
    <div id="${type|escapeforhtml}header" class="right highlight" aria-expanded="${getCollapseFlag(type) ? "false" : "true"}" aria-label="{call className(type)/}" {call common.chooseTouchAction("onHeaderClick", this, type)/}>
      {if getCollapseFlag(type)}{call svgResources.arrow_down("normal")/}{else/}{call svgResources.arrow_up("normal")/}{/if}
    </div>
    <div class="title">{call className(type)/}</div>
  </div>
  <div {if getCollapseFlag(type)}style="display: none"{/if}>{call headerContent(type)/}</div>
{/macro}

{macro headerContent(type)}
  {var cabins = getCabins(type)/}
  {var selectedCode = getSelectedCabinClass(type)/}
  <div class="OnerowInput cardcols">
    <div>{call svgResources.ico_suitcase("normal")/}</div>
    <div>
      <select id="selectDropDown${type|escapeforhtml}" aria-label="{call className(type)/}" {on change { fn: "setClass", scope: this, args: type }/}>
        <option value="">${filterLabel.All|escapeforhtml}</option>
        {foreach cabin inArray cabins}
          <option value="${cabin.code|escapeforhtml}" {if cabin.code == selectedCode}selected{/if}>${cabin.name|escapeforhtml}</option>
        {/foreach}
      </select>
    </div>
  </div>
{/macro}

{/Template}
