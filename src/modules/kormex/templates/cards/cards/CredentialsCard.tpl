{Template {
  $classpath: "modules.kormex.templates.cards.cards.CredentialsCard",
  $extends: "modules.kormex.templates.cards.CardLayout",
  $hasScript: true,
  $css: [
    "modules.kormex.templates.css.cards.CardLayoutStyle",
    "modules.kormex.templates.css.cards.cards.CredentialsCardStyle"
  ],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var label = moduleRes.res.settings.label/}
{var labelLogin = moduleRes.res.login.label/}

{macro headerContent()}
  <div class="title">${labelLogin.ChangeUser|escapeforhtml}</div>
{/macro}

{macro headerContentRight()}
  <div class="onoffswitch switchButtonAign" aria-label="${labelLogin.ChangeUser|escapeforhtml}" {call common.chooseTouchAction("toggleClick", this)/}>
    <input type="checkbox" id="myonoffswitch" class="onoffswitch-checkbox">
    <label class="onoffswitch-label" aria-hidden="true">
      <div class="onoffswitch-inner">
        <div class="onoffswitch-active" style="display: none"></div>
        <div class="onoffswitch-inactive"></div>
      </div>
      <div class="onoffswitch-switch" style="left: 0"></div>
    </label>
  </div>
{/macro}

{macro cardContent()}
  <form {on submit { fn: "onFormSubmit", scope: this }/}>
    <div class="slideContent loginInfo" style="display: none">
      <div class="OnerowInput cardcols">
        <div>{call svgResources.ico_pax("normal")/}</div>
        <div>
          <input id="userId" name="userId" type="text" value="" placeholder="${labelLogin.UserId|escapeforhtml}" aria-label="${labelLogin.UserId|escapeforhtml}"
            validators="req" errornumbers="350004" autocapitalize="off" spellcheck="false">
        </div>
      </div>
      <div class="OnerowInput cardcols">
        <div>{call svgResources.ico_login("normal")/}</div>
        <div>
          <input id="password" name="password" type="password" value="" placeholder="${labelLogin.Password|escapeforhtml}" aria-label="${labelLogin.Password|escapeforhtml}"
            validators="req" errornumbers="350004" autocomplete="off">
        </div>
      </div>
      {section {
        id: "credentialsSection",
        type: "div",
        macro: "loginCredentialsMacro",
        bindRefreshTo: [{ inside: data, to: "loginCredentials", recursive: false }]
      }/}
    </div>
  </form>
{/macro}

/* The buttons for the login fields, or an error message. */
{macro loginCredentialsMacro()}
  {if data.loginCredentials == "editionState"}
    <div class="buttonContainer clearfix">
      <button type="button" class="buttonCredential discardButton positiveElement" {call common.chooseTouchAction("onModifyCredentialsClick", this, true)/}>
        ${label.Discard|escapeforhtml}
      </button>
      <button type="button" class="buttonCredential applyButton positiveElement" data-submit {call common.chooseTouchAction("onUpdateCredentialsClick", this)/}>
        ${label.Apply|escapeforhtml}
      </button>
    </div>
  {else/}
    <p class="messageErr" data-announce>
      ${data.loginCredentials == "sameUserState" ? label.SameUserId : label.NewPasswordNotMatch|escapeforhtml}
    </p>
  {/if}
{/macro}

{/Template}
