{Template {
  $classpath: "modules.core.ui.common.LocationTimeStopOver",
  $hasScript: true,
  $css: ["modules.core.ui.common.LocationTimeStopOverStyle"],
  $templates: ["modules.core.ui.common.StopOver"],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro main()}
  {var changes = getFlightChanges()/}
  {var statusLabels = data.status?.label/}
  {if data.isImageRequired}
    <div class="imgSection" style="float: left; width: 17%; margin-right: 0.4em">
      {if data.imageType == "custom"}
        {call headerIconDisplay(data.company, data.type)/}
      {else/}
        {call svgResources.ico_empty_photo("large")/}
      {/if}
    </div>
  {/if}
  {if data.detailsRequired}{call carrier()/}{/if}
  {if data.operatedCompany}
    {call carrierInfo.operatedBy(data.operatedCompany, moduleRes.res.boundPopup.label.operates)/}
  {/if}
  {if changes.departureTime}{call scheduled(statusLabels?.scheduleDeparture, data.departureTime)/}{/if}
  {if changes.arrivalTime}{call scheduled(statusLabels?.schuledArrival, data.arrivalTime)/}{/if}
  <div class="details">
    <div class="firstSection">
      {if changes.departureTime}<div class="estimatedDetails">${statusLabels?.estimatedDeparture|escapeforhtml}</div>{/if}
      {call locationTime(data.departureTime, data.departureLocation, true)/}
    </div>
    <div class="secondSection" {if changes.departureTime && !changes.arrivalTime}style="padding-top: 2em"{/if}>
      {if changes.arrivalTime}<div class="estimatedDetails">${statusLabels?.estimatedArrival|escapeforhtml}</div>{/if}
      {call locationTime(data.arrivalTime, data.arrivalLocation, false)/}
    </div>
    <div class="centerSection" style="${getCenterSectionStyle()|escapeforhtml}">
      {@html:Template {
        classpath: "modules.core.ui.common.StopOver",
        data: {
          location1: data.departureLocationCode,
          location2: data.arrivalLocationCode,
          terminal1: data.departureTerminal,
          terminal2: data.arrivalTerminal,
          stops: data.stops,
          difference: data.duration,
          daysDiff: data.daysDiff,
          status: data.status || ""
        }
      }/}
    </div>
  </div>
  <div class="clearBoth"></div>
{/macro}

{macro carrier()}
  <div class="flightInfo">
    <div class="titleContent titleContentText">
      ${data.company.name|escapeforhtml}&nbsp;${data.company.code|escapeforhtml}&nbsp;${data.tripNumber|escapeforhtml}
    </div>
    <div class="titleContentStar">{call carrierInfo.stars(data.preferredVendor)/}</div>
    {if data.baggageAllowance && shouldShowFareDetails()}{call baggage(data.baggageAllowance)/}{/if}
    {if data.fareFamilyInfo && shouldShowFareFamily()}{call fareFamily(data.fareFamilyInfo)/}{/if}
    <div class="right">${data.fareGroupName|default:""|escapeforhtml}</div>
  </div>
{/macro}

{macro baggage(allowance)}
  {if allowance == "0"}
    <div class="iconXXSmall highlight luggageBagFightSelSingle">{call svgResources.ico_nobag_icon("small")/}</div>
  {else/}
    <div class="iconXXSmall highlight luggageBagFightSel">{call svgResources.ico_bag_allowance_icon("small", allowance)/}</div>
  {/if}
{/macro}

{macro fareFamily(family)}
  {if siteParameters.SITE_ACTIVATE_FF_DESC === false}
    <div class="highlight right fareFamilyLink">${family.fareFamilyName|escapeforhtml}</div>
  {else/}
    <div class="highlight right fareFamilyLink" style="text-decoration: underline" {call common.chooseTouchAction("onFareFamilyClick", this, family)/}>
      ${family.fareFamilyName|escapeforhtml}
    </div>
  {/if}
{/macro}

{macro scheduled(label, time)}
  <div class="fontBold fontXsmall">${label|escapeforhtml}&nbsp;${time|escapeforhtml}</div>
{/macro}

/* Shows a place with its time. If there is an estimated time, it replaces the scheduled one. */
{macro locationTime(time, location, isFirst)}
  {var changes = getFlightChanges()/}
  {var estimated = isFirst ? changes.departureTime : changes.arrivalTime/}
  <div class="time ${estimated ? "estimatedTime" : ""}" style="${getTimeStyle(time, isFirst)|escapeforhtml}">${estimated ? estimated : time|escapeforhtml}</div>
  <div class="locationDisplay">${_formatLocation(location)|escapeforhtml}</div>
{/macro}

{macro headerIconDisplay(company, type)}
  {var own = type == "EXTERNAL_PROVIDER" && data.imageUrl/}
  {call carrierInfo.logo(own || common.getProviderLogoUrl(company, type), common.getProviderLogoUrl("DEFAULT", type))/}
{/macro}

{/Template}
