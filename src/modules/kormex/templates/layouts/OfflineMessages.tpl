{Template {
  $classpath: "modules.kormex.templates.layouts.OfflineMessages"
}}

{macro main()}{/macro}

{/Template}
