/* The flights or trains of an outbound or return journey, with the layovers between them. */
{Template {
  $classpath: "modules.kormex.templates.cards.cards.PopupSummaryCard",
  $hasScript: true,
  $templates: ["modules.core.ui.common.LocationTimeStopOver"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{macro main()}
  <ul class="flightLines">
    {foreach segment inArray data.segments}
      <li>{@html:Template { classpath: getLineTemplate(), data: createSegmentLine(segment) }/}</li>
      {var next = data.segments[segment_index + 1]/}
      {if next}
        <li class="layover connection">
          <div class="layoutPlaceSvg coloredPageElement action">{call svgResources.ico_layover("small")/}</div>
          <bdi class="layOverInfo">${formatLayover(segment, next)|escapeforhtml}</bdi>
        </li>
      {/if}
    {/foreach}
  </ul>
{/macro}

{/Template}
