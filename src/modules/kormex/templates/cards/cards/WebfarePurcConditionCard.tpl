/* The fare conditions of a low-cost carrier. */
{Template {
  $classpath: "modules.kormex.templates.cards.cards.WebfarePurcConditionCard",
  $hasScript: true,
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{var label = moduleRes.res.tripCondition.label/}

{macro main()}
  {foreach rule inArray data.webfarePurchaseDetails.webfareDetailsList || []}
    <div><b>${rule.name|empty:rule.title|escapeforhtml}</b></div>
    <ul>
      <li>
        {if rule.isLink}
          ${label.information|escapeforhtml}
          <a class="weblink" {call common.href(rule.content)/} {on click { fn: "open", scope: this, args: rule.content }/}>${label.click|escapeforhtml}</a>
        {else/}
          ${rule.content|escapeforhtml}
        {/if}
      </li>
    </ul>
  {/foreach}
{/macro}

{/Template}
