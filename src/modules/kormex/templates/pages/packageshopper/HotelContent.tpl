{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.HotelContent",
  $hasScript: true,
  $css: ["modules.kormex.templates.pages.packageshopper.PackageShopperCSS"],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    common: "modules.kormex.templates.lib.Common",
    packageParts: "modules.kormex.templates.lib.PackageParts"
  }
}}

{macro main()}
  <div class="offerLine">
    {call carrierInfo.logo(common.getProviderLogoUrl(data.company, "HOTEL"), common.getProviderLogoUrl("DEFAULT", "HOTEL"))/}
    <div>
      <div class="offerName">${data.name|escapeforhtml}</div>
      <div>{call packageParts.stars(data.stars)/}</div>
      <div>${packageParts.psHelper.formatAddress(data.location)|escapeforhtml}</div>
    </div>
  </div>
{/macro}

{/Template}
