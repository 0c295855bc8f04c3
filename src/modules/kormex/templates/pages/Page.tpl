/* What every page extends */
{Template {
  $classpath: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{/Template}
