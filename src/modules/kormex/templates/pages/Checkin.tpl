{Template {
  $classpath: "modules.kormex.templates.pages.Checkin",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.CheckinStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    helpButton: "modules.kormex.templates.lib.HelpButton",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var labels = moduleRes.res.Checkin.label/}

{macro main(pageId)}
  <div id="loginWrapper" class="scrollStyleApp">
    <div>
      <div class="checkinHelp">
        {call helpButton.button(this, "hidePhoneFormattingInfo", "infButton")/}
        <div id="infButton" style="display: none">${labels.CheckinMessage|escapeforhtml}</div>
      </div>
      {section {
        id: "checkinPanel",
        type: "div",
        macro: "checkinPanel",
        bindRefreshTo: [{ inside: data, to: "refreshCheckinPanel", recursive: false }]
      }/}
      <div class="checkinSite">
        <div id="checkinNotice" style="display: none">${labels.SecurityNotice|escapeforhtml}</div>
        <div id="checkinLoading">
          <div class="rotate-animation">{call svgResources.loading("large")/}</div>
          ${moduleRes.res.application.label.Loading|escapeforhtml}
        </div>
        /* The sandbox gives the airline's page the usual permissions, but prevents it from replacing the application. */
        <iframe id="checkinFrame" title="${labels.PageTitle|escapeforhtml}"
          sandbox="allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-popups allow-popups-to-escape-sandbox allow-storage-access-by-user-activation"></iframe>
      </div>
      <div class="emptyPadding"></div>
    </div>
  </div>
{/macro}

{macro checkinPanel()}
  <div class="cols2 checkinCols2">
    {foreach field inArray data.displayElements}
      <div>
        <input type="text" readonly value="${field.value|escapeforhtml}" aria-label="${field.name|escapeforhtml}"
          class="checkinHeader ${field.isSelected ? "selected" : ""}" {call common.chooseTouchAction("changeStatus", this, field_index)/}>
      </div>
    {/foreach}
  </div>
  <div class="webLink" role="link" {call common.chooseTouchAction("tryAgain", this)/}>${labels.WebLink|escapeforhtml}</div>
{/macro}

{/Template}
