{Template {
  $classpath: "modules.shopper.apps.kormMobile.hotel.templates.bridge.ShopperLoader",
  $hasScript: true,
  $macrolibs: { svg: "modules.kormex.templates.lib.SvgResources" }
}}

{macro main(pageId)}
  {@embed:Element { controller: modules.shopper.apps.kormMobile.hotel.templates.bridge.ShopperEmbedController }/}
{/macro}

{/Template}
