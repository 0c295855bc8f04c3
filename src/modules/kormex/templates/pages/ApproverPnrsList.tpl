{Template {
  $classpath: "modules.kormex.templates.pages.ApproverPnrsList",
  $extends: "modules.kormex.templates.pages.LongList",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ApproverPnrsListStyle", "modules.kormex.templates.css.IScrollStyle"],
  $templates: ["modules.core.ui.card.TripListCard"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{var labels = moduleRes.res.pnrsList.label/}
{var user = moduleCtrl.getUser()/}

{macro main(pageId)}
  <div id="${pageId|escapeforhtml}-body">
    <div id="loginWrapper" class="scrollStyleApp">
      <div id="wrapper">
        {section {
          id: "approversList",
          type: "div",
          macro: "approversList",
          bindRefreshTo: [{ inside: data, to: "approversList", recursive: false }]
        }/}
        <div class="emptyPadding"></div>
      </div>
    </div>
  </div>
{/macro}

{macro approversList()}
  {var trips = moduleCtrl.getApprovePnrList()/}
  {call rows(trips || [], "ul")/}
  {if !trips?.length}<ul>{call noteEmpty(trips, moduleRes.res.approverPnrsList.label.emptyMsg)/}</ul>{/if}
{/macro}

{macro row(trip)}
  <li {call common.chooseTouchAction("onItemSelected", this, trip)/}>{call displayPnrSummary(trip)/}</li>
{/macro}

/* The text for an empty list, or for a list that hasn't been loaded yet. */
{macro noteEmpty(trips, emptyText)}
  {var text = trips ? emptyText : labels.notLoaded/}
  {if text && text.trim()}<li class="unselectablePnr">${text|escapeforhtml}</li>{/if}
{/macro}

{macro displayPnrSummary(trip)}
  {@html:Template { classpath: "modules.core.ui.card.TripListCard", data: createCardData(trip) }/}
{/macro}

{/Template}
