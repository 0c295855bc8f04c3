{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryTripProductElement",
  $extends: "modules.core.ui.card.BaseRetrieveCard",
  $hasScript: true,
  $templates: ["modules.core.ui.common.CardDate", "modules.core.ui.common.LocationTimeStopOver"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{macro cardContent()}
  {var segments = data.bound.segments/}
  {foreach segment inArray segments}
    {@html:Template { classpath: getLineTemplate(), data: createSegmentLine(segment) }/}
    {var next = segments[segment_index + 1]/}
    {if next}
      <div class="layoverLine">{call svgResources.ico_layover("small")/}<bdi>${formatLayover(segment, next)|escapeforhtml}</bdi></div>
    {/if}
  {/foreach}
  {if data.solutionId}
    <button type="button" class="sumPurchaseCondition" {call common.chooseTouchAction("__onConditionClick", this, data.solutionId)/}>${moduleRes.res.summary.label.fareCondition|escapeforhtml}</button>
  {/if}
{/macro}

{/Template}
