{Template {
  $classpath: "modules.kormex.templates.layouts.OfflineMessages",
  $hasScript: true,
  $css: ["modules.kormex.pageEngine.templates.MainLayoutStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.FrameIcons"
  }
}}

{macro main()}
  {if isOffline()}
    <div class="overlayDisplay">
      {section {
        id: "offlinemsg",
        type: "div",
        macro: "offlinemsgContainer",
        bindRefreshTo: [{ inside: data, to: "hidemsg", recursive: false }]
      }/}
    </div>
  {/if}
{/macro}

{macro offlinemsgContainer()}
  {var isLogin = moduleCtrl.getCurrentLayout() == kormex.appCtrl.loginPage/}
  {var texts = moduleRes.res.application.label/}
  <div class="overlayBackground overlayText" {if data.hidemsg}style="display: none;"{/if} data-announce {call common.chooseTouchAction("onBannerClick", this)/}>
    <div class="${isLogin ? "loginSvg" : "offlineSvg"}">{call svgResources.ico_warning("small")/}</div>
    ${isLogin ? texts.OfflineLoginMesg : texts.OfflineMesg|escapeforhtml}
  </div>
{/macro}

{/Template}
