{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.TripNameCard",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.FieldRowsStyle"]
}}

{macro main()}
  {var labels = moduleRes.res.tripFinish.label/}
  <form id="tripReasonCard" class="cardWithoutTitle" onsubmit="return false">
    <div class="OnerowInput fieldRow">
      <div>
        {if data.tripNameReadOnly}
          {call text(labels.tripName, data.tripName)/}
        {else/}
          <label for="tripName">${labels.tripName|escapeforhtml}</label>
          <input id="tripName" name="tripName" type="text" value="${data.tripName|escapeforhtml}" autocomplete="off">
        {/if}
      </div>
    </div>
    {if data.tripReason}
      <div class="OnerowInput fieldRow"><div>{call text(labels.tripReason, data.tripReason)/}</div></div>
    {/if}
    {if data.isTripReasonDescriptionEnabled || data.isTripReasonDescriptionMandatory}
      <div class="OnerowInput fieldRow">
        <div>
          <label for="tripReasonDescription">${labels.tripReasonWithDescription|escapeforhtml}{if data.isTripReasonDescriptionMandatory}*{/if}</label>
          <textarea id="tripReasonDescription" name="tripReasonDescription" rows="1" maxlength="25"
            {if data.isTripReasonDescriptionMandatory}validators="req" errornumbers="350004"{/if}>${data.tripReasonDescription|escapeforhtml}</textarea>
        </div>
      </div>
    {/if}
  </form>
{/macro}

{macro text(name, value)}
  <span class="fieldName">${name|escapeforhtml}</span>
  <span class="fieldText">${value|escapeforhtml}</span>
{/macro}

{/Template}
