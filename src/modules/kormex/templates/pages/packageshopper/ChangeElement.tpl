/* The offers that can take the place of a product's */
{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.ChangeElement",
  $extends: "modules.kormex.templates.pages.Page",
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
    <div id="changeElement">
      {section {
        id: "offers",
        type: "div",
        macro: "offers",
        bindRefreshTo: [{ inside: product, to: "change", recursive: false }]
      }/}
    </div>
  </div>
{/macro}

{macro offers()}
  {var offers = listOffers()/}
  {foreach offer inArray offers}
    {var isOwn = offer.index == product.recommendation?.index/}
    <div id="productElementRecommendation-${offer.index|escapeforhtml}" class="${isOwn ? "productContainerSelected" : "productContainer"}">
      <div class="${isOwn ? "productHeaderSelected" : "productHeader"}">
        <div class="productTitle">${labels.proposition|escapeforhtml} ${offer_index + 1|escapeforhtml}/${offers.length|escapeforhtml}</div>
        <div class="productPrice">${packageParts.writePrice(offer.price, texts)|escapeforhtml}</div>
        {if !isOwn}
          <button type="button" class="buttonSelect" {call common.chooseTouchAction("selectedRecommendation", this, offer)/}>${labels.select|escapeforhtml}</button>
        {/if}
      </div>
      <div class="displayDetailsCursor" {call common.chooseTouchAction(findOpener(offer), this, offer)/}>
        {call packageParts.offer(offer, packages.avail.products[product.index], true)/}
      </div>
    </div>
  {/foreach}
{/macro}

{/Template}
