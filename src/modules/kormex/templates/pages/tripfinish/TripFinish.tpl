/* The checkout form, which has up to four steps. All steps are rendered at once, and the current one is visible. */
{Template {
  $classpath: "modules.kormex.templates.pages.tripfinish.TripFinish",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.TripFinishStyle"],
  $templates: [
    "modules.kormex.templates.cards.tripfinish.ApprovalCard",
    "modules.kormex.templates.cards.tripfinish.CustomFieldsCard",
    "modules.kormex.templates.cards.tripfinish.FrequentFlyerCard",
    "modules.kormex.templates.cards.tripfinish.HotelMOPCard",
    "modules.kormex.templates.cards.tripfinish.LuggageCard",
    "modules.kormex.templates.cards.tripfinish.MODCard",
    "modules.kormex.templates.cards.tripfinish.MOPCard",
    "modules.kormex.templates.cards.tripfinish.TSACard",
    "modules.kormex.templates.cards.tripfinish.TravelPassCard",
    "modules.kormex.templates.cards.tripfinish.TripNameCard",
    "modules.kormex.templates.cards.tripfinish.WebfareCard",
    "modules.kormex.templates.cards.tripfinish.WebfareMOPCard"
  ],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var finislLabel = moduleRes.res.tripFinish.label/}

{macro main()}
  {section {
    id: "tripFinishFlowHeader",
    type: "div",
    macro: "header",
    bindRefreshTo: [{ inside: data.layout, to: "header" }]
  }/}
  <div id="finishWrapper" class="scrollStyleApp">
    <div id="wrapper" {on input { fn: "clearFieldError", scope: this }/}>{call content()/}</div>
  </div>
  {section {
    id: "tripFinishFlowFooter",
    type: "div",
    macro: "footer",
    bindRefreshTo: [{ inside: data.layout, to: "footer" }]
  }/}
{/macro}

{macro header()}
  {var layout = data.layout.header/}
  {var steps = data.flow.flowElements/}
  <div class="tripSteps">
    {foreach step inArray steps}
      {var number = step_index + 1/}
      {var isLater = !layout.flowNumber || number > layout.flowNumber/}
      <div class="tripBreadCrums ${isLater && layout.tabCount > 1 ? "disableBreadCrums" : "normalBreadCrums"}" role="img"
        aria-label="${finislLabel.flowNavigation[step.elementName]|escapeforhtml}" {if number == layout.flowNumber}aria-current="step"{/if}>
        {if layout.tabCount > 1}
          {if layout.flowNumber && number < layout.flowNumber}
            {call svgResources.ico_ticked_circle_trip_finish("normal")/}
          {else/}
            {call svgResources.ico_number_circle_trip_finish("normal", String(number))/}
          {/if}
        {/if}
        <span>{call stepIcon(step.elementName)/}</span>
        {if number < steps.length}<span>{call svgResources.ico_right_arrow_trip_finish("normal")/}</span>{/if}
      </div>
    {/foreach}
  </div>
{/macro}

{macro stepIcon(name)}
  {if name == "air"}
    {call svgResources.ico_air_trip_finish("normal")/}
  {elseif name == "rail"/}
    {call svgResources.ico_rail_trip_finish("normal")/}
  {elseif name == "hotel"/}
    {call svgResources.ico_hotel_trip_finish("normal")/}
  {else/}
    {call svgResources.ico_others_trip_finish("normal")/}
  {/if}
{/macro}

{macro footer()}
  {var layout = data.layout.footer/}
  <div class="footerLayout">
    <div id="leftArrow" style="display: ${layout.leftArrowDisplayState|escapeforhtml}" role="none" {call common.chooseTouchAction("goToPreviousFlowStep", this)/}>
      <button type="button" class="${layout.leftArrowState|escapeforhtml}">{call svgResources.confirmArrow_left("normal")/}${layout.leftArrowLabelText|escapeforhtml}</button>
    </div>
    <div id="confirmButton" style="display: ${layout.confirmDisplayState|escapeforhtml}" role="none" {call common.chooseTouchAction("clickCheckout", this)/}>
      <button type="button" class="${layout.confirmState|escapeforhtml}">{call svgResources.ico_check("normal")/}${finislLabel.confirm|escapeforhtml}</button>
    </div>
    <div id="rightArrow" style="display: ${layout.rightArrowDisplayState|escapeforhtml}" role="none" {call common.chooseTouchAction("goToNextFlowStep", this)/}>
      <button type="button" class="${layout.rightArrowState|escapeforhtml}">${layout.rightArrowLabelText|escapeforhtml}{call svgResources.confirmArrow_right("normal")/}</button>
    </div>
  </div>
{/macro}

{macro content()}
  <div id="airPage" style="display: none">{if data.flow.airPage}{call airPage()/}{/if}</div>
  <div id="railPage" style="display: none">{if data.flow.railPage}{call railPage()/}{/if}</div>
  <div id="hotelPage" style="display: none">{if data.flow.hotelPage}{call hotelPage()/}{/if}</div>
  <div id="othersPage" style="display: none">{if data.flow.othersPage}{call othersPage()/}{/if}</div>
{/macro}

{macro airPage()}
  {var headers = finislLabel.Headers/}
  {if hasPassCard()}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.TravelPassCard",
      data: createPassCardData()
    }/}
  {/if}
  {if hasAirPayment()}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.MOPCard",
      data: createCardData("air", getHeaderName())
    }/}
  {/if}
  {if hasWebfarePayment()}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.WebfareMOPCard",
      data: createCardData("air", headers.MOPWebbooking)
    }/}
  {/if}
  {if hasAirDelivery()}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.MODCard",
      data: createCardData("air", headers.MOD)
    }/}
  {/if}
  {if hasFrequentFlyerProgramme()}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.FrequentFlyerCard",
      data: createCardData("rail", headers.FrequentFlyer)
    }/}
  {/if}
{/macro}

{macro railPage()}
  {var headers = finislLabel.Headers/}
  {if hasRailPayment()}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.MOPCard",
      data: createCardData("rail", headers.MOP)
    }/}
  {/if}
  {if !isEmpty(data.dataModel.rail_mod)}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.MODCard",
      data: createCardData("rail", headers.MOD)
    }/}
  {/if}
{/macro}

{macro hotelPage()}
  {@html:Template {
    classpath: "modules.kormex.templates.cards.tripfinish.HotelMOPCard",
    data: createHotelCardData()
  }/}
{/macro}

{macro othersPage()}
  {var model = data.dataModel/}
  {@html:Template {
    classpath: "modules.kormex.templates.cards.tripfinish.TripNameCard",
    data: createTripNameCardData()
  }/}
  {if hasSecurityData()}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.TSACard",
      data: createCardData("others", moduleRes.res.tsa.label.bookInfo)
    }/}
  {/if}
  {if !isEmpty(model.travel_approver)}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.ApprovalCard",
      data: createCardData("others", finislLabel.Headers.approver)
    }/}
  {/if}
  {if !isEmpty(model.customList)}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.CustomFieldsCard",
      data: createCustomFieldsCardData("CF")
    }/}
  {/if}
  {if !isEmpty(model.providerCustomList)}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.CustomFieldsCard",
      data: createCustomFieldsCardData("providerCF")
    }/}
  {/if}
  {if hasLuggage()}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.LuggageCard",
      data: createCardData("others", finislLabel.webfareOptions)
    }/}
  {elseif hasWebfareOptions()/}
    {@html:Template {
      classpath: "modules.kormex.templates.cards.tripfinish.WebfareCard",
      data: createCardData("others", finislLabel.webfareOptions)
    }/}
  {/if}
{/macro}

{/Template}
