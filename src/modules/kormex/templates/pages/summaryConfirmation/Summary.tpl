{Template {
  $classpath: "modules.kormex.templates.pages.summaryConfirmation.Summary",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.SummaryConfirmationStyle"],
  $templates: [
    "modules.core.ui.common.OnOffSwitch",
    "modules.kormex.templates.cards.cards.MiniRulesCard",
    "modules.kormex.templates.cards.cards.PurchaseConditionCard",
    "modules.kormex.templates.pages.DangerousGoodsPolicy",
    "modules.kormex.templates.pages.summaryConfirmation.SummaryAndConfirmationTravellerDetailsAndTotalPrice",
    "modules.kormex.templates.pages.summaryConfirmation.SummaryTripHotel",
    "modules.kormex.templates.pages.summaryConfirmation.SummaryTripProduct"
  ],
  $macrolibs: {
    addRow: "modules.kormex.templates.lib.AddRow",
    popUpFrame: "modules.kormex.templates.lib.PopUpFrame",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var labels = moduleRes.res.summary.label/}
{var hotelLabels = moduleRes.res.hotel.label/}

{macro main(pageId)}
  {call part("menuSection")/}
  <div id="summaryWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {call part("summaryView")/}
      {if !kormex.appCtrl.isDemoMode() && isDeleteTripAllowed()}
        <div class="tripActions">
          <button type="button" class="buttonCancel" {call common.chooseTouchAction("onDeleteTripClick", this)/}>${moduleCtrl.getSummaryToPnr() ? moduleRes.res.tripCancel.label.DeleteTrip : labels.deletePlan|escapeforhtml}</button>
        </div>
      {/if}
      <div class="emptyPadding"></div>
    </div>
  </div>
  {call part("footerButton")/}
  {call conditions()/}
  {@html:Template { classpath: "modules.kormex.templates.pages.DangerousGoodsPolicy" }/}
{/macro}

/* Renders a section that is refreshed when the trip plan is replaced, such as after a deletion. */
{macro part(name)}
  {section {
    id: name,
    type: "div",
    macro: name,
    bindRefreshTo: [{ inside: shown, to: "plan", recursive: false }]
  }/}
{/macro}

{macro menuSection()}{call addRow.row(this, "onMenuTap")/}{/macro}

{macro summaryView()}
  {var totals = formatTotals()/}
  {foreach trip inArray shown.plan.boundTripsToDisplay || []}
    {@html:Template {
      classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryTripProduct",
      data: {
        title: getTotalPrice(trip_index),
        itinerary: trip.boundItineraryList,
        plan: shown.plan
      }
    }/}
  {/foreach}
  {foreach hotel inArray getHotels()}
    {@html:Template {
      classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryTripHotel",
      data: { hotel: hotel }
    }/}
  {/foreach}
  {@html:Template {
    classpath: "modules.kormex.templates.pages.summaryConfirmation.SummaryAndConfirmationTravellerDetailsAndTotalPrice",
    data: { state: "SUMMARY", totalPrice: totals[0] }
  }/}
  {if totals[1]}<div class="totalTripPrice"><span>${totals[1]|escapeforhtml}</span></div>{/if}
{/macro}

{macro footerButton()}
  {var isOpen = hasConditionsToAccept()/}
  <div class="footerLayout">
    {if isOpen}
      {var remark = shown.plan.json?.DANGEROUS_GOODS_MESSAGE ? labels.dangerousGoodsRemark : labels.purcCondRemark/}
      <div class="conditionsToAccept">
        <div>
          ${remark|escapeforhtml}
          {foreach company inArray getAggregatorNames()}
            <div>${jQuery.substitute(hotelLabels.hotelPurcCondition, company)|escapeforhtml}</div>
          {/foreach}
        </div>
        {@html:Template {
          classpath: "modules.core.ui.common.OnOffSwitch",
          data: { label: remark, isOn: false, onFlip: { fn: setConditionsAccepted, scope: this } }
        }/}
      </div>
    {/if}
    <button type="button" id="summaryConfirmButton" class="buttonStyle largeWidth ${isOpen ? "disabled" : "enabled"}" {if isOpen}disabled{/if} {call common.chooseTouchAction("onConfirmClick", this)/}>
      {call svgResources.ico_check("normal")/}${labels.Finalise|escapeforhtml}
    </button>
  </div>
{/macro}

/* The layer with fare conditions. It shows the conditions that the traveller opened last. */
{macro conditions()}
  <div id="validation" style="display: none">
    <div class="popupMask"></div>
    <div class="modal modalLayout planConditions" aria-label="${labels.fareCondition|escapeforhtml}">
      {call popUpFrame.title(labels.fareCondition)/}
      {section {
        id: "purcConditon",
        type: "div",
        cssClass: "contentPop",
        macro: "purcConditon",
        bindRefreshTo: [
          { inside: kormex, to: "condtionId", recursive: false },
          { inside: kormex, to: "refreshPurcCond", recursive: false }
        ]
      }/}
      {call popUpFrame.closeBar("onCloseClick", this)/}
    </div>
  </div>
{/macro}

{macro purcConditon()}
  {if moduleCtrl.getSiteParameters()?.SITE_ENABLE_MINI_RULES === true}
    {@html:Template { classpath: "modules.kormex.templates.cards.cards.MiniRulesCard" }/}
  {else/}
    {foreach card inArray listConditionCards()}
      {@html:Template { classpath: "modules.kormex.templates.cards.cards.PurchaseConditionCard", data: card }/}
    {/foreach}
  {/if}
{/macro}

{/Template}
