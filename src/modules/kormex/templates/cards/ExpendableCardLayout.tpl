{Template {
  $classpath: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ExpendableCardLayoutStyle"],
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  {section {
    id: "accordion",
    type: "div",
    macro: "accordion",
    bindRefreshTo: [{ inside: config, to: "cardCollapsed", recursive: false }]
  }/}
{/macro}

/* The content of a closed card is hidden but stays in the page, since its fields belong to the form. The icon library
   `svgResources` comes from the templates that extend this one. */
{macro accordion()}
  <dl role="none">
    <dt class="clearfix article" aria-expanded="${config.cardCollapsed ? "false" : "true"}" {call common.chooseTouchAction("onAccordionClick", this)/}>
      <div class="type highlight">
        {if config.cardCollapsed}{call svgResources.arrow_down("normal")/}{else/}{call svgResources.arrow_up("normal")/}{/if}
      </div>
      <div class="title expandableCardTitle">${config.cardTitle|escapeforhtml}</div>
      <div class="right"></div>
    </dt>
    <dd></dd>
    {if config.cardCollapsed}
      <div style="display: none">{call cardContent()/}</div>
    {else/}
      {call cardContent()/}
    {/if}
  </dl>
{/macro}

{macro cardContent()}This is the default content of the card{/macro}

{/Template}
