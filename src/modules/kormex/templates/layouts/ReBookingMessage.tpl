{Template {
  $classpath: "modules.kormex.templates.layouts.ReBookingMessage"
}}

{macro main()}{/macro}

{/Template}
