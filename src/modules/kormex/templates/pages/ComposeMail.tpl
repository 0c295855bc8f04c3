{Template {
  $classpath: "modules.kormex.templates.pages.ComposeMail",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.PopUpStyle", "modules.kormex.templates.css.ComposeMailStyle"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" }
}}

{var labels = moduleRes.res.composeMail.label/}

{macro main(pageId)}
  <div id="loginWrapper" class="scrollStyleApp">
    <div>
      <div class="mailTitle" role="heading" aria-level="2">${labels.SendTripSummary|escapeforhtml}</div>
      <form id="fromField" {on submit { fn: "stop", scope: this }/}>{call field("kormex-from-userId", labels.From, getSenderAddress(), "email")/}</form>
      <form id="toField" {on submit { fn: "stop", scope: this }/}>{call field("kormex-to-userId", labels.To, "", "email")/}</form>
      {call field("kormex-cc-userId", labels.CC, "", "copy")/}
      {call field("subject", labels.Subject, labels.SubjectPlaceHolder + " " + findArrivalLocation(trip), "text")/}
      <div class="mailField">
        <textarea id="comments" rows="6" placeholder="${labels.Comments|escapeforhtml}" aria-label="${labels.Comments|escapeforhtml}"></textarea>
      </div>
      <div class="emptyPadding"></div>
    </div>
  </div>
  <div class="footerLayout">
    <button type="button" class="buttonStyle largeWidth" {call common.chooseTouchAction("sendEmailClicked", this)/}>
      {call svgResources.ico_check("small")/}${moduleRes.res.approval.label.send|escapeforhtml}
    </button>
  </div>
{/macro}

/* An input field of the form. A field of the kind "email" must contain exactly one email address. */
{macro field(fieldId, label, value, kind)}
  <div class="mailField">
    <div>
      <input id="${fieldId|escapeforhtml}" type="text" value="${value|escapeforhtml}" placeholder="${label|escapeforhtml}" aria-label="${label|escapeforhtml}"
        {if kind != "text"}inputmode="email" autocapitalize="off" spellcheck="false"{/if}
        {if kind == "email"}validators="req|email" errornumbers="350011"{/if}>
    </div>
  </div>
{/macro}

{/Template}
