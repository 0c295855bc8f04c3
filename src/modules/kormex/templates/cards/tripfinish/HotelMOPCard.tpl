{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.HotelMOPCard",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.FieldRowsStyle", "modules.kormex.templates.css.HotelMOPCardStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fieldRows: "modules.kormex.templates.lib.FieldRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var hotelLabel = moduleRes.res.hotel.label/}
{var settingsLabel = moduleRes.res.settings.label/}

{macro main()}
  <dl>
    <dt class="article">
      <div class="title expandableCardTitle">${hotelLabel.HotelGuarantee|escapeforhtml}</div>
    </dt>
    {foreach hotel inArray getHotelData()}
      <dd class="hotelCardCollect">
        <div class="hotelName">${getPlannedHotelName(hotel)|escapeforhtml}</div>
        <div class="cityName">${hotel.B_LOCATION?.CITY_NAME|escapeforhtml}</div>
        {if guarantees[hotel_index]}
          {section {
            id: "hotelGuarantee" + hotel_index,
            type: "div",
            macro: { name: "guarantee", args: [hotel_index] },
            bindRefreshTo: [{ inside: guarantees[hotel_index], to: "isVisible", recursive: false }]
          }/}
        {/if}
      </dd>
    {/foreach}
  </dl>
{/macro}

/* Shows the guarantee of a hotel booking, or the form to change it. */
{macro guarantee(index)}
  {var name = getCCHotelName(index)/}
  {if isGuaranteeConfigured(index)}
    <div class="defSelectedCard">${name|escapeforhtml}</div>
  {elseif !guarantees[index].isVisible/}
    <div class="defSelectedCard def${index|escapeforhtml} hotelCity" {call common.chooseTouchAction("openHotelForm", this, index)/}>${name|escapeforhtml}</div>
  {else/}
    {call fieldRows.row(createPaymentOptionsRow(index), this)/}
    <form id="hotelFormCCAndBillingAddr${index|escapeforhtml}" onsubmit="return false">
      {section {
        id: "hotelFields" + index,
        type: "div",
        macro: { name: "fields", args: [index] },
        bindRefreshTo: [
          { inside: options, to: index, recursive: false },
          { inside: cardTypes, to: index, recursive: false }
        ]
      }/}
    </form>
    <button type="button" class="buttonStyle largeWidth" {call common.chooseTouchAction("onApplyHotelMOP", this, index)/}>
      {call svgResources.ico_search("normal")/}${settingsLabel.Apply|escapeforhtml}
    </button>
  {/if}
{/macro}

{macro fields(index)}
  {call fieldRows.rows(createPaymentFieldRows(index), this)/}
{/macro}

{/Template}
