{Template {
  $classpath: "modules.kormex.templates.cards.tripfinish.CustomFieldsCard",
  $extends: "modules.kormex.templates.cards.ExpendableCardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.ExpendableCardLayoutStyle", "modules.kormex.templates.css.FieldRowsStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    fieldRows: "modules.kormex.templates.lib.FieldRows",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro cardContent()}
  <form id="${data.cfType == "CF" ? "formCustomFields" : "formProviderCustomFields"|escapeforhtml}" onsubmit="return false">
    {foreach field inArray getCustomFields()}
      {var name = (field.label || "") + (field.mandatory ? "*" : "")/}
      {if isDropDown(field)}
        {call fieldRows.row(createDropDownRow(field, name), this)/}
      {else/}
        <div class="OnerowInput fieldRow">
          <div>
            <label for="${getElementId(field)|escapeforhtml}">${name|escapeforhtml}</label>
            {call control(field)/}
          </div>
        </div>
      {/if}
    {/foreach}
  </form>
{/macro}

/* A field that can't be changed has no name or is disabled, so that it isn't sent. */
{macro control(field)}
  {if field.type == "LIST" && field.readOnly && field.description}
    <span class="fieldText">${field.description|escapeforhtml}</span>
  {elseif field.type == "PASSWORD"/}
    <input type="password" {call attributes(field)/} {if field.readOnly}disabled{/if} {on input { fn: "oncfClickSaveValues", scope: this, args: field }/}>
  {elseif field.readOnly && ["FREE_TEXT", "PATTERN", "LIST"].includes(field.type)/}
    <input type="text" value="${getCustomFieldValue(data.cfType, field.id, field.value)|escapeforhtml}" aria-label="${field.label|escapeforhtml}" readonly>
  {elseif field.type == "LIST"/}
    <input type="text" {call attributes(field)/} placeholder="${moduleRes.res.customField.label.TapHere|escapeforhtml}" readonly role="button"
      {call common.chooseTouchAction("oncfClick", this, field)/}>
  {elseif field.type == "FREE_TEXT" || field.type == "PATTERN"/}
    <input type="text" {call attributes(field)/} {on input { fn: "oncfClickSaveValues", scope: this, args: field }/}>
  {/if}
{/macro}

{macro attributes(field)}
  id="${getElementId(field)|escapeforhtml}" name="${field.id|escapeforhtml}" value="${getCurrentValue(field)|escapeforhtml}"
  maxlength="100" autocomplete="off" {if field.mandatory && !field.readOnly}validators="req" errornumbers="350004"{/if}
{/macro}

{/Template}
