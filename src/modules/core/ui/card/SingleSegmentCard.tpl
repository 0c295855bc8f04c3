{Template {
  $classpath: "modules.core.ui.card.SingleSegmentCard",
  $extends: "modules.core.ui.card.BaseRetrieveCard",
  $hasScript: true,
  $css: ["modules.core.ui.card.SingleSegmentCardStyle", "modules.core.ui.card.BaseRetrieveCardStyle"],
  $templates: ["modules.core.ui.common.CardDate", "modules.core.ui.common.LocationTimeStopOver"],
  $macrolibs: { carrierInfo: "modules.core.ui.common.CarrierInfo" }
}}

{macro headerContent()}
  <div class="headerContent">
    <div class="fLeft">{call headerIconDisplay(data.company, data.type)/}</div>
    <div class="fLeft flightDetails">{call flightDetails()/}</div>
    {if data.segment_index == 0}
      <div class="fRight">
        {@html:Template {
          classpath: "modules.core.ui.common.CardDate",
          data: { align: "right", dateToDisplay: data.departureDate, sizeToDisplay: "small" }
        }/}
      </div>
    {/if}
    <div class="clearBoth"></div>
  </div>
{/macro}

{macro headerIconDisplay(company, type)}
  {call carrierInfo.logo(common.getProviderLogoUrl(company, type), common.getProviderLogoUrl("DEFAULT", type))/}
{/macro}

{macro flightDetails()}
  <div class="companyName">${data.company.name|escapeforhtml}</div>
  <div>${data.company.code|escapeforhtml} ${data.tripNumber|escapeforhtml}</div>
  <div>Lowest Price</div>
{/macro}

{macro cardContent()}
  {@html:Template {
    classpath: kormex.appCtrl.getIsOutlookContext() ? "modules.core.ui.common.LocationTimeStopOverOutlook" : "modules.core.ui.common.LocationTimeStopOver",
    data: createSegmentLine()
  }/}
{/macro}

{/Template}
