/* Lists the offers for a product of the package, so that the traveller can select another one. */
{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.ChangeElement",
  $extends: "modules.kormex.templates.pages.LongList",
  $hasScript: true,
  $css: ["modules.kormex.templates.pages.packageshopper.PackageShopperCSS"],
  $templates: [
    "modules.kormex.templates.pages.packageshopper.CarContent",
    "modules.kormex.templates.pages.packageshopper.FlightContent",
    "modules.kormex.templates.pages.packageshopper.HotelContent"
  ],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    packageParts: "modules.kormex.templates.lib.PackageParts"
  }
}}

{var texts = moduleRes.res.packageShopper/}
{var labels = texts.label/}

{macro main(pageId)}
  <div id="mainPageElement" class="mainPage scrollStyleApp">
    <div id="changeElement">{call rows(offers, "div")/}</div>
  </div>
{/macro}

{macro row(entry)}
  {section {
    type: "div",
    macro: { name: "proposition", args: [entry] },
    bindRefreshTo: [{ inside: entry, to: "isSelected", recursive: false }]
  }/}
{/macro}

{macro proposition(entry)}
  {var offer = entry.offer/}
  {var selected = entry.isSelected ? "Selected" : ""/}
  <div id="productElementRecommendation-${offer.index|escapeforhtml}" class="productContainer${selected|escapeforhtml}">
    <div class="productHeader${selected|escapeforhtml}">
      <div class="productTitle">${labels.proposition|escapeforhtml} ${entry.number|escapeforhtml}/${offers.length|escapeforhtml}</div>
      <div class="productPrice">${packageParts.formatOfferPrice(offer.price, texts)|escapeforhtml}</div>
      {if !entry.isSelected}
        <button type="button" class="buttonSelect" aria-describedby="offer${offer.index|escapeforhtml}" {call common.chooseTouchAction("selectedRecommendation", this, offer)/}>${labels.select|escapeforhtml}</button>
      {/if}
    </div>
    <div id="offer${offer.index|escapeforhtml}" class="displayDetailsCursor" {call common.chooseTouchAction(getDetailsHandlerName(offer), this, offer)/}>
      {call packageParts.offer(offer, packages.avail.products[product.index], true)/}
    </div>
  </div>
{/macro}

{/Template}
