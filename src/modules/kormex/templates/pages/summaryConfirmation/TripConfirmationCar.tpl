{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.TripConfirmationCar",
  $extends: "modules.core.ui.card.BaseSegmentCard",
  $hasScript: true
}}

{macro extraContent()}
  <div class="extraContent">
    {foreach stop inArray data.stops}
      <div><b>${stop.label|escapeforhtml}</b> ${stop.text|escapeforhtml}</div>
    {/foreach}
  </div>
{/macro}

{/Template}
