{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.HotelDetails",
  $extends: "modules.kormex.templates.pages.packageshopper.OfferDetails",
  $hasScript: true,
  $templates: ["modules.kormex.templates.cards.cards.MapCard"]
}}

{macro details()}
  {var picture = common.getSafeAddress(offer.imagesURLs?.[0]?.url)/}
  <div class="productContainer">
    <div class="productHeader"><div class="productTitle">${packageParts.getHotelName(offer)|escapeforhtml}</div></div>
    <div class="offerFacts">
      {if picture}<img class="offerPicture" src="${picture|escapeforhtml}" alt="">{/if}
      {call packageParts.stars(offer.stars)/}
      {call packageParts.features(listFacilities())/}
      {if offer.room?.type?.name}<div class="fontBold">${offer.room.type.name|escapeforhtml}</div>{/if}
      {if offer.description}<div>${offer.description|escapeforhtml}</div>{/if}
    </div>
  </div>
  {section {
    id: "address",
    type: "div",
    macro: "address",
    bindRefreshTo: [{ inside: offer, to: "expandedAddress", recursive: false }]
  }/}
{/macro}

{macro address()}
  <div class="productContainer">
    {call packageParts.fold(this, "expandAddress", offer.expandedAddress, labels.address)/}
    <div class="${offer.expandedAddress ? "visibleDiv" : "hiddenDiv"}">
      <div class="offerFacts">${packageParts.psHelper.formatAddress(offer.location)|escapeforhtml}</div>
      {if offer.expandedAddress}{call packageParts.map("hotel", "hotelMap", offer.hotel.name, offer.location)/}{/if}
    </div>
  </div>
{/macro}

{/Template}
