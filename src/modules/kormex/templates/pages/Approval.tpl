{Template {
  $classpath: "modules.kormex.templates.pages.Approval",
  $extends: "modules.kormex.templates.pages.Pnr",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ApprovalStyle", "modules.kormex.templates.css.IScrollStyle"],
  $templates: ["modules.core.ui.card.BaseSegmentCard"],
  $macrolibs: { fareMarks: "modules.kormex.templates.lib.FareMarks" }
}}

{var labels = moduleRes.res.approval.label/}

{macro main(pageId)}
  <div id="${pageId|escapeforhtml}-body" class="body">
    <div id="msgContainer">{call tripHeader()/}</div>
    <div id="loginWrapper" class="scrollStyleApp">
      <div id="wrapper">
        {call elements()/}
        <div class="emptyPadding"></div>
      </div>
    </div>
    {if !hasUserDecided()}{call footer()/}{/if}
  </div>
  <div id="overlay" class="popupMask" style="display: none"></div>
  {call question()/}
  {call result()/}
{/macro}

{macro tripHeader()}
  <div class="messageContainer tripHeader">
    <div class="tripLine">
      <div class="traveller">${pnr.travellers?.[1]?.fullName|default:""|escapeforhtml}</div>
      <div class="highlight">${pnr.recLoc|escapeforhtml}</div>
    </div>
    <div class="tripLine alignApprovalAmount">
      {if getSubscriberInfo()}<div class="AfSub" role="img" aria-label="${label.subscriber|escapeforhtml}">{call svgResources.ico_subscriber_new("small")/}</div>{/if}
      {call fareMarks.policy(!pnr.tripOutOfPolicy, moduleRes.res.access.label)/}
      {var price = formatFirstPrice([pnr.totalPrice])/}
      {if price}<div class="highlight">${price|escapeforhtml}</div>{/if}
    </div>
    {if siteParams.SITE_DISP_TRIP_PLAN_RULES === true && pnr.travelerData}
      <button type="button" class="largeWidth" {call common.chooseTouchAction("onApprovalSummaryClick", this)/}>${labels.summary|escapeforhtml}</button>
    {/if}
  </div>
{/macro}

{macro footer()}
  <div class="footerSection">
    <select id="approveSelection_ID" name="action" aria-label="${labels.trip|escapeforhtml}" {on change { fn: "onApproverSelectionClick", scope: this }/}>
      <option value="selectOption" selected disabled>${labels.select|escapeforhtml}</option>
      {foreach option inArray data.approverActionOptions}
        <option value="${option.code|escapeforhtml}">${option.labelToDisplay|escapeforhtml}</option>
      {/foreach}
    </select>
    {section {
      id: "approversID",
      type: "div",
      macro: "reassignApproval",
      bindRefreshTo: [{ inside: data, to: "approvalAction", recursive: false }]
    }/}
    {section {
      id: "multiApproverID",
      type: "div",
      macro: "multiLevelApproval",
      bindRefreshTo: [{ inside: data, to: "approvalAction", recursive: false }]
    }/}
    <div class="travelDetailscols2">
      <div class="colWidth">
        <textarea id="textArea_ID" name="approverTxtRemark" aria-label="${labels.comments|escapeforhtml}" placeholder="${labels.comments|escapeforhtml}"></textarea>
      </div>
      {section {
        id: "confirm_ID",
        type: "div",
        macro: "showConfirm",
        bindRefreshTo: [{ inside: data, to: "showButton", recursive: false }]
      }/}
    </div>
  </div>
{/macro}

{macro reassignApproval()}
  {if data.approvalAction == "ACTION_REASSIGN"}{call people("approver_ID", "approver_ID")/}{/if}
{/macro}

{macro multiLevelApproval()}
  {if isForwardingApproval(data.approvalAction)}{call people("multiApprover_ID", "multiApproverAction")/}{/if}
{/macro}

{macro people(selectId, name)}
  {var persons = getPossibleRecipients()/}
  {if persons.length > 0}
    <select id="${selectId|escapeforhtml}" name="${name|escapeforhtml}" aria-label="${labels.selectApprover|escapeforhtml}" {on change { fn: "enableClick", scope: this, args: selectId }/}>
      {if siteParams.SITE_SELECT_APPROVER === true}<option value="selectOption1" selected disabled>${labels.selectApprover|escapeforhtml}</option>{/if}
      {foreach person inArray persons}
        <option value="${person.userId|escapeforhtml}">${person.firstName|escapeforhtml} ${person.lastName|escapeforhtml}</option>
      {/foreach}
    </select>
  {/if}
{/macro}

{macro showConfirm()}
  <button id="buttonID" type="button" {if !data.showButton}class="buttonDisable" disabled{/if} {call common.chooseTouchAction("onApprovalClick", this)/}>
    {call svgResources.ico_check("small")/}${labels.confirm|escapeforhtml}
  </button>
{/macro}

{macro question()}
  <div id="validation" class="modal modalLayout" role="alertdialog" aria-modal="true" aria-labelledby="actionMsg" style="display: none">
    <div class="popup">
      <div id="actionMsg" class="header"></div>
      <div class="answers">
        <button id="noConfirmId" type="button" class="buttonCancel" data-dismiss {call common.chooseTouchAction("onDecisionCancelled", this)/}>
          {call svgResources.ico_x("xsmall")/}${labels.No|escapeforhtml}
        </button>
        <button id="confirmId" type="button" {call common.chooseTouchAction("onDecisionConfirmed", this)/}>
          {call svgResources.ico_check("small")/}${labels.yes|escapeforhtml}
        </button>
      </div>
    </div>
  </div>
{/macro}

{macro result()}
  <div id="confirmed" class="modal modalLayout" role="alertdialog" aria-modal="true" aria-labelledby="statusMsg" style="display: none">
    <div class="popup">
      <div id="statusMsg" class="header">${labels.Approved|escapeforhtml}</div>
      <div class="answers">
        <button type="button" {call common.chooseTouchAction("onApproverPendingListClick", this)/}>
          {call svgResources.ico_check("small")/}${labels.ok|escapeforhtml}
        </button>
      </div>
    </div>
  </div>
{/macro}

{/Template}
