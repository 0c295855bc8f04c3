{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.WebfareMOPCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}{/macro}

{/Template}
