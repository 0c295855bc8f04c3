{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.BaggageCard",
  $extends: "modules.kormex.templates.pages.summaryConfirmation.SummaryPart",
  $hasScript: true
}}

{macro icon()}{call svgResources.ico_baggage("normal")/}{/macro}

{macro headerContent()}
  {if segsData.length}
    <div class="detailsBox">
      {foreach group inArray segsData}
        {if group.location}<div class="bagPlace">${group.location|escapeforhtml}</div>{/if}
        {foreach bag inArray group.bagData}
          <div class="detailsRow">
            <div>${bag.bagName|escapeforhtml}</div>
            <div>${bag.price|default:""|escapeforhtml}</div>
          </div>
        {/foreach}
      {/foreach}
    </div>
  {/if}
{/macro}

{/Template}
