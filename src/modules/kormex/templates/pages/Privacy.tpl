{Template {
  $classpath: "modules.kormex.templates.pages.Privacy",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.PrivacyStyle"]
}}

{macro main(pageId)}
  {var statement = getSiteStatement()/}
  <div id="loginWrapper" class="scrollStyleApp" tabindex="0">
    <div>
      {if statement}
        {call siteStatement(statement)/}
      {else/}
        {@html:Template { classpath: getStatementClasspath() }/}
      {/if}
    </div>
  </div>
{/macro}

{macro siteStatement(statement)}
  {var labels = moduleRes.res.privacyStatement.label/}
  <dl role="none" class="boxShadowNone backgroundWhite privacyFontColor">
    <div class="contactSec">
      {if statement.PRIVACY_STATEMENT_TITLE}
        <div class="privacyLabel">${statement.PRIVACY_STATEMENT_TITLE|escapeforhtml}</div>
      {/if}
      {if statement.PRIVACY_STATEMENT_TEXT}
        <p class="privacyText" align="justify">${statement.PRIVACY_STATEMENT_TEXT|escapeforhtml}</p>
      {/if}
      {if statement.PRIVACY_STATEMENT_URL}
        <div class="moreInformation">
          <span>${labels.MoreInfoText1|escapeforhtml}</span>
          <a id="privacyUrl" class="weblink" {call common.href(statement.PRIVACY_STATEMENT_URL)/} {on click { fn: "openStatement", scope: this, args: statement.PRIVACY_STATEMENT_URL }/}>${labels.MoreInfoLink|escapeforhtml}</a>
        </div>
      {/if}
      <div class="emptyPaddingForPrivacyStatement"></div>
    </div>
  </dl>
  <div class="emptyPaddingForPrivacyStatementBox"></div>
{/macro}

{/Template}
