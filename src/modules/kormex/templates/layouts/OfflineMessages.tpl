{Template {
  $classpath: "modules.kormex.templates.layouts.OfflineMessages",
  $hasScript: true,
  $css: ["modules.kormex.pageEngine.templates.MainLayoutStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.FrameIcons"
  }
}}

/* Lies on the top of the page, below the dialogs. */
{macro main()}
  {if isOffline()}
    <div class="overlayDisplay" style="position: relative; z-index: 999" {call common.chooseTouchAction("onBannerClick", this)/}>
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
  <div class="overlayBackground overlayText" style="${data.hidemsg ? "display: none;" : "width: 100%"}">
    <div class="${isLogin ? "loginSvg" : "offlineSvg"}">{call svgResources.ico_warning("small")/}</div>
    ${isLogin ? texts.OfflineLoginMesg : texts.OfflineMesg|escapeforhtml}
  </div>
{/macro}

{/Template}
