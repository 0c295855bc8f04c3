{Template {
  $classpath: "modules.kormex.templates.cards.cards.JustificationReasonCard",
  $hasScript: true
}}

{var labels = moduleRes.res.justification.label/}

{macro main()}
  {var reasons = getJustificationReasons()/}
  {if reasons.length}{call choice(reasons)/}{/if}
{/macro}

{macro choice(reasons)}
  <dl>
    <dt><div class="title expandableCardTitle">${labels.selectText|escapeforhtml}*</div></dt>
    <dd>
      <div class="OnerowInput">
        <div>
          <select id="reason" aria-label="${labels.selectText|escapeforhtml}" validators="req" errornumbers="350004" {on change { fn: "changeReason", scope: this }/}>
            <option id="defReason" value="" selected disabled>${labels.SelectReason|escapeforhtml}</option>
            {foreach reason inArray reasons}
              <option value="${reason.code|escapeforhtml}">${reason.label|escapeforhtml}</option>
            {/foreach}
          </select>
        </div>
      </div>
    </dd>
  </dl>
{/macro}

{/Template}
