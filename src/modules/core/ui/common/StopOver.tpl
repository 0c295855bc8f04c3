{Template {
  $classpath: "modules.core.ui.common.StopOver",
  $hasScript: true,
  $css: ["modules.core.ui.common.StopOverStyle"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var availLabel = moduleRes.res.availabilities.label/}

{macro main()}
  {var isSummary = kormex.appCtrl._controller?.getCurrentLayout() == "kormex/summary"/}
  {var changes = isStatusAvailable(data.status) ? data.status.changes : {}/}
  <div class="stopOver">
    {call place(data.location1, data.terminal1, changes.departureTerminal)/}
    <div class="stopSvg">
      {call svgResources.ico_stops_empty("small")/}
      <div class="stopLabel">${data.stops|default:""|escapeforhtml}</div>
      <div class="timeChange">
        {if data.daysDiff && (isSummary || !data.difference)}
          ${formatDayDifference(Number(data.daysDiff), availLabel.DaysMore)|escapeforhtml}
        {elseif !isSummary/}
          ${_formatDifference(data.difference)|default:""|escapeforhtml}
        {/if}
      </div>
    </div>
    {call place(data.location2, data.terminal2, changes.arrivalTerminal)/}
  </div>
{/macro}

{macro place(code, terminal, newTerminal)}
  <div class="locationToDisplay">
    <div>${code|default:""|escapeforhtml}</div>
    <div class="terminalInfo ${newTerminal ? "estimatedTime" : ""}">${newTerminal ? newTerminal : formatTerminal(terminal)|escapeforhtml}</div>
  </div>
{/macro}

{/Template}
