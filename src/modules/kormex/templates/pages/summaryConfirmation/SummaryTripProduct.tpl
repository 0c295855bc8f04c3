{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryTripProduct",
  $hasScript: true,
  $templates: ["modules.kormex.templates.pages.summaryConfirmation.SummaryTripProductElement"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro main()}
  {section {
    id: "header",
    type: "div",
    macro: "headerIcon",
    bindRefreshTo: [{ inside: data, to: "cardCollapsed", recursive: false }]
  }/}
  <div id="${$getId("body")}">
    {foreach bound inArray data.itinerary}
      {@html:Template {
        classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryTripProductElement",
        data: describeElement(bound)
      }/}
    {/foreach}
  </div>
{/macro}

{macro headerIcon()}
  <div class="partHeading">
    <div class="partFold" aria-expanded="${data.cardCollapsed ? "false" : "true"}" {call common.chooseTouchAction("onHeaderClick", this)/}>
      {if data.cardCollapsed}{call svgResources.arrow_down("small")/}{else/}{call svgResources.arrow_up("small")/}{/if}
      {call icon()/}
      <span>${data.title|default:""|escapeforhtml}</span>
    </div>
    {if isDeleteIconVisibleForElement(type)}
      <div class="trashSvg" aria-label="${moduleRes.res.access.label.Delete|escapeforhtml}" {call common.chooseTouchAction("deleteElement", this)/}>{call svgResources.ico_trash("small")/}</div>
    {/if}
  </div>
{/macro}

{macro icon()}
  {if type == "RAIL"}{call svgResources.ico_rail("normal")/}
  {elseif type == "WEB_FARE" && !isMixedWebfare()/}{call svgResources.ico_air_webfare("normal")/}
  {else/}{call svgResources.ico_air("normal")/}
  {/if}
{/macro}

{/Template}
