{Template {
  $classpath: "modules.kormex.templates.pages.Settings",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.SettingsStyle"],
  $templates: [
    "modules.kormex.templates.cards.cards.CredentialsCard",
    "modules.kormex.templates.cards.cards.ResetAppCard",
    "modules.kormex.templates.cards.cards.AppInformationCard"
  ]
}}

{macro main(pageId)}
  {var activation = getStoredActivation()/}
  <div id="loginWrapper" class="scrollStyleApp">
    <div>
      {if activation && activation.password}
        {@html:Template {
          classpath: "modules.kormex.templates.cards.cards.CredentialsCard",
          data: { config: { hide: true } }
        }/}
      {/if}
      {if activation}
        {@html:Template {
          classpath: "modules.kormex.templates.cards.cards.ResetAppCard",
          data: { config: { hide: true, hideHeader: true } }
        }/}
      {/if}
      {@html:Template {
        classpath: "modules.kormex.templates.cards.cards.AppInformationCard",
        data: { config: { hide: true } }
      }/}
      <div style="height: 30px"></div>
    </div>
  </div>
{/macro}

{/Template}
