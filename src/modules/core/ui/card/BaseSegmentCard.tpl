{Template {
  $classpath: "modules.core.ui.card.BaseSegmentCard",
  $extends: "modules.core.ui.card.BaseRetrieveCard",
  $hasScript: true,
  $css: ["modules.core.ui.card.BaseRetrieveCardStyle", "modules.core.ui.card.BaseSegmentCardStyle"],
  $templates: [
    "modules.core.ui.common.CardDate",
    "modules.core.ui.common.CheckInCheckOutDate",
    "modules.core.ui.common.LocationTimeStopOver"
  ],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro headerIconDisplay()}
  {if data.type == "EXTERNAL_PROVIDER"}{call svgResources.ico_more_services("small")/}{else/}{call $BaseRetrieveCard.headerIconDisplay()/}{/if}
{/macro}

{macro flightStatInfo()}
  {var changes = getChangeMessage()/}
  {if changes}<div class="fontXsmall tripChangeDetails">${changes|escapeforhtml}</div>{/if}
{/macro}

{macro cardContent()}
  {if data.type == "CAR" || data.type == "HOTEL"}
    {call carDetails()/}
  {elseif ["AIR", "RAIL", "WEB_FARE", "EXTERNAL_PROVIDER"].includes(data.type)/}
    {var line = createSegmentLine(data)/}
    {@html:Template { classpath: getSegmentLineTemplate(line), data: line }/}
  {/if}
{/macro}

{macro carDetails()}
  <div class="hotel cardcols">
    <div class="image">
      {if data.type == "CAR"}
        {call providerImage(data.segmentCar?.companyCode, "CAR")/}
      {else/}
        <div class="hotelLogoImage">{call providerImage(data.segmentCar?.hotel?.chainCode, "HOTEL")/}</div>
      {/if}
    </div>
    <div class="details">
      <div class="companyName">${data.companyName|default:""|escapeforhtml}</div>
      {if data.res}
        <div class="carInfo">${data.type == "CAR" ? data.res.join(", ") : [data.res.firstLine, data.res.zipCode, data.res.city].filter(Boolean).join(", ")|escapeforhtml}</div>
      {/if}
      {call moreDetails()/}
    </div>
  </div>
{/macro}

{macro moreDetails()}{/macro}

{macro providerImage(code, type)}
  {call carrierInfo.logo(common.getProviderLogoUrl(code ? { code: code } : null, type), common.getProviderLogoUrl("DEFAULT", type))/}
{/macro}

{/Template}
