/* The base template of the pages. Its script manages their scroll areas. */
{Template {
  $classpath: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{/Template}
