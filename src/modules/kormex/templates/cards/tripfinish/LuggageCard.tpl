{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.LuggageCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ExpendableCardLayoutStyle", "modules.kormex.templates.css.FieldRowsStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fieldRows: "modules.kormex.templates.lib.FieldRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}
  {call fieldRows.rows(createLuggageRows(), this)/}
{/macro}

{/Template}
