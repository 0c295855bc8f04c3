{Template {
  $classpath: "modules.kormex.templates.pages.Login"
}}

{macro main(pageId)}{/macro}

{/Template}
