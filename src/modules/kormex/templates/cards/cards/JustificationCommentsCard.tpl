{Template {
  $classpath: "modules.kormex.templates.cards.cards.JustificationCommentsCard",
  $hasScript: true
}}

{macro main()}
  {var labels = moduleRes.res.justification.label/}
  {var isNeeded = needsComment()/}
  {var isLong = data.currentTab == "AIR" || data.currentTab == "MIXED"/}
  <dl>
    <dt><div class="title expandableCardTitle">${labels.Comments|escapeforhtml}{if isNeeded}*{/if}</div></dt>
    <dd>
      <div class="OnerowInput">
        <div>
          <textarea id="comments" cols="7" rows="5" maxlength="${isLong ? 256 : 120|escapeforhtml}" aria-label="${labels.Comments|escapeforhtml}"
            placeholder="${labels.AddComments|escapeforhtml}&nbsp;${isLong ? labels.maxAirCharacters : labels.maxCharacters|escapeforhtml}"
            {if isNeeded}validators="req" errornumbers="350004"{/if}
            {on input { fn: "changeComments", scope: this }/} {on focus { fn: "focusCalled", scope: this }/} {on blur { fn: "focusCalled", scope: this }/}></textarea>
        </div>
      </div>
    </dd>
  </dl>
{/macro}

{/Template}
