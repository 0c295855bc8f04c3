/* The summarised rules for each part of a fare. */
{Template {
  $classpath: "modules.kormex.templates.cards.cards.MiniRulesCard",
  $hasScript: true
}}

{var label = moduleRes.res.tripCondition.label/}

{macro main()}
  {if !rules.some(Boolean)}<div class="miniRules">${label.noMinirules|escapeforhtml}</div>{/if}
  {foreach rule inArray rules}
    {if rule}
      {var heading = createRuleHeading(rule, rule_index)/}
      <div class="miniRules">
        {if heading}
          <div><b>${heading.route|escapeforhtml}</b></div>
          <div><b>${heading.fare|escapeforhtml}</b></div>
        {/if}
        <ul>
          {foreach category inArray getRuleCategories(rule, rule_index)}
            <li>
              <span class="highlight">${category.name|escapeforhtml}</span>
              <ul>
                {foreach group inArray createRuleGroups(category)}
                  <li>
                    <em>${group.name|escapeforhtml}</em>
                    <ul>{foreach text inArray group.rules}<li>${escapeExceptFormatting(text)}</li>{/foreach}</ul>
                  </li>
                {/foreach}
              </ul>
            </li>
          {/foreach}
        </ul>
      </div>
    {/if}
  {/foreach}
{/macro}

{/Template}
