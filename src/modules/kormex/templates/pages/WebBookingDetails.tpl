/* The final prices and conditions of a trip with low-cost flights, shown before it is booked. */
{Template {
  $classpath: "modules.kormex.templates.pages.WebBookingDetails",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.WebBookingDetailsNewStyle"],
  $templates: ["modules.core.ui.common.OnOffSwitch", "modules.kormex.templates.cards.cards.WebfarePurcConditionCard"],
  $macrolibs: {
    popUpFrame: "modules.kormex.templates.lib.PopUpFrame",
    priceRows: "modules.kormex.templates.lib.PriceRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.webBookingDetails.label/}
{var labelSummary = moduleRes.res.summary.label/}
{var obFeeLabel = moduleRes.res.ObFeesDetails.label/}
/* The phone provides the labels, and this one may have no placeholder. */
{var operatorLabel = label.op.includes("{0}") ? label.op : label.op + " {0}"/}

{macro main()}
  {var cardFees = createCardFeeGroups()/}
  {if cardFees.length}{call sectionObFeeWarningMsg()/}{/if}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {foreach booking inArray dataModel.listGDSBookingDetails || []}{call sectionGDSDetails(booking)/}{/foreach}
      {if cardFees.length}{call sectionObFeeDetails(cardFees)/}{/if}
      {foreach booking inArray dataModel.listWebfareBookingDetails || []}{if booking}{call sectionLCCDetails(booking, booking_index)/}{/if}{/foreach}
      {if !dataModel.listGDSBookingDetails?.length && !dataModel.listWebfareBookingDetails?.some(Boolean)}{call sectionTotalamountDetails()/}{/if}
      {var amounts = listAmountsToPay()/}
      {if amounts.length}{call sectionTobePaid(amounts)/}{/if}
    </div>
  </div>
  {section { id: "footerButton", type: "div", macro: "footerButton" }/}
  {call purchaseConditions()/}
{/macro}

{macro sectionObFeeWarningMsg()}{call priceRows.cardFeeNotice(obFeeLabel.obFeeWarningMsg)/}{/macro}

{macro sectionGDSDetails(booking)}
  <dl role="none" class="boxShadowMargin">
    {call flights(createFlightLines(booking.itineraries))/}
    {call priceRows.group(createGdsTotalGroup(booking))/}
    {if getCarrierTermsUrl()}{call conditionsButton()/}{/if}
  </dl>
{/macro}

{macro sectionObFeeDetails(fees)}
  <dl role="none" class="boxShadowMargin">{foreach fee inArray fees}{call priceRows.group(fee)/}{/foreach}</dl>
{/macro}

{macro sectionLCCDetails(booking, index)}
  <dl role="none" class="boxShadowMargin">
    {call flights(createFlightLines(booking.itineraries))/}
    {foreach group inArray createFareAndTaxGroups(booking)}{call priceRows.group(group)/}{/foreach}
    {call sectionLCCFees(index)/}
    {call conditionsButton(index)/}
    {call sectionLCCTotalPrice(booking)/}
  </dl>
{/macro}

{macro sectionLCCFees(index)}
  {foreach group inArray createFeeGroups(index)}{call priceRows.group(group)/}{/foreach}
{/macro}

{macro sectionLCCTotalPrice(booking)}{call priceRows.group(createFullPriceGroup(booking))/}{/macro}

{macro sectionTotalamountDetails()}
  <dl role="none" class="boxShadowMargin">
    {call priceRows.group(createTotalGroup())/}
    {call conditionsButton()/}
  </dl>
{/macro}

{macro sectionTobePaid(amounts)}
  <dl role="none" class="boxShadowMargin toBePaid">{call priceRows.group({ label: label.toBePaid, prices: amounts, isTotal: true })/}</dl>
{/macro}

{macro flights(lines)}
  <dt>
    <div class="title expandableCardTitle">
      {foreach line inArray lines}
        <div>${line.flight|escapeforhtml}</div>
        {if line.operators}<div class="codeShareInfo action codeShareAvailPosition">(${jQuery.substitute(operatorLabel, line.operators)|escapeforhtml})</div>{/if}
      {/foreach}
    </div>
  </dt>
{/macro}

{macro conditionsButton(index)}
  <dd class="borderTop">
    <button type="button" class="sumPurchaseCondition" {call common.chooseTouchAction("displayPurchaseConditions", this, index)/}>${labelSummary.fareCondition|escapeforhtml}</button>
  </dd>
{/macro}

{macro purchaseConditions()}
  <div id="purchaseLayer" style="display: none">
    <div id="mask" class="popupMask"></div>
    <div id="popup" class="modal modalLayout" aria-label="${labelSummary.fareCondition|escapeforhtml}">
      {call popUpFrame.title(labelSummary.fareCondition)/}
      {section {
        id: "purchaseConditionsPopUp",
        type: "div",
        cssClass: "contentPop",
        macro: "purchaseConditionsPopUp",
        bindRefreshTo: [{ inside: data.webfarePurchaseDetailsToDisplay, to: "currentDetails", recursive: false }]
      }/}
      {call popUpFrame.closeBar("closePurchaseConditions", this)/}
    </div>
  </div>
{/macro}

{macro purchaseConditionsPopUp()}
  {var details = data.webfarePurchaseDetailsToDisplay.currentDetails/}
  {if details?.webfareDetailsList?.length}
    {@html:Template { classpath: "modules.kormex.templates.cards.cards.WebfarePurcConditionCard", data: { webfarePurchaseDetails: details } }/}
  {else/}
    ${moduleRes.res.settings.label.noInfAvailable|escapeforhtml}
  {/if}
{/macro}

{macro footerButton()}
  {var remark = summaryData?.json?.DANGEROUS_GOODS_MESSAGE ? labelSummary.dangerousGoodsRemark : labelSummary.purcCondRemark/}
  <div class="footerLayout">
    <div class="conditionsToAccept">
      <div>${remark|escapeforhtml}</div>
      {@html:Template {
        classpath: "modules.core.ui.common.OnOffSwitch",
        data: { label: remark, isOn: false, onFlip: { fn: onAcceptanceChange, scope: this } }
      }/}
    </div>
    <button type="button" id="summaryConfirmButton" class="buttonStyle largeWidth disabled" disabled {call common.chooseTouchAction("clickCheckout", this)/}>
      {call svgResources.ico_check("normal")/}${moduleRes.res.tripFinish.label.confirm|escapeforhtml}
    </button>
  </div>
{/macro}

{/Template}
