/* The details of a price that the traveller has tapped, shown below its row. */
{Template {
  $classpath: "modules.kormex.templates.cards.cards.BoundPopupCard",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.PopUpStyle"],
  $templates: ["modules.kormex.templates.cards.cards.PopupSummaryCard"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fareMarks: "modules.kormex.templates.lib.FareMarks",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.boundPopup.label/}
{var marks = moduleRes.res.access.label/}

{macro main()}
  <div class="slideContentborder">
    {call popupContent(data.selectedBound)/}
    {call buttonSection()/}
  </div>
{/macro}

{macro popupContent(flight)}
  {@html:Template {
    classpath: "modules.kormex.templates.cards.cards.PopupSummaryCard",
    data: { segments: flight.recommendation.segments, productType: flight.recommendation.productType }
  }/}
  <div class="chosenFare">
    <div>
      <div>${label.fareGroup|escapeforhtml} <b>${flight.price.fareGroup.shortName|escapeforhtml}</b></div>
      <div class="fareLine">
        {if shouldShowFareFamily()}{call fareFamily(flight.fareFamilyServices?.fareFamilyServiceName)/}{/if}
        {if shouldShowServicesIcon()}
          <span class="ancillaryBaggage" aria-label="${marks.BagServices|escapeforhtml}" {call common.chooseTouchAction("onServicesClick", this)/}>{call svgResources.ico_baggageIcon("small")/}</span>
        {/if}
      </div>
    </div>
    <div class="chosenPrice">{call price(flight.price)/}</div>
  </div>
{/macro}

{macro fareFamily(name)}
  {if name && siteParameters.SITE_ACTIVATE_FF_DESC === false}
    <div class="fareFamilyLink">${name|escapeforhtml}</div>
  {elseif name/}
    <div class="fareFamilyLink tappable" {call common.chooseTouchAction("onFareFamilyClick", this)/}>${name|escapeforhtml}</div>
  {/if}
{/macro}

{macro price(price)}
  {var amount = formatWholePrice(price)/}
  {var program = price.listSpecialProgram?.[0]?.code/}
  <div>
    {if program == "AFS"}<span class="afCard">{call svgResources.ico_subscriber_new("small")/}</span>{/if}
    {call fareMarks.policy(price.inPolicy, marks)/}
    <b style="font-size: ${amount.length > 12 ? "1.6em" : "2em"|escapeforhtml}">${amount|escapeforhtml}</b>
  </div>
  {foreach text inArray getFareConditions(price)}{if text}<div>${text|escapeforhtml}</div>{/if}{/foreach}
  {if program == "TPC"}<div>${label.travelPass|escapeforhtml}</div>{/if}
{/macro}

{macro buttonSection()}
  <div class="cardButtons">
    <button type="button" id="cancelRecId" class="buttonCancel" {call common.chooseTouchAction("onClose", this)/}>${label.cancel|escapeforhtml}</button>
    <button type="button" {call common.chooseTouchAction("onPriceClick", this)/}>${label.select|escapeforhtml}</button>
  </div>
{/macro}

{/Template}
