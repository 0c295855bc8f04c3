{Template {
  $classpath: "modules.kormex.templates.pages.DemoPage",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.LoginStyle", "modules.kormex.templates.css.IScrollStyle"],
  $templates: ["modules.core.ui.card.AccordionCard"]
}}

{macro main(pageId)}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="${pageId|escapeforhtml}-body">
      {foreach title inArray titles}
        {@html:Template {
          classpath: "modules.core.ui.card.AccordionCard",
          data: { config: { cardCollapsed: true, cardTitle: title }, title: title }
        }/}
      {/foreach}
    </div>
  </div>
{/macro}

{/Template}
