{Template {
  $classpath: "modules.kormex.templates.layouts.Loader"
}}

{macro main()}{/macro}

{/Template}
