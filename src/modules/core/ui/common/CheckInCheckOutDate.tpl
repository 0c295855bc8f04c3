{Template {
  $classpath: "modules.core.ui.common.CheckInCheckOutDate",
  $hasScript: true,
  $css: ["modules.core.ui.common.CheckInCheckOutStyle"],
  $templates: ["modules.core.ui.common.CardDate"],
  $macrolibs: {
    common: "modules.kormex.templates.lib.Common",
    svgResources: "modules.kormex.templates.lib.SvgResources"
  }
}}

{var baseDetailsLabel = moduleRes.res.baseDetails.label/}

{macro main()}
  {var days = data.difference || 0/}
  <div class="duration">
    {call date("left", data.departureDate)/}
    {call date("right", data.arrivalDate)/}
    <div class="centerIcon">
      <div class="iconColor">{call svgResources.ico_calendar_empty_New(data.sizeToDisplay, days)/}</div>
      {if data.label}
        <div class="diffLabel" style="${data.styleForLabel|default:""|escapeforhtml}">
          {if data.label == "day" || data.label == "DAY"}
            ${getLabel(days)|escapeforhtml}
          {else/}
            ${data.label|escapeforhtml}{if days > 1}${baseDetailsLabel.plural|escapeforhtml}{/if}
          {/if}
        </div>
      {/if}
    </div>
  </div>
{/macro}

{macro date(align, date)}
  {@html:Template {
    classpath: "modules.core.ui.common.CardDate",
    data: { align: align, dateToDisplay: date, sizeToDisplay: data.sizeToDisplay, time: data.time }
  }/}
{/macro}

{/Template}
