{Template {
  $classpath: "modules.core.ui.card.BaseSegmentDetailsCard",
  $extends: "modules.core.ui.card.BaseSegmentCard",
  $hasScript: true
}}

{macro extraContent()}
  <div class="extraContent">
    {if data.gate}
      <hr>
      <div {if data.gate.isChanged}style="color: #d29f13"{/if}>${data.gate.string|escapeforhtml} : ${data.gate.depvalue|escapeforhtml}</div>
    {/if}
    ${data.extraContent|default:""}
    {foreach link inArray data.links || []}
      <div class="detailsLink" role="link" {call common.chooseTouchAction("openLink", this, link.address)/}>${link.text|escapeforhtml}</div>
    {/foreach}
    {var checkin = getCheckinData()/}
    {if checkin}
      <button type="button" class="sumPurchaseCondition" style="width: 90%" {call common.chooseTouchAction("onCheckInUrl", this, checkin)/}>
        ${moduleRes.res.Checkin.label.PageTitle|escapeforhtml}
      </button>
    {/if}
  </div>
{/macro}

{/Template}
