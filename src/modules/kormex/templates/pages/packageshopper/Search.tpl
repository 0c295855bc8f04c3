{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.Search",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.SearchStyle"],
  $templates: ["modules.core.ui.common.CardDate"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    searchRows: "modules.kormex.templates.lib.SearchRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var labels = moduleRes.res.search.label.SearchType/}

{macro main(pageId)}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      <div id="sharedSearchPanel">
        {call searchRows.place(this, "kormex/from", pageId + "-departure", moduleCtrl.getDepartureLocation(), labels.Departure)/}
        {call searchRows.place(this, "kormex/to", pageId + "-arrival", moduleCtrl.getArrivalLocation(), labels.Arrival)/}
        {section { id: "sectionDates", type: "div", macro: "dates" }/}
        {if canSelectTripReason()}{call searchRows.tripReasons(this)/}{/if}
      </div>
      <div class="emptyPadding"></div>
    </div>
  </div>
  {call searchRows.submit(this)/}
{/macro}

{macro dates()}{call searchRows.dates(this)/}{/macro}

{/Template}
