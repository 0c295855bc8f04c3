{Template {
  $classpath: "modules.core.ui.card.TripListCard",
  $extends: "modules.core.ui.card.BaseRetrieveCard",
  $hasScript: true,
  $css: ["modules.core.ui.card.BaseRetrieveCardStyle", "modules.core.ui.card.TripListCardStyle"],
  $templates: ["modules.core.ui.common.CardDate"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

/* While the device is offline, an icon shows whether the trip can still be opened. */
{macro onlineSection()}
  {if isOffline()}
    <div class="${data.isPnrAvailable ? "offSvgOn" : "offSvgOff"}">{call svgResources.ico_offline("small")/}</div>
  {/if}
{/macro}

{macro flightStatInfo()}
  {if data.pnr.displayFlightStatInfo && data.status && data.status.message}
    <div class="fontXsmall tripChangeDetails">${data.status.message|escapeforhtml}</div>
  {/if}
{/macro}

{macro tripNameContent()}
  {if data.tripName}
    <div class="fontXsmall backgroundWhite cardTripDetails borderFNN">${data.tripName|escapeforhtml}</div>
  {/if}
{/macro}

{macro cardContent()}
  <div class="fontXsmall">
    {if data.isApprovalFlow}{call approval()/}{else/}{call trip()/}{/if}
    <div class="clearBoth"></div>
  </div>
{/macro}

{macro approval()}
  <div class="cols2">
    <div>{if data.expiryDate}{call deadline(format(data.expiryDate))/}{/if}</div>
    <div class="right highlight">${data.recordLocator|escapeforhtml}</div>
  </div>
  <div class="cols2">
    <div>${data.firstName|escapeforhtml} ${data.lastName|escapeforhtml}</div>
    <div class="typeRight iconSmall right approvaRight">{call headerIconDisplay()/}</div>
  </div>
{/macro}

{macro deadline(date)}
  ${moduleRes.res.pnrsList.label.approveBy|escapeforhtml} -
  <span class="fontBold">${date|escapeforhtml}</span>
{/macro}

{macro trip()}
  <div class="fLeft" style="max-width: 70%">
    <div class="pnrRecLoc">${data.pnrContent|escapeforhtml}</div>
    <div class="fontBold">${data.approvalStatus|escapeforhtml}</div>
  </div>
  <div class="right">{call headerIconDisplay()/}</div>
{/macro}

/* Shows an icon for each type of element in the trip. */
{macro headerIconDisplay()}
  {if data.pnr.containingAirSegment}{call svgResources.ico_air("small")/}{/if}
  {if data.pnr.containingRailSegment}{call svgResources.ico_rail("small")/}{/if}
  {if data.pnr.containingWebfareSegment}{call svgResources.ico_air_webfare("small")/}{/if}
  {if data.pnr.containingCarSegment}{call svgResources.ico_car("small")/}{/if}
  {if data.pnr.containingHotelSegment}{call svgResources.ico_hotel("small")/}{/if}
  {if data.pnr.containsExternalSegment}{call svgResources.ico_more_services("small")/}{/if}
{/macro}

{/Template}
