{Template {
  $classpath: "modules.core.ui.common.StopOverOutlook",
  $hasScript: true,
  $css: ["modules.core.ui.common.StopOverStyleOutlook"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{macro main()}
  <div class="stopOver">
    <div class="locationToDisplayLeft">
      <div>${data.location1|default:""|escapeforhtml}</div>
      <div class="terminalInfoLeft">{if data.terminal1 != "&nbsp;"}${data.terminal1|default:""|escapeforhtml}{/if}</div>
    </div>
    <div class="stopSvg">
      {call svgResources.ico_stops_empty("small")/}
      <div class="stopLabel">${data.stops|default:""|escapeforhtml}</div>
      <div class="timeChange" {if data.stops}style="top:-0.7em;"{/if}>
        {if data.daysDiff && !data.difference}
          ${formatDayDifference(Number(data.daysDiff), moduleRes.res.availabilities.label.DaysMore)|escapeforhtml}
        {else/}
          ${_formatDifference(data.difference)|escapeforhtml}
        {/if}
      </div>
    </div>
    <div class="locationToDisplayRight">
      <div>${data.location2|default:""|escapeforhtml}</div>
      <div class="terminalInfoRight">{if data.terminal2 != "&nbsp;"}${data.terminal2|default:""|escapeforhtml}{/if}</div>
    </div>
  </div>
{/macro}

{/Template}
