/* Lets the traveller add bags to the flights of the trip plan. */
{Template {
  $classpath: "modules.kormex.templates.pages.AdditionalBaggage",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.AdditionalBaggageStyle"],
  $templates: ["modules.core.ui.common.CardDate"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{var label = moduleRes.res.additionalBaggage.label/}

{macro main(pageId)}
  <div id="baggageWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {if hasBags()}
        {foreach way inArray bounds}{call wayCard(way)/}{/foreach}
      {else/}
        <div class="card noBags">${label.noServices|escapeforhtml}</div>
      {/if}
    </div>
  </div>
  {call footer()/}
{/macro}

{macro wayCard(way)}
  <div class="card">
    <div class="wayHeading">
      {call svgResources.ico_air("small")/}
      <div class="wayTitle">${way.route|escapeforhtml}</div>
      {@html:Template {
        classpath: "modules.core.ui.common.CardDate",
        data: { align: "right", dateToDisplay: readLocalTime(way.flights[0].departureDate), sizeToDisplay: "small" }
      }/}
    </div>
    {if way.bags.length == 0}<div class="noBags">${label.noServices|escapeforhtml}</div>{/if}
    {foreach bag inArray way.bags}{call bagRow(bag)/}{/foreach}
  </div>
{/macro}

{macro bagRow(bag)}
  <div class="bagCard">
    <div class="bagName" id="bagName_ID${bag.positionKey|escapeforhtml}">${bag.name|escapeforhtml}</div>
    <div class="weightSelect">
      {if bag.options.length > 1}
        <select id="priceSelected_ID${bag.positionKey|escapeforhtml}" name="priceSelected${bag.positionKey|escapeforhtml}" aria-labelledby="bagName_ID${bag.positionKey|escapeforhtml}" {on change { fn: "setPriceSelection", scope: this, args: bag }/}>
          {foreach option inArray bag.options}
            <option value="${option.eligibilityKey|escapeforhtml}">${option.value|escapeforhtml} ${option.unit|default:""|escapeforhtml}</option>
          {/foreach}
        </select>
      {elseif bag.options.length/}
        <span class="unitClass">${bag.options[0].value|escapeforhtml} ${bag.options[0].unit|default:""|escapeforhtml}</span>
      {/if}
    </div>
    <div class="costCol" id="price_ID${bag.positionKey|escapeforhtml}">${formatOptionPrice(bag, bag.options[0])|escapeforhtml}</div>
    <button type="button" id="bagButton_ID${bag.positionKey|escapeforhtml}" class="buttonAdd ${isSelected(bag) ? "disabledButton" : "enabledButton"}" {if isSelected(bag)}disabled{/if} aria-describedby="bagName_ID${bag.positionKey|escapeforhtml}" {call common.chooseTouchAction("priceBasketSubmit", this, bag)/}>${label.add|escapeforhtml}</button>
  </div>
{/macro}

{macro footer()}
  <div id="footerSection_ID" class="footerLayout whiteFooterFixed">
    {section {
      id: "baggageSection",
      type: "div",
      macro: "baggageSection",
      bindRefreshTo: [{ inside: cart, to: "baggageSection", recursive: false }]
    }/}
    <div class="cardButtons">
      <button type="button" class="buttonCancel" {call common.chooseTouchAction("cancelBaggageFromTrip", this)/}>${label.cancel|escapeforhtml}</button>
      <button type="button" id="addTrip_ID" class="disabledButton" disabled {call common.chooseTouchAction("addTripPlan", this)/}>${label.addTrip|escapeforhtml}</button>
    </div>
  </div>
{/macro}

{macro baggageSection()}
  {var bags = cart.baggageSection/}
  <div class="cartHeadings" {if bags.length}id="slider_ID" aria-expanded="${sliderShow ? "true" : "false"}" {call common.chooseTouchAction("onSlitTap", this)/}{/if}>
    {if bags.length}<span class="cartHandle">{call svgResources.ico_sliderUp("small", moduleCtrl.getCurrentSkinProperties().color11)/}</span>{/if}
    <h3>${label.yourSelection|escapeforhtml}</h3>
    <b id="priceValue_ID">${formatTotalPrice()|escapeforhtml}</b>
  </div>
  <div class="slit" {if !sliderShow}style="display: none"{/if}>
    {foreach bag inArray bags}
      <div class="cartClass">
        <div class="segDetails">${bag.location|escapeforhtml}</div>
        <div class="bagDetails">${getBagName(bag)|escapeforhtml}</div>
        <div class="costCol2">${bag.price|default:""|escapeforhtml}</div>
        <div class="trashSvg" aria-label="${moduleRes.res.access.label.Delete|escapeforhtml}, ${bag.location|escapeforhtml}, ${getBagName(bag)|escapeforhtml}" {call common.chooseTouchAction("deleteBaggageForSegement", this, bag_index)/}>{call svgResources.ico_trash("small")/}</div>
      </div>
    {/foreach}
  </div>
{/macro}

{/Template}
