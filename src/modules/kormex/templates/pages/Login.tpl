{Template {
  $classpath: "modules.kormex.templates.pages.Login",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.LoginStyle"],
  $templates: ["modules.kormex.templates.cards.cards.ActivationCard", "modules.kormex.templates.cards.cards.LoginCard"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.FrameIcons" }
}}

{var labelLogin = moduleRes.res.login.label/}

{macro main(pageId)}
  <div id="loginWrapper" class="scrollStyleApp">
    {if operatingSystem.android}
      <div style="height: 100%; overflow-y: scroll; -webkit-overflow-scrolling: touch">
        <div id="wrapper" style="height: 800px">{call cards(pageId)/}</div>
      </div>
    {else/}
      <div>
        {call cards(pageId)/}
        <div class="emptyPadding"></div>
      </div>
    {/if}
  </div>
  <div class="footerLayout">
    <button type="button" class="buttonStyle largeWidth" data-submit {call common.chooseTouchAction("onLoginFormSubmit", this)/}>
      {call svgResources.ico_check("small")/}${labelLogin.SignIn|escapeforhtml}
    </button>
  </div>
{/macro}

{macro cards(pageId)}
  <div id="activationFormFields">
    {section {
      id: "activationMacro",
      type: "div",
      macro: { name: "activationMacro", args: [pageId] },
      bindRefreshTo: [{ inside: data, to: "activationData", recursive: false }]
    }/}
  </div>
  <div id="loginFormFields">
    {@html:Template { classpath: "modules.kormex.templates.cards.cards.LoginCard", data: { pageID: pageId } }/}
  </div>
{/macro}

{macro activationMacro(pageId)}
  <div {if !data.activationData}style="display: none"{/if}>
    {@html:Template { classpath: "modules.kormex.templates.cards.cards.ActivationCard", data: { pageID: pageId } }/}
  </div>
{/macro}

{/Template}
