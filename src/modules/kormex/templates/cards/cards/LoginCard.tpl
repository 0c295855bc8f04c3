{Template {
  $classpath: "modules.kormex.templates.cards.cards.LoginCard",
  $extends: "modules.core.ui.card.BaseRetrieveCard",
  $css: ["modules.core.ui.card.BaseRetrieveCardStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.FrameIcons"
  }
}}

{var labelLogin = moduleRes.res.login.label/}

{macro headerContent()}
  <div class="headerContent clearfix">
    <div class="fLeft title" role="heading" aria-level="2">${labelLogin.CredentialsMsg|escapeforhtml}</div>
  </div>
{/macro}

{macro cardContent()}
  <form id="login-formContainer" onsubmit="return false">
    <div class="OnerowInput cardcols">
      <div>{call svgResources.ico_pax("normal")/}</div>
      <div>
        <input id="${data.pageID|escapeforhtml}-userId" name="userId" type="text" value=""
          placeholder="${labelLogin.UserId|escapeforhtml}" aria-label="${labelLogin.UserId|escapeforhtml}"
          validators="req" errornumbers="350004"
          autocapitalize="off" spellcheck="false">
      </div>
    </div>
    <div class="OnerowInput cardcols">
      <div>{call svgResources.ico_login("normal")/}</div>
      <div>
        <input id="${data.pageID|escapeforhtml}-password" name="password" type="password" value=""
          placeholder="${labelLogin.Password|escapeforhtml}" aria-label="${labelLogin.Password|escapeforhtml}"
          validators="req" errornumbers="350004" autocomplete="off">
      </div>
    </div>
  </form>
{/macro}

{/Template}
