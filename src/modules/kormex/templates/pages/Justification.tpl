{Template {
  $classpath: "modules.kormex.templates.pages.Justification",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $macrolibs: { svgResources: "modules.kormex.templates.lib.SvgResources" },
  $templates: [
    "modules.kormex.templates.cards.cards.JustificationReasonCard",
    "modules.kormex.templates.cards.cards.JustificationCommentsCard"
  ]
}}

{macro main(pageId)}
  {var warning = fetchWarningText()/}
  <div id="iScrollWrapper" class="scrollStyleApp">
    <div id="wrapper">
      {if warning}<div class="messageContainer warningText">${warning|escapeforhtml}</div>{/if}
      <form id="justificationForm" {on submit { fn: "onJustificationFormSubmit", scope: this }/}>
        {@html:Template { classpath: "modules.kormex.templates.cards.cards.JustificationReasonCard", data: data }/}
        {@html:Template { classpath: "modules.kormex.templates.cards.cards.JustificationCommentsCard", data: data }/}
      </form>
    </div>
  </div>
  {call footer()/}
{/macro}

{macro footer()}
  <div class="footerLayout">
    <button type="button" class="buttonStyle largeWidth" {call common.chooseTouchAction("onJustificationFormSubmit", this)/}>
      {call svgResources.ico_check("normal")/}${moduleRes.res.justification.label.Continue|escapeforhtml}
    </button>
  </div>
{/macro}

{/Template}
