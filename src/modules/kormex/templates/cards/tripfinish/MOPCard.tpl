{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.MOPCard",
  $extends: "modules.kormex.templates.cards.tripfinish.PaymentCard",
  $hasScript: true
}}

{macro cardContent()}
  {var tripType = data.dataModel.tripType/}
  {if data.type == "rail"}
    {section {
      id: "railMOPSection",
      type: "div",
      macro: "railMOP",
      bindRefreshTo: [{ inside: data.checkOutData, to: "railMOP", recursive: false }]
    }/}
  {elseif data.type == "air" && tripType.isAir/}
    {section {
      id: "airMOPSection",
      type: "div",
      macro: "airMOP",
      bindRefreshTo: [{ inside: data.checkOutData, to: "airMOP", recursive: false }]
    }/}
  {elseif data.type == "air" && tripType.isLowCost/}
    {call webfareSection()/}
  {/if}
{/macro}

{macro airMOP()}
  <form id="mopCardForAir" onsubmit="return false">{call fieldRows.row(createAirPaymentRow(), this)/}</form>
  {if data.checkOutData.airMOP == "AIR_1"}
    <form id="airFormCCAndBillingAddr" onsubmit="return false">
      {call otherCCForm_CC("air")/}
      {call otherCCForm_billingAddress("air")/}
    </form>
  {/if}
{/macro}

{macro railMOP()}
  <form id="railMOPForm" onsubmit="return false">{call fieldRows.row(createRailPaymentRow(), this)/}</form>
{/macro}

{/Template}
