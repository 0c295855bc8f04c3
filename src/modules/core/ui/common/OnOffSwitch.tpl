{Template {
  $classpath: "modules.core.ui.common.OnOffSwitch",
  $hasScript: true,
  $css: ["modules.core.ui.common.OnOffSwitchStyle"],
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  <div id="${$getId("switch")}" class="onoffswitch ${data.isOn ? "isOn" : ""}" aria-label="${data.label|escapeforhtml}" {call common.chooseTouchAction("flip", this)/}>
    <label class="onoffswitch-label" aria-hidden="true">
      <div class="onoffswitch-inner">
        <div class="onoffswitch-active" {if data.color}style="background: ${data.color|escapeforhtml}"{/if}></div>
        <div class="onoffswitch-inactive"></div>
      </div>
      <div class="onoffswitch-switch"></div>
    </label>
  </div>
{/macro}

{/Template}
