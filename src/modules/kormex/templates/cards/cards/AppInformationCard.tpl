{Template {
  $classpath: "modules.kormex.templates.cards.cards.AppInformationCard",
  $extends: "modules.kormex.templates.cards.CardLayout",
  $hasScript: true,
  $css: [
    "modules.kormex.templates.css.cards.CardLayoutStyle",
    "modules.kormex.templates.css.cards.cards.AppInformationCardStyle"
  ],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.settings.label/}

{macro headerContent()}
  <div class="title">${label.AppInfo|escapeforhtml}</div>
{/macro}

{macro cardContent()}{call appInfoMacro()/}{/macro}

{macro appInfoMacro()}
  {var sessionId = moduleCtrl.getSessionId()/}
  <div class="wrapper appInfo">
    {foreach line inArray getDeviceInfoLines()}<p>${line|escapeforhtml}</p>{/foreach}
    {if sessionId}
      <p>
        ${label.JsessionId|escapeforhtml}:
        <textarea class="jSessionIdTextArea" rows="1" aria-label="${label.JsessionId|escapeforhtml}" readonly>${sessionId|escapeforhtml}</textarea>
      </p>
    {elseif !JSONData.isApp/}
      <p>No information available</p>
    {/if}
  </div>
{/macro}

{/Template}
