{Template {
  $classpath: "modules.kormex.templates.cards.cards.MapCard",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.MapCardStyle"],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    common: "modules.kormex.templates.lib.Common"
  }
}}

{macro main()}
  {var isCar = data.type == "car"/}
  <div class="${data.app ? "" : "mapContainer"}">
    {if isCar && !data.app}{call carAddress("carMapHeader", data.departure.address, data.arrival ? "1- " : "")/}{/if}
    {if shouldShowMap()}<div id="${getMapElementId()|escapeforhtml}" class="map"></div>{/if}
    {if isCar && data.arrival}
      {call carAddress("carMapFooter", data.arrival.address, "2- ")/}
    {elseif !isCar && !data.app && data.departure.address/}
      <div id="mapAddress" class="hotelMapAddress mapInfoBackground">${data.departure.address|escapeforhtml}</div>
    {/if}
  </div>
{/macro}

{macro carAddress(className, address, number)}
  {if address}
    <div class="${className|escapeforhtml} mapInfoBackground">
      {if data.companyCode}
        <div class="carMapCompanyLogo">
          {call carrierInfo.logo(common.getProviderLogoUrl({ code: data.companyCode }, "CAR"), common.getProviderLogoUrl("DEFAULT", "CAR"))/}
        </div>
      {/if}
      <div class="carMapAddress">${number|escapeforhtml}${address|escapeforhtml}</div>
    </div>
  {/if}
{/macro}

{/Template}
