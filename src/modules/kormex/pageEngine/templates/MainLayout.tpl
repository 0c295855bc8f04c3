{Template {
  $classpath: "modules.kormex.pageEngine.templates.MainLayout",
  $hasScript: true,
  $css: [
    "modules.kormex.pageEngine.templates.MainLayoutStyle",
    "modules.kormex.templates.css.IScrollStyle",
    "modules.kormex.css.base.BaseApplicationPagesStyle"
  ],
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  {var texts = kormex.appCtrl.getCtrl().getResourceSet().res/}
  {if kormex.autoLogin}{call loginSplash()/}{/if}
  <div id="sidemenu" class="sidemenu">
    <div id="innermenu" class="innermenu" role="navigation" aria-label="${texts.home.label.Menu|escapeforhtml}" inert>
      {@embed:Placeholder { name: "menu" }/}
    </div>
  </div>
  <div id="pagecontent" class="pagecontent">
    <div id="pageContentMask" class="pagecontentMask" aria-label="${texts.access.label.Close|escapeforhtml}" data-dismiss {call common.chooseTouchAction("_toggleMenu", this)/}></div>
    {@embed:Placeholder { name: "spinner" }/}
    {@embed:Placeholder { name: "navigation" }/}
    <div id="${data.storage.pageData.myId|escapeforhtml}" class="main-container page active body">
      {@embed:Placeholder { name: "message" }/}
      <div id="central-page" class="central-page" role="main">
        {if !kormex.appCtrl.isDemoMode()}
          {@embed:Placeholder { name: "offlineMessage" }/}
        {/if}
        {@embed:Placeholder { name: "main" }/}
      </div>
    </div>
  </div>
{/macro}

/* The splash screen, which covers the page until the automatic login has finished. */
{macro loginSplash()}
  <div id="androidSplash">
    {if operatingSystem.android}
      <img class="wheel" src="modules/kormex/img/android/loading.gif" alt="" width="20" height="20">
    {/if}
    <img id="splash" src="modules/kormex/img/logos/splash.png" alt="" style="height: ${kormex.appCtrl.getDocHeight()|escapeforhtml}px">
  </div>
{/macro}

{/Template}
