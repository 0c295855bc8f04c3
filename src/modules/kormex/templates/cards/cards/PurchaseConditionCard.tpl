/* A card with some of the fare conditions. They are requested when the card is opened for the first time. */
{Template {
  $classpath: "modules.kormex.templates.cards.cards.PurchaseConditionCard",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.PurchaseConditionCardStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro main()}
  {section {
    id: "card",
    type: "div",
    macro: "card",
    bindRefreshTo: [{ inside: data.config, to: "cardCollapsed", recursive: false }]
  }/}
{/macro}

{macro card()}
  {var isClosed = data.config.cardCollapsed/}
  <div class="clearfix article" aria-expanded="${isClosed ? "false" : "true"}" {call common.chooseTouchAction("onAccordionClick", this)/}>
    {if isClosed}{call svgResources.arrow_down("normal")/}{else/}{call svgResources.arrow_up("normal")/}{/if}
    <span>${data.config.cardTitle|escapeforhtml}</span>
  </div>
  {if !isClosed}
    <div id="content${data.code1|escapeforhtml}">
      {section {
        id: "conditions",
        type: "div",
        macro: "conditions",
        bindRefreshTo: [
          { inside: data, to: "purcConditions", recursive: false },
          { inside: progress, to: "isLoading", recursive: false }
        ]
      }/}
    </div>
  {/if}
{/macro}

{macro conditions()}
  {var found = data.purcConditions/}
  {if progress.isLoading}
    <div class="dummy loader" role="status">
      <div class="rotate-animation">{call svgResources.loading("large")/}</div>
      ${moduleRes.res.application.label.Loading|escapeforhtml}
    </div>
  {elseif found == "nodata"/}
    <b>${moduleRes.res.settings.label.noInfAvailable|escapeforhtml}</b>
  {elseif found/}
    <b>${data.title|escapeforhtml}</b>
    <ul>
      {foreach condition inArray found}
        <li>
          <span class="highlight">${condition.toName|escapeforhtml}</span>
          <ul>
            {foreach text inArray getConditionTexts(condition)}
              <li class="ruleText">{foreach page inArray splitPages(text)}{separator}<p></p>{/separator}${page|escapeforhtml}{/foreach}</li>
            {/foreach}
          </ul>
        </li>
      {/foreach}
    </ul>
  {/if}
{/macro}

{/Template}
