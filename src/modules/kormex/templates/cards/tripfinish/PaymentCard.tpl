{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.PaymentCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.FieldRowsStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fieldRows: "modules.kormex.templates.lib.FieldRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro webfareSection()}
  {section {
    id: "webfareMOPSection",
    type: "div",
    macro: "webfareMOP",
    bindRefreshTo: [{ inside: data.checkOutData, to: "webfareMOP", recursive: false }]
  }/}
{/macro}

{macro webfareMOP()}
  {call fieldRows.row(createWebfarePaymentRow(), this)/}
  {if needsSecurityCode()}
    <form id="formCCSecurityCode" onsubmit="return false">{call fieldRows.row(createStoredCardSecurityCodeRow(), this)/}</form>
  {elseif data.checkOutData.webfareMOP == "LCC_1"/}
    <form id="webfareFormCCAndBillingAddr" onsubmit="return false">
      {call otherCCForm_CC("webfare")/}
      {call otherCCForm_billingAddress("webfare")/}
    </form>
  {/if}
{/macro}

{macro otherCCForm_CC(mopType)}
  <div id="${getCardForm(mopType).cardBlock|escapeforhtml}">
    {call fieldRows.rows(createCardRows(mopType), this)/}
  </div>
{/macro}

{macro otherCCForm_billingAddress(mopType)}
  <div id="${getCardForm(mopType).billingBlock|escapeforhtml}" {if !isOtherAddressSelected(mopType)}style="display: none"{/if}>
    {call fieldRows.rows(createBillingAddressRows(mopType), this)/}
  </div>
{/macro}

{/Template}
