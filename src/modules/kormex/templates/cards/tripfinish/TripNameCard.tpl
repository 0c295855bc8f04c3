{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.TripNameCard",
  $hasScript: true,
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro main()}{/macro}

{/Template}
