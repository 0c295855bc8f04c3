/* The page for selecting the project that the trip is charged to. */
{Template {
  $classpath: "modules.kormex.templates.pages.EngagementCode",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.EngagementCodeStyle"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{var label = moduleRes.res.engagementCode.label/}
{var labelForContinue = moduleRes.res.justification.label/}

{macro main()}
  <div id="iScrollWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {call eCode()/}
      {if needsActivityCode()}
        {section {
          id: "aCode",
          type: "div",
          macro: "aCode",
          bindRefreshTo: [{ inside: data, to: "selectedActCode", recursive: false }]
        }/}
      {/if}
    </div>
  </div>
  {call footer()/}
  {section {
    id: "optionals",
    type: "div",
    macro: "optionals",
    bindRefreshTo: [{ inside: data, to: "activityCodesShow" }]
  }/}
{/macro}

{macro eCode()}
  <dl>
    <dt><div class="title expandableCardTitle">${label.eCodeLabel|escapeforhtml}</div></dt>
    <dd>
      <div id="projectCode" class="OnerowInput codeRow" {call common.chooseTouchAction("onSearchTypeClick", this)/}>{call code(moduleCtrl.getEngagementCode())/}</div>
    </dd>
  </dl>
{/macro}

{macro aCode()}
  <dl>
    <dt><div class="title expandableCardTitle">${label.eActivityLabel|escapeforhtml}</div></dt>
    <dd>
      {if isActivityListEmpty()}
        <div class="foundCodes" role="status">${label.noActivities|escapeforhtml}</div>
      {else/}
        <div id="activityCode" class="OnerowInput codeRow" {call common.chooseTouchAction("showActivity", this)/}>{call code(moduleCtrl.getSelectedActivityCode())/}</div>
      {/if}
    </dd>
  </dl>
{/macro}

{macro code(chosen)}
  {if chosen}
    <div class="location locationSearch">${chosen.label|escapeforhtml}</div>
    <div class="city citySearch">${chosen.description|escapeforhtml}</div>
  {else/}
    <div class="placeHolder">${labelForContinue.select|escapeforhtml}</div>
  {/if}
{/macro}

{macro footer()}
  <div class="footerLayout">
    <button type="button" id="engagementConfirmButton" class="buttonStyle largeWidth {if !areRequiredCodesSelected()}disabled{/if}" {if !areRequiredCodesSelected()}disabled{/if} {call common.chooseTouchAction("engagementCodesFlow", this)/}>
      {call svgResources.ico_check("normal")/}${labelForContinue.Continue|escapeforhtml}
    </button>
  </div>
{/macro}

{macro optionals()}
  {if data.activityCodesShow}
    <div id="mask" class="popupMask" data-dismiss {call common.chooseTouchAction("closeActivityCodesPopup", this)/}></div>
    <div id="popup" class="modal modalLayout activityCodes" aria-label="${label.eActivityLabel|escapeforhtml}">
      <div class="popup"><div class="header">${labelForContinue.select|escapeforhtml}</div></div>
      <div id="iscrollwrap">
        {foreach activity inArray moduleCtrl.getActivityCodes() || []}
          <div class="OnerowInput codeRow" {call common.chooseTouchAction("setActivity", this, [activity])/}>{call code(activity)/}</div>
        {/foreach}
      </div>
    </div>
  {/if}
{/macro}

{/Template}
