{Template {
  $classpath: "modules.kormex.templates.layouts.MessageContainer"
}}

{macro main()}{/macro}

{/Template}
