{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.WebfareMOPCard",
  $extends: "modules.kormex.templates.cards.tripfinish.PaymentCard",
  $hasScript: true
}}

{macro cardContent()}
  {if data.dataModel.tripType.isLowCost}{call webfareSection()/}{/if}
{/macro}

{/Template}
