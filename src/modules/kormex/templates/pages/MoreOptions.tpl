{Template {
  $classpath: "modules.kormex.templates.pages.MoreOptions",
  $extends: "modules.kormex.templates.cards.cards.AdvancedOptionsCard",
  $css: ["modules.kormex.templates.css.MoreOptionsStyle"]
}}

{macro main()}
  <div id="loginWrapper" class="scrollStyleApp">{call options()/}</div>
{/macro}

{/Template}
