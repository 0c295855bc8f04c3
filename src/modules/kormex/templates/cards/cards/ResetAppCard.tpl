{Template {
  $classpath: "modules.kormex.templates.cards.cards.ResetAppCard",
  $extends: "modules.kormex.templates.cards.CardLayout",
  $hasScript: true,
  $css: [
    "modules.kormex.templates.css.cards.CardLayoutStyle",
    "modules.kormex.templates.css.cards.cards.ResetAppCardStyle"
  ],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.settings.label/}

{macro cardContent()}
  {section { id: "resetAppSection", type: "div", macro: "resetAppMacro" }/}
{/macro}

{macro resetAppMacro()}
  {var isEmbedded = kormex.appCtrl.getIsOutlookContext()/}
  <div class="wrapper">
    <p class="resetAppText">${isEmbedded ? label.ResetTipOutlook : label.ResetTip|escapeforhtml}</p>
    <button type="button" class="btnReset clearfix positiveElement" {call common.chooseTouchAction("onResetClick", this)/}>
      ${isEmbedded ? label.ResetOutlook : label.Reset|escapeforhtml}
    </button>
  </div>
{/macro}

{/Template}
