{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.HotelTripNameCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}
  <div class="OnerowInput cardcols">
    <div>{call svgResources.ico_baggage("normal")/}</div>
    <div><input id="hotelReasonID" type="text" value="" placeholder="${data.label.tripName|escapeforhtml}" aria-label="${data.label.tripName|escapeforhtml}"></div>
  </div>
{/macro}

{/Template}
