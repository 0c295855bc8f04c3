{Template {
  $classpath: "modules.core.ui.common.LocationTimeStopOverOutlook",
  $hasScript: true,
  $css: ["modules.core.ui.common.LocationTimeStopOverStyleOutlook"],
  $templates: ["modules.core.ui.common.StopOverOutlook"],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro main()}
  <div class="headerInfo">
    {if data.isImageRequired}
      <div class="imgSection imgDiv">
        {if data.imageType == "custom"}
          {call headerIconDisplay(data.company, data.type)/}
        {else/}
          {call svgResources.ico_empty_photo("large")/}
        {/if}
      </div>
    {/if}
    <div class="airlineInformation">
      {if data.detailsRequired}
        <div class="flightInfo">
          <span class="titleContent">${data.company.name|escapeforhtml}&nbsp;</span>
          <span class="floatingContent">
            ${data.company.code|escapeforhtml} ${data.tripNumber|escapeforhtml}{call carrierInfo.stars(data.preferredVendor)/}
          </span>
        </div>
        <div class="flightInfo">${data.fareGroupName|default:""|escapeforhtml}</div>
        {if data.operatedCompany}
          {call carrierInfo.operatedBy(data.operatedCompany, moduleRes.res.boundPopup.label.operates)/}
        {/if}
      {/if}
    </div>
  </div>
  <div class="details">
    <div class="firstSection"><div class="timeOut">${data.departureTime|escapeforhtml}</div></div>
    <div class="centerSection">
      {@html:Template {
        classpath: "modules.core.ui.common.StopOverOutlook",
        data: {
          location1: data.departureLocationCode,
          location2: data.arrivalLocationCode,
          terminal1: data.departureTerminal,
          terminal2: data.arrivalTerminal,
          stops: data.stops,
          difference: data.duration,
          daysDiff: data.daysDiff
        }
      }/}
    </div>
    <div class="secondSection"><div class="timeOut">${data.arrivalTime|escapeforhtml}</div></div>
    <div class="clearBoth"></div>
    <div class="leftairport airportname">${_formatLocation(data.departureLocation)|escapeforhtml}</div>
    <div class="rightairport airportname">${_formatLocation(data.arrivalLocation)|escapeforhtml}</div>
  </div>
  <div class="clearBoth"></div>
{/macro}

{macro headerIconDisplay(company, type)}
  {call carrierInfo.logo(common.getProviderLogoUrl(company, type), common.getProviderLogoUrl("DEFAULT", "AIR"))/}
{/macro}

{/Template}
