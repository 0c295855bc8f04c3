{Template {
  $classpath: "modules.kormex.templates.layouts.MessageContainer",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.MessageContainerStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    popUpFrame: "modules.kormex.templates.lib.PopUpFrame",
    svgResources: "modules.kormex.templates.lib.FrameIcons"
  }
}}

{macro main()}
  {call dialog("errorFilterDialog", "errorContent", "errorDialogOpen")/}
  {call dialog("popupYesNoQuestion", "popupYesNoQuestionMacro", "popupYesNoQuestionOpen")/}
  {call dialog("popUpView", "popUpView", "popUpView")/}
  {call dialog("fareFamilyContentView", "fareFamilyContentView", "fareFamilyContentView")/}
  {call dialog("catalogServicesView", "catalogServicesView", "catalogServicesView")/}
{/macro}

/* The section of a dialog. It is refreshed when the flag that opens or closes the dialog changes. */
{macro dialog(id, macro, flag)}
  {section {
    id: id,
    type: "div",
    macro: macro,
    attributes: { style: "position:static" },
    bindRefreshTo: [{ inside: data, to: flag, recursive: false }]
  }/}
{/macro}

{macro errorContent()}
  {if data.errorDialogOpen}
    {var messages = classifyMessages(data.messages)/}
    {var isFollowed = !!(messages.warningMessages || messages.infoMessages)/}
    {var colors = moduleCtrl.getCurrentSkinProperties()/}
    <div class="errorMacro">
      <div class="filter dialog errorDialog" role="alertdialog" aria-modal="true" aria-labelledby="errorText warningText infoText">
        <div class="background"></div>
        <div class="dialogContent">
          {if messages.errorMessages}
            <div class="popup svgOnErr ${isFollowed ? "errUnder" : ""}">
              {call svgResources.ico_error_message("normal", colors.errorIconColor)/}
              {call messageText("errorText", messages.errorMessages)/}
            </div>
          {/if}
          {if messages.warningMessages}
            <div class="popup svgOnErr ${messages.infoMessages ? "warnUnder" : ""}">
              {call svgResources.ico_warning_message("normal", colors.warningIconColor)/}
              {call messageText("warningText", messages.warningMessages)/}
            </div>
          {/if}
          {if messages.infoMessages}
            <div class="popup svgOnErr">
              {call svgResources.ico_info_message("normal", colors.infoIconColor)/}
              {call messageText("infoText", messages.infoMessages)/}
            </div>
          {/if}
          <div class="closeError positiveElement" data-dismiss {call common.chooseTouchAction("onErrorCloseClick", this)/}>
            ${getCloseButtonLabel()|escapeforhtml}
          </div>
        </div>
      </div>
    </div>
  {/if}
{/macro}

{macro messageText(id, text)}
  <div id="${id|escapeforhtml}" class="contentMargin errDiv messageFormat" dir="auto">{call common.lines(text)/}</div>
{/macro}

{macro popupYesNoQuestionMacro()}
  {if data.popupYesNoQuestionOpen}
    {var labels = getQuestionButtons()/}
    <div class="popupYesNoQuestionContainer" role="alertdialog" aria-modal="true" aria-labelledby="questionText">
      <div class="popupYesNoQuestionBackground"></div>
      <div class="popupYesNoQuestionDialog">
        <div id="questionText" class="popupYesNoQuestionMessage" dir="auto" tabindex="0">{call common.lines(data.message)/}</div>
        <div class="popupYesNoQuestionNoBtn negativeElement" {call common.chooseTouchAction(data.cbNo, data.cbScope)/}>
          {if labels.hasIcons}<div class="popupYesNoQuestionNoIco">{call svgResources.ico_x("small")/}</div>{/if}
          <div class="popupYesNoQuestionYesNoLabel">${labels.no|escapeforhtml}</div>
        </div>
        <div class="popupYesNoQuestionBtnSpacer"></div>
        <div class="popupYesNoQuestionYesBtn positiveElement" {call common.chooseTouchAction(data.cbYes, data.cbScope)/}>
          {if labels.hasIcons}<div class="popupYesNoQuestionYesIco">{call svgResources.ico_check("small")/}</div>{/if}
          <div class="popupYesNoQuestionYesNoLabel">${labels.yes|escapeforhtml}</div>
        </div>
      </div>
    </div>
  {/if}
{/macro}

{macro popUpView()}
  {if data.popUpView}
    <div id="overlay" class="popupMask" data-dismiss {call common.chooseTouchAction("closeFilterPopup", this)/}></div>
    <div id="validation">{@html:Template { classpath: getPopUpCardPath() }/}</div>
  {/if}
{/macro}

{macro fareFamilyContentView()}
  {if data.fareFamilyContentView}
    <div id="mask" class="popupMask"></div>
    <div id="fareFamilyPopup" class="modal modalLayout">
      {call popUpFrame.title(moduleRes.res.fareFamily.label.services)/}
      <div class="contentPop">
        {var families = data.fareFamilyContentsToBeDisplayed || []/}
        {foreach family inArray families}{call fareFamily(family)/}{/foreach}
        {if families.length == 0}<div>${moduleRes.res.settings.label.noInfAvailable|escapeforhtml}</div>{/if}
      </div>
      {call popUpFrame.closeBar("onFareFamilyCloseClick", this)/}
    </div>
  {/if}
{/macro}

{macro fareFamily(family)}
  {var flights = family.associatedSegments || []/}
  <div class="fareFamilyName">${family.fareFamilyCode|escapeforhtml}</div>
  {if flights.length > 0 && flights[0].fareFamilyName !== null}
    <div class="ffName">${flights[0].fareFamilyName|escapeforhtml}</div>
  {/if}
  {foreach flight inArray flights}
    <div class="fareFamilyFlightDetails">${flight.flightNumber|escapeforhtml} : ${flight.originCityName|escapeforhtml} / ${flight.destinationCityName|escapeforhtml}</div>
  {/foreach}
  {foreach category inArray fareFamilyCategories}
    {var services = family.fareFamilyCategorized[category]/}
    {if services.length > 0}
      <div class="fareFamilyCategory">${moduleRes.res.fareFamily.label[`category_${category}`]|escapeforhtml}</div>
      {foreach service inArray services}
        {call service(service.description, getCategorySub2(service.indicator, moduleRes.res.fareFamily.label))/}
      {/foreach}
    {/if}
  {/foreach}
{/macro}

/* A row with the name of a service on the left. Its price, or a note such as "included", is on the right. */
{macro service(name, price)}
  <div class="ffCategorySub2" style="display: flex; justify-content: space-between; gap: 1em">
    <div>${name|escapeforhtml}</div>
    <div style="text-align: right">${price|escapeforhtml}</div>
  </div>
{/macro}

{macro catalogServicesView()}
  {if data.catalogServicesView}
    <div id="mask" class="popupMask"></div>
    <div id="validation">
      <div id="popup" class="modal modalLayout">
        {call popUpFrame.title(moduleRes.res.additionalBaggage.label.bagDetails)/}
        <div class="contentPop">
          {foreach flight inArray data.baggageServicesToBeDisplayed}{call flightServices(flight)/}{/foreach}
        </div>
        {call popUpFrame.closeBar("onCatalogServicesCloseClick", this)/}
      </div>
    </div>
  {/if}
{/macro}

{macro flightServices(flight)}
  <div class="ancillaryGroup ancillaryTitle">${flight.heading|escapeforhtml}</div>
  <hr>
  {if flight.services && flight.services.length > 0}
    {foreach service inArray flight.services}{call service(service.baggageName, service.price)/}{/foreach}
  {else/}
    <div>${moduleRes.res.additionalBaggage.label.noBaggage|escapeforhtml}</div>
  {/if}
{/macro}

{/Template}
