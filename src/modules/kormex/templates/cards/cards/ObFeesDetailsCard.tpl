/* The price of each ticket, and the fee for paying with the selected card. */
{Template {
  $classpath: "modules.kormex.templates.cards.cards.ObFeesDetailsCard",
  $hasScript: true,
  $macrolibs: { priceRows: "modules.kormex.templates.lib.PriceRows" }
}}

{macro main()}
  {var user = moduleCtrl.getUser()/}
  <dl class="boxShadowMargin">
    <dt><div class="title expandableCardTitle">${user?.firstName|escapeforhtml} ${user?.lastName|escapeforhtml}</div></dt>
    {foreach group inArray createFeeGroups()}{call priceRows.group(group)/}{/foreach}
  </dl>
{/macro}

{/Template}
