/* The base template for the parts of the trip plan: a header with the price, and the content below it. Derived
   templates define the empty macros. */
{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryPart",
  $hasScript: true,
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
  <div id="${$getId("content")}">{call headerContent()/}</div>
{/macro}

{macro headerIcon()}
  {var prices = getPrices()/}
  <div class="partHeading">
    <div class="partFold" aria-expanded="${data.cardCollapsed ? "false" : "true"}" {call common.chooseTouchAction("onHeaderClick", this)/}>
      {if data.cardCollapsed}{call svgResources.arrow_down("small")/}{else/}{call svgResources.arrow_up("small")/}{/if}
      {call icon()/}
      <span>${prices[0]|default:""|escapeforhtml}</span>
      {if prices[1]}<span class="secondPrice">${prices[1]|escapeforhtml}</span>{/if}
    </div>
    {call controls()/}
    {if isDeleteIconVisibleForElement()}
      <div class="trashSvg" aria-label="${moduleRes.res.access.label.Delete|escapeforhtml}, ${describe()|escapeforhtml}" {call common.chooseTouchAction("deleteElement", this)/}>{call svgResources.ico_trash("small")/}</div>
    {/if}
  </div>
{/macro}

{macro icon()}{/macro}
{macro controls()}{/macro}
{macro headerContent()}{/macro}

{/Template}
