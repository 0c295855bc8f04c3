{Template {
  $classpath: "modules.kormex.templates.layouts.Loader",
  $hasScript: true,
  $css: ["modules.kormex.templates.css.LoaderStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.FrameIcons"
  }
}}

{macro main()}
  {section {
    id: "refreshLoader",
    type: "div",
    macro: "refreshLoader",
    bindRefreshTo: [{ inside: data, to: "refreshLoader", recursive: false }]
  }/}
{/macro}

{macro refreshLoader()}
  <div id="loader" data-announce="${moduleRes.res.application.label.Loading|escapeforhtml}">
    <div class="loader-background" {if !data.message}style="opacity: 0.75"{/if}></div>
    <div class="loader-wrapper">
      {if !data.message}
        <div class="loader" style="background: none; border: none">
          {call common.loader(getPlatform())/}
          <div id="loaderMessages"></div>
        </div>
      {elseif isLocatingDevice()/}
        <div class="loader">
          <div class="loaderImg rotate-animation">{call svgResources.loading("large")/}</div>
          <div id="loaderMessages" class="loaderLabel">${moduleRes.res.location.label.LocationFetch|escapeforhtml}</div>
        </div>
      {else/}
        <div class="loader">
          <div class="loader-container">
            {call common.loader(getPlatform())/}
            <div id="loaderMessages" class="loaderLabel">{call common.lines(data.message.replaceAll("&nbsp;", "\u00a0"))/}</div>
          </div>
        </div>
      {/if}
    </div>
  </div>
{/macro}

{/Template}
