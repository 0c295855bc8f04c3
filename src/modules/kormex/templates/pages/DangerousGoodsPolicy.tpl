{Template {
  $classpath: "modules.kormex.templates.pages.DangerousGoodsPolicy",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.DangerousGoodsPolicyStyle"],
  $macrolibs: { dangerousGoods: "modules.kormex.templates.lib.DangerousGoods" }
}}

{macro main()}{call dangerousGoods.layer(moduleRes.res.dangerousGoodsPolicy.label, this)/}{/macro}

{/Template}
