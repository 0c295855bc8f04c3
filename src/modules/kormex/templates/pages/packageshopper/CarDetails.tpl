{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.CarDetails",
  $extends: "modules.kormex.templates.pages.packageshopper.OfferDetails",
  $hasScript: true,
  $templates: ["modules.kormex.templates.cards.cards.MapCard"]
}}

{macro details()}
  {call car()/}
  {call address("expandAddressPickUp", offer.pickupAddress, labels.pickUp)/}
  {call address("expandAddressDropOff", offer.dropOffAddress, labels.dropOff)/}
  {section {
    id: "carTerms",
    type: "div",
    macro: "carTerms",
    bindRefreshTo: [{ inside: offer, to: "expandedCarTerms", recursive: false }]
  }/}
{/macro}

/* If the company is missing, the first line throws an error, which ends this macro but not the rest of the page. */
{macro car()}
  {var company = offer.company.name/}
  {var picture = common.getSafeAddress(offer.imageUrl)/}
  <div class="productContainer">
    <div class="productHeader"><div class="productTitle">${company|escapeforhtml}</div></div>
    <div class="offerFacts">
      {if picture}<img class="offerPicture" src="${picture|escapeforhtml}" alt="">{/if}
      <div>
        {if getCategory()}${labels.category|escapeforhtml}&nbsp;${getCategory()|escapeforhtml}&nbsp;{/if}
        ${offer.carModel|default:""|escapeforhtml}
      </div>
      {call packageParts.features(listCarAttributes())/}
    </div>
  </div>
{/macro}

{macro address(handler, place, title)}
  {if place}
    {section {
      id: handler,
      type: "div",
      macro: { name: "addressSection", args: [handler, place, title] },
      bindRefreshTo: [{ inside: place, to: "expandedAddress", recursive: false }]
    }/}
  {/if}
{/macro}

{macro addressSection(handler, place, title)}
  <div class="productContainer">
    {call packageParts.fold(this, handler, place.expandedAddress, title)/}
    <div class="${place.expandedAddress ? "visibleDiv" : "hiddenDiv"}">
      <div class="offerFacts">
        {if hasDifferentDropOffAddress()}
          <div class="addressWarning">{call svgResources.ico_warning("xxsmall")/}<span>${labels.differentAirportMessage|escapeforhtml}</span></div>
        {/if}
        ${packageParts.psHelper.formatAddress(place)|escapeforhtml}
      </div>
      {if place.expandedAddress}{call packageParts.map("car", title, offer.company.name, place)/}{/if}
    </div>
  </div>
{/macro}

{macro carTerms()}
  <div class="productContainer">
    {call packageParts.fold(this, "expandCarTerms", offer.expandedCarTerms, labels.carTerms)/}
    <div class="${offer.expandedCarTerms ? "visibleDiv" : "hiddenDiv"}">
      {if offer.termsResult?.terms?.infos?.length}
        <div class="offerFacts">
          {foreach info inArray offer.termsResult.terms.infos}<div>${info.name|escapeforhtml}:&nbsp;${info.description|escapeforhtml}</div>{/foreach}
        </div>
      {/if}
    </div>
  </div>
{/macro}

{/Template}
