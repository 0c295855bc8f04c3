/* The search for the project that the trip is charged to. */
{Template {
  $classpath: "modules.kormex.templates.pages.EngagementInput",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.FieldRowsStyle", "modules.kormex.templates.css.EngagementCodeStyle"]
}}

{var label = moduleRes.res.engagement.label/}
{var labelForEngagementCode = moduleRes.res.engagementCode.label/}

{macro main()}
  <div class="OnerowInput fieldRow">
    <div>
      <input id="engagementText" type="text" value="" placeholder="${labelForEngagementCode.eCodeLabel|escapeforhtml}" aria-label="${labelForEngagementCode.eCodeLabel|escapeforhtml}"
        autocomplete="off" autocorrect="off" autocapitalize="off" spellcheck="false" enterkeyhint="search"
        {on input { fn: "onEngagementKeyUp", scope: this }/}>
    </div>
  </div>
  <div class="foundCodes" aria-live="polite">
    {section {
      id: "totalSearchResults",
      type: "div",
      macro: "totalSearchResults",
      bindRefreshTo: [{ inside: data, to: "engagementCodes", recursive: false }]
    }/}
  </div>
  <div id="iScrollWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {section {
        id: "autoCompleteView",
        type: "div",
        macro: "autoCompleteMacro",
        bindRefreshTo: [{ inside: data, to: "engagementCodes", recursive: false }]
      }/}
    </div>
  </div>
{/macro}

{macro totalSearchResults()}${formatResultCount()|escapeforhtml}{/macro}

{macro autoCompleteMacro()}
  {if data.engagementCodes}
    {foreach code inArray data.engagementCodes.filter(Boolean)}
      <div class="OnerowInput codeRow" {call common.chooseTouchAction("onEngagementEntrySelected", this, code)/}>
        <div class="location locationSearch">${code.label|escapeforhtml}</div>
        <div class="city citySearch">${code.description|escapeforhtml}</div>
      </div>
    {/foreach}
  {elseif data.engagementCodes === null/}
    ${label.noSearchResult|escapeforhtml}
  {/if}
{/macro}

{/Template}
