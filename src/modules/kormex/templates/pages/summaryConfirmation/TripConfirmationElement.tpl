{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.TripConfirmationElement",
  $extends: "modules.core.ui.card.BaseRetrieveCard",
  $hasScript: true,
  $templates: ["modules.core.ui.common.CardDate", "modules.core.ui.common.LocationTimeStopOver"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{macro cardContent()}
  {foreach ride inArray data.rides}
    {if ride_index > 0}{call layoverDetails(data.rides[ride_index - 1], ride)/}{/if}
    {@html:Template { classpath: "modules.core.ui.common.LocationTimeStopOver", data: createSegmentLine(ride) }/}
  {/foreach}
  {if data.bags.length > 0}
    <div class="bookedBags">
      {call svgResources.ico_baggage("normal")/}
      {foreach bag inArray data.bags}<span>${bag|escapeforhtml}</span>{/foreach}
    </div>
  {/if}
{/macro}

{macro layoverDetails(previous, next)}
  <div class="layoverLine">{call svgResources.ico_layover("small")/}<bdi>${formatLayover(previous, next)|escapeforhtml}</bdi></div>
{/macro}

{/Template}
