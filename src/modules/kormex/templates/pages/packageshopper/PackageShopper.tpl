/* The package that the search has found. The traveller can change and remove its products before booking it. */
{Template {
  $classpath: "modules.kormex.templates.pages.packageshopper.PackageShopper",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: [
    "modules.kormex.templates.pages.packageshopper.PackageShopperCSS",
    "modules.kormex.templates.css.SummaryConfirmationStyle"
  ],
  $templates: [
    "modules.core.ui.common.OnOffSwitch",
    "modules.kormex.templates.pages.DangerousGoods",
    "modules.kormex.templates.pages.packageshopper.CarContent",
    "modules.kormex.templates.pages.packageshopper.FlightContent",
    "modules.kormex.templates.pages.packageshopper.FlightPurchaseConditions",
    "modules.kormex.templates.pages.packageshopper.HotelContent",
    "modules.kormex.templates.pages.packageshopper.HotelPurchaseConditions"
  ],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    packageParts: "modules.kormex.templates.lib.PackageParts",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var texts = moduleRes.res.packageShopper/}
{var labels = texts.label/}

{macro main(pageId)}
  <div id="mainPage" class="mainPage scrollStyleApp">
    {section {
      id: "notices",
      type: "div",
      macro: "notices",
      bindRefreshTo: [{ inside: avail, to: "messages", recursive: false }]
    }/}
    {foreach product inArray avail.selection.products}
      {section {
        id: "product" + product.index,
        type: "div",
        macro: { name: "productBlock", args: [product] },
        bindRefreshTo: [{ inside: product, to: "recommendation", recursive: false }]
      }/}
    {/foreach}
    <div class="emptyPaddingBottom"></div>
  </div>
  {call footer()/}
{/macro}

/* Shows informational messages, such as the note that other products have changed to match a new selection. */
{macro notices()}
  {foreach message inArray avail.messages || []}
    {if message.type == "I"}<div class="packageNotice" role="status">${message.localizedMessage|escapeforhtml}</div>{/if}
  {/foreach}
{/macro}

{macro productBlock(product)}
  {var offer = product.recommendation/}
  {if offer}
    {var title = getProductTitle(product)/}
    <div id="productContainer-${product.index|escapeforhtml}" class="productContainer">
      <div class="productHeader">
        {if product.type == "AIR"}{call svgResources.ico_air("normal")/}{elseif product.type == "HOTEL"/}{call svgResources.ico_hotel("normal")/}{else/}{call svgResources.ico_car("normal")/}{/if}
        <div class="productTitle">${title|escapeforhtml}</div>
        <div class="productPrice">${packageParts.formatOfferPrice(offer.price, texts)|escapeforhtml}</div>
        {@html:Template {
          classpath: "modules.core.ui.common.OnOffSwitch",
          data: { label: title, isOn: !product.removed, onFlip: { fn: selectElement, scope: this, args: product } }
        }/}
      </div>
      <div class="displayDetailsCursor" {call common.chooseTouchAction(getDetailsHandlerName(product), this, product)/}>
        {call packageParts.offer(offer, avail.products[product.index], false)/}
      </div>
      {section {
        id: "links" + product.index,
        type: "div",
        macro: { name: "links", args: [product] },
        bindRefreshTo: [{ inside: product, to: "removed", recursive: false }]
      }/}
    </div>
    {if offer.type == "AIR"}
      {@html:Template {
        classpath: "modules.kormex.templates.pages.packageshopper.FlightPurchaseConditions",
        data: { selectedProduct: product }
      }/}
      {if offer.dangerousGoods}{@html:Template { classpath: "modules.kormex.templates.pages.DangerousGoods" }/}{/if}
    {elseif offer.type == "HOTEL"/}
      {@html:Template {
        classpath: "modules.kormex.templates.pages.packageshopper.HotelPurchaseConditions",
        data: { selectedProduct: product }
      }/}
    {/if}
  {/if}
{/macro}

{macro links(product)}
  {var choices = countAlternatives(product)/}
  <div class="productLinks">
    {call link("changeElement", product, choices > 0 ? getChangeLabel(product) : "", choices > 1)/}
    {if product.type != "CAR"}{call link("displayPurchaseConditions", product, labels.purchaseConditions, true)/}{/if}
    {if product.type == "AIR" && product.recommendation?.dangerousGoods}
      {call link("displayDangerousGoods", product, labels.dangerousGoods, true)/}
    {/if}
  </div>
{/macro}

{macro link(handler, product, text, isPossible)}
  {if isPossible && !product.removed}
    <div class="link bold" {call common.chooseTouchAction(handler, this, product)/}>${text|escapeforhtml}</div>
  {else/}
    <div class="nolink">${text|escapeforhtml}</div>
  {/if}
{/macro}

{macro footer()}
  <div class="footerLayout">
    <div id="packageShopperFooterConditions" class="conditionsToAccept" {if !shouldShowConditions()}style="display: none"{/if}>
      {section {
        id: "whatToAccept",
        type: "div",
        macro: "whatToAccept",
        bindRefreshTo: [{ inside: avail.selection, to: "dangerousGoods", recursive: false }]
      }/}
      {section {
        id: "acceptance",
        type: "div",
        macro: "acceptance",
        bindRefreshTo: [
          { inside: avail.selection, to: "conditionsCheck", recursive: false },
          { inside: avail.selection, to: "dangerousGoods", recursive: false }
        ]
      }/}
    </div>
    {section {
      id: "bookButton",
      type: "div",
      macro: "bookButton",
      bindRefreshTo: [
        { inside: avail.selection, to: "price", recursive: false },
        { inside: avail.selection, to: "conditionsCheck", recursive: false },
        { inside: avail.selection, to: "dangerousGoods", recursive: false }
      ]
    }/}
  </div>
{/macro}

{macro whatToAccept()}${getConditionsLabel()|escapeforhtml}{/macro}

{macro acceptance()}
  {@html:Template {
    classpath: "modules.core.ui.common.OnOffSwitch",
    data: { label: getConditionsLabel(), isOn: avail.selection.conditionsCheck, onFlip: { fn: acceptConditions, scope: this } }
  }/}
{/macro}

{macro bookButton()}
  {var selection = avail.selection/}
  {var isOpen = canBook()/}
  {var total = selection.price ? packageParts.formatPrice(selection.price, texts) : ""/}
  <button type="button" class="buttonStyle largeWidth ${isOpen ? "buttonEnabled" : "buttonDisabled"}" aria-label="${labels.book|escapeforhtml} ${total|escapeforhtml}" {call common.chooseTouchAction("submitPackageSelection", this)/}>
    {call svgResources.ico_check("normal")/}${total|empty:labels.book|escapeforhtml}
  </button>
{/macro}

{/Template}
