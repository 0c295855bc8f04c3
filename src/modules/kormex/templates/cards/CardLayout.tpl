{Template {
  $classpath: "modules.kormex.templates.cards.CardLayout",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.cards.CardLayoutStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

/* Cards override the macros that follow `main`. */
{macro main()}
  <dl class="innerCard" style="background: none" data-cardRoot="true" {if config.tap}{call common.chooseTouchAction("onCardTap", this)/}{else/}role="none"{/if}>
    <div class="card">
      {if !config.hideHeader}
        <dt class="cardHeader">
          <div class="alignRight">{call headerContentRight()/}</div>
          <div class="alignLeft">
            <span class="icon">{call headerIcon()/}</span>
            <div class="content" role="heading" aria-level="2">{call headerContent()/}</div>
          </div>
          <div class="clearBoth"></div>
        </dt>
      {/if}
      <dd class="cardContent">
        {call cardContent()/}
        <div class="clearBoth"></div>
      </dd>
    </div>
    {if data.shadow}<div class="card cardShadow"></div>{/if}
  </dl>
{/macro}

{macro headerIcon()}{/macro}

{macro headerContent()}This is the default header of the card{/macro}

{macro headerContentRight()}
  {if !config.hide}
    <div class="close" aria-label="${moduleRes.res.access.label.Close|escapeforhtml}" {call common.chooseTouchAction("onHideCard", this)/}>{call svgResources.ico_delete("small")/}</div>
  {/if}
{/macro}

{macro cardContent()}This is the default content of the card{/macro}

{/Template}
