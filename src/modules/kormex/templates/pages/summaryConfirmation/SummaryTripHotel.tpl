{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryTripHotel",
  $extends: "modules.kormex.templates.pages.summaryConfirmation.SummaryPart",
  $hasScript: true,
  $templates: ["modules.kormex.templates.pages.summaryConfirmation.HotelSummaryAndConfirmationHeaderCard"]
}}

{macro icon()}{call svgResources.ico_hotel("normal")/}{/macro}

{macro headerContent()}
  {@html:Template {
    classpath: "modules.kormex.templates.pages.summaryConfirmation.HotelSummaryAndConfirmationHeaderCard",
    data: { hotelData: data.hotel, type: "SUMMARY", confData: null }
  }/}
{/macro}

{/Template}
