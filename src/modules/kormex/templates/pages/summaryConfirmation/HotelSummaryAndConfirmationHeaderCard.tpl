{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.HotelSummaryAndConfirmationHeaderCard",
  $hasScript: true,
  $css: [
    "modules.core.ui.card.BaseRetrieveCardStyle",
    "modules.core.ui.card.BaseSegmentCardStyle",
    "modules.kormex.templates.css.HotelPlanStyle"
  ],
  $templates: [
    "modules.core.ui.common.CheckInCheckOutDate",
    "modules.kormex.templates.pages.summaryConfirmation.HotelSummaryPurchaseConditionsCard"
  ],
  $macrolibs: {
    carrierInfo: "modules.core.ui.common.CarrierInfo",
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.hotel.label/}

{macro main()}
  <div class="card">
    {call headerIcon()/}
    {call headerContent()/}
  </div>
{/macro}

{macro headerIcon()}
  <div class="headerContent">
    <div class="fLeft">{call svgResources.ico_hotel("small")/}</div>
    <div class="fLeft title">${label.PageTitle|escapeforhtml}</div>
    <div class="fRight stayDates">
      {@html:Template {
        classpath: "modules.core.ui.common.CheckInCheckOutDate",
        data: { sizeToDisplay: "small", departureDate: hotel.checkIn, arrivalDate: hotel.checkOut }
      }/}
    </div>
    <div class="clearBoth"></div>
  </div>
{/macro}

{macro headerContent()}
  <div class="cardContent">
    <div class="hotel cardcols">
      <div class="image">
        <div>{call carrierInfo.logo(common.getProviderLogoUrl({ code: hotel.chain }, "HOTEL"), common.getProviderLogoUrl("DEFAULT", "HOTEL"))/}</div>
      </div>
      <div class="details">
        <div class="companyName">${hotel.name|escapeforhtml}</div>
        <div class="carInfo">${hotel.address|escapeforhtml}</div>
      </div>
    </div>
    <dl class="facts">
      {foreach fact inArray hotel.facts}{call row(fact)/}{/foreach}
    </dl>
    {if hotel.rates}{call roomPrice(hotel.rates)/}{/if}
    {if hotel.unbookedHotel}
      {@html:Template {
        classpath: "modules.kormex.templates.pages.summaryConfirmation.HotelSummaryPurchaseConditionsCard",
        data: { hotelData: hotel.unbookedHotel }
      }/}
    {/if}
  </div>
{/macro}

{macro roomPrice(rates)}
  <dl class="facts">
    {foreach price inArray listPrices(rates)}{call row(price)/}{/foreach}
  </dl>
{/macro}

{macro row(fact)}
  {if fact.value}
    <div>
      <dt>${fact.label|escapeforhtml}</dt>
      <dd {if fact.isReference}class="reference"{/if}>${fact.value|escapeforhtml}</dd>
    </div>
  {/if}
{/macro}

{/Template}
