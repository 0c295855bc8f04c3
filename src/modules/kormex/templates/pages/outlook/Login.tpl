{Template {
  $classpath: "modules.kormex.templates.pages.outlook.Login",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.pages.outlook.LoginStyle"],
  $macrolibs: { svgResources: "modules.kormex.templates.lib.FrameIcons" }
}}

{var labelAssignment = moduleRes.res.activation.label/}
{var labelLogin = moduleRes.res.login.label/}

{macro main()}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      <div id="loginPageContent">
        <form id="assignment-formContainer" {call submission()/}>
          {call inputLine("activationCode", labelAssignment.AssignmentTag, "text", "req|activationCode", "350004|350011")/}
        </form>
        <form id="login-formContainer" {call submission()/}>
          /* Browsers fill saved credentials into these two hidden fields instead of the real ones. */
          <input type="text" style="display: none"><input type="password" style="display: none">
          {call inputLine("userId", labelLogin.UserId, "text", "req", "350004")/}
          {call inputLine("password", labelLogin.Password, "password", "req", "350004")/}
        </form>
        <button type="button" id="signInButton" class="loginButton loginButtonDisabled" aria-disabled="true" {call common.chooseTouchAction("onLoginFormSubmit", this)/}>${labelLogin.OutlookSignIn|escapeforhtml}</button>
        <button type="button" id="signUpButton" class="loginButton" {call common.chooseTouchAction("onSignupClick", this)/}>${labelLogin.OutlookSignUp|escapeforhtml}</button>
        <button type="button" id="demoButton" class="loginButton" {call common.chooseTouchAction("onDemoClick", this)/}>${labelAssignment.Demo|escapeforhtml}</button>
      </div>
      <div id="signupPageContent">
        <div class="closeSignup" aria-label="${moduleRes.res.access.label.Close|escapeforhtml}" {call common.chooseTouchAction("onSignupCloseClick", this)/}>
          {call svgResources.ico_delete("small")/}
        </div>
        <img src="${getImageUrl("signup.png")|escapeforhtml}" width="220" height="150" alt="">
        <p>{call common.lines(labelLogin.OutlookSignUpText)/}</p>
      </div>
    </div>
  </div>
{/macro}

{macro submission()}
 {on submit { fn: "onLoginFormSubmit", scope: this }/} {on keydown { fn: "testLoginFormSubmit", scope: this }/}
{/macro}

{macro inputLine(name, label, type, validators, errorNumbers)}
  {var field = "kormex-login-" + name/}
  <div class="inputLine">
    {if showInputsSvgs}
      {if name == "activationCode"}{call svgResources.ico_tag("normal")/}
      {elseif name == "userId"/}{call svgResources.ico_pax("normal")/}
      {else/}{call svgResources.ico_login("normal")/}{/if}
    {/if}
    <div>
      <input id="${field|escapeforhtml}" name="${name|escapeforhtml}" type="${type|escapeforhtml}" value=""
        placeholder="${label|escapeforhtml}" aria-label="${label|escapeforhtml}"
        validators="${validators|escapeforhtml}" errornumbers="${errorNumbers|escapeforhtml}"
        autocomplete="off" autocapitalize="off" spellcheck="false"
        {on focus { fn: "onFieldFocus", scope: this, args: field }/}
        {on blur { fn: "onFieldBlur", scope: this, args: field }/}
        {on keyup { fn: "onFieldKeyPress", scope: this, args: field }/}
        {on input { fn: "onFieldKeyPress", scope: this, args: field }/}
        {on paste { fn: "onFieldPaste", scope: this, args: field }/}
        {if name == "activationCode"}{on change { fn: "onAssignmentTagChange", scope: this }/}{/if}>
    </div>
    <img id="${field|escapeforhtml}_iv_loading" class="indicator" src="${getImageUrl("icons/loading.gif")|escapeforhtml}" alt="">
    <img id="${field|escapeforhtml}_iv_valid" class="indicator" src="${getImageUrl("icons/iv_valid.png")|escapeforhtml}" alt="">
    <img id="${field|escapeforhtml}_iv_invalid" class="indicator" src="${getImageUrl("icons/iv_invalid.png")|escapeforhtml}" alt="">
  </div>
{/macro}

{/Template}
