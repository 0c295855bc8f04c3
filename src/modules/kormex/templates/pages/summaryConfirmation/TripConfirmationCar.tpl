{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.TripConfirmationCar",
  $extends: "modules.core.ui.card.BaseSegmentCard",
  $hasScript: true
}}

{macro moreDetails()}
  {foreach stop inArray data.stops}
    <div class="carInfo"><b>${stop.label|escapeforhtml}</b> ${stop.text|escapeforhtml}</div>
  {/foreach}
{/macro}

{/Template}
