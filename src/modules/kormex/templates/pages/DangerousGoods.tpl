{Template {
  $classpath: "modules.kormex.templates.pages.DangerousGoods",
  $hasScript: true,
  $css: [
    "modules.kormex.pageEngine.templates.MainLayoutStyle",
    "modules.kormex.css.base.BaseApplicationPagesStyle"
  ],
  $macrolibs: { dangerousGoods: "modules.kormex.templates.lib.DangerousGoods" }
}}

{macro main()}{call dangerousGoods.layer(moduleRes.res.dangerousGoods.label, this)/}{/macro}

{/Template}
