/* The page for finding a value for one of the company's custom fields. */
{Template {
  $classpath: "modules.kormex.templates.pages.tripfinish.CustomFieldsInput",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.FieldRowsStyle", "modules.kormex.templates.css.TripFinishStyle"]
}}

{var cfLabel = moduleRes.res.customField.label/}

{macro main()}
  <div class="OnerowInput fieldRow">
    <div>
      <input id="customFieldText" type="text" value="" placeholder="${cfLabel.TypeHere|escapeforhtml}"
        aria-label="${moduleCtrl.getCFName()|empty:cfLabel.PageTitle|escapeforhtml}"
        autocomplete="off" autocorrect="off" autocapitalize="off" spellcheck="false" enterkeyhint="search"
        {on input { fn: "onCFKeyUp", scope: this }/}>
    </div>
  </div>
  {section {
    id: "totalSearchResults",
    type: "div",
    macro: "totalSearchResults",
    cssClass: "foundValues",
    bindRefreshTo: [{ inside: data, to: "customFields", recursive: false }]
  }/}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {section {
        id: "autoCompleteView",
        type: "div",
        macro: "autoCompleteMacro",
        bindRefreshTo: [{ inside: data, to: "customFields", recursive: false }]
      }/}
    </div>
  </div>
{/macro}

{macro totalSearchResults()}
  <span data-announce>${formatResultCount(data.customFields, moduleRes.res)|escapeforhtml}</span>
{/macro}

{macro autoCompleteMacro()}
  {foreach value inArray (data.customFields || []).filter(Boolean)}
    <div class="OnerowInput customFieldValue" {call common.chooseTouchAction("onCFSelected", this, value)/}><span>${value.code|escapeforhtml}</span></div>
  {/foreach}
{/macro}

{/Template}
