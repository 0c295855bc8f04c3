{Template {
  $classpath: "modules.kormex.templates.pages.HotelDetails",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.HotelDetailsStyle", "modules.kormex.templates.css.IScrollStyle"],
  $templates: ["modules.core.ui.common.CardDate"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var labels = moduleRes.res.hotelDetails.label/}
{var hotelLabels = moduleRes.res.hotel.label/}

{macro main(pageId)}
  <div id="loginWrapper" class="scrollStyleApp">
    <div>
      {if stay}
        {if stay.departureDate && stay.arrivalDate}{call days()/}{/if}
        {call facts()/}
        {if facilities.length}{call facilityStrip()/}{/if}
        {call map()/}
      {/if}
      <div class="emptyPadding"></div>
    </div>
  </div>
{/macro}

{macro days()}
  {var nights = getDaysShifting(stay.departureDate, stay.arrivalDate)/}
  <div class="hotelFetureDetails">
    {call day("left", stay.departureDate)/}
    <div class="nights">
      {call svgResources.ico_calendar_empty("normal")/}
      <span class="nightCount">${nights|escapeforhtml}</span>
      <span>${nights > 1 ? labels.nights : labels.night|escapeforhtml}</span>
    </div>
    {call day("right", stay.arrivalDate)/}
  </div>
{/macro}

{macro day(align, date)}
  {@html:Template {
    classpath: "modules.core.ui.common.CardDate",
    data: { align: align, dateToDisplay: readDate(date), sizeToDisplay: "normal" }
  }/}
{/macro}

{macro facts()}
  {var contact = stay.hotelInformation/}
  <div class="facts">
    {if stay.statusName}<div class="fontBold">${stay.statusName|escapeforhtml}</div>{/if}
    {if stay.confirmationNumber}{call fact(hotelLabels.HotelReference + ":", stay.confirmationNumber)/}{/if}
    {if stay.room?.roomTypeName}{call fact(hotelLabels.HotelRoomType + ":", stay.room.roomTypeName)/}{/if}
    {if travellerName}
      {call fact(labels.ReservationHome, travellerName)/}
      {call fact(labels.HotelNotes, isTaxIncluded(stay) ? hotelLabels.taxIncludedMsg : hotelLabels.taxNotIncludedMsg)/}
    {/if}
    {if contact?.faxNumber}{call fact(labels.Fax, contact.faxNumber)/}{/if}
    {if contact?.phoneNumber}
      <div>
        ${labels.Phone|escapeforhtml}
        <a class="anchorLink" {call common.href("tel:" + moduleCtrl.parsePhoneNumber(contact.phoneNumber), "tel")/}>${contact.phoneNumber|escapeforhtml}</a>
      </div>
    {/if}
  </div>
{/macro}

{macro fact(label, value)}<div>${label|escapeforhtml} <bdi>${value|default:""|escapeforhtml}</bdi></div>{/macro}

{macro facilityStrip()}
  <div {if areFacilitiesScrollable()}id="iscrollerHorizontal" tabindex="0"{/if} class="facilitySection">
    <ul>
      {foreach facility inArray facilities}
        <li>{call icon(facility.icon)/}<span>${facility.name|escapeforhtml}</span></li>
      {/foreach}
    </ul>
  </div>
{/macro}

{macro map()}
  <div class="mapContent">
    {@html:Template { classpath: "modules.kormex.templates.cards.cards.MapCard", data: createMapData() }/}
  </div>
{/macro}

{/Template}
