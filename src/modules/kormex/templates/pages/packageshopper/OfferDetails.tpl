/* The base template of the details pages for flights, hotels and cars. Each page defines the "details" macro. */
{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.OfferDetails",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.pages.packageshopper.PackageShopperCSS"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    packageParts: "modules.kormex.templates.lib.PackageParts",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var labels = moduleRes.res.packageShopper.label/}

{macro main(pageId)}
  <div id="mainPageElement" class="mainPage scrollStyleApp">
    <div id="RecoContainer" class="recoContainer">
      {call details()/}
    </div>
  </div>
{/macro}

{macro details()}{/macro}

{/Template}
