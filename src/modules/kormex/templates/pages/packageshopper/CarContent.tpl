{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.CarContent",
  $hasScript: true,
  $css: ["modules.kormex.templates.pages.packageshopper.PackageShopperCSS"],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    common: "modules.kormex.templates.lib.Common",
    packageParts: "modules.kormex.templates.lib.PackageParts"
  }
}}

{var labels = moduleRes.res.packageShopper.label/}

{macro main()}
  <div class="offerLine">
    {call carrierInfo.logo(common.getProviderLogoUrl(data.company, "CAR"), common.getProviderLogoUrl("DEFAULT", "CAR"))/}
    <div>
      <div class="offerName">${data.company.name|escapeforhtml}</div>
      {call place(labels.pickUp, data.pickUpLocation, data.pickUpDate)/}
      {call place(labels.dropOff, data.dropOffLocation, data.dropOffDate)/}
      <div>${formatVehicle()|escapeforhtml}</div>
    </div>
  </div>
{/macro}

{macro place(label, location, date)}
  <div>${label|escapeforhtml}: ${location.name|escapeforhtml} ${moduleRes.res.summary.label.at|escapeforhtml} ${packageParts.psHelper.getTime(date)|escapeforhtml}</div>
{/macro}

{/Template}
