{Template {
  $classpath: "modules.core.ui.common.CardDate",
  $hasScript: true,
  $css: ["modules.core.ui.common.CardDateStyle"],
  $macrolibs: { common: "modules.kormex.templates.lib.Common" }
}}

{macro main()}
  {var date = data.dateToDisplay && getTheDate(data.dateToDisplay)/}
  {if date}
    {var parts = parseDateComponents(format(date))/}
    <div class="dateHolderGeneric ${data.alignmentToAppend|escapeforhtml}">
      <div class="monthDayGeneric ${data.sizeToDisplay|escapeforhtml}MonthDay">
        <div class="dayGeneric">${parts.weekDay|escapeforhtml}</div>
        <div class="monthGeneric coloredPageElement">${parts.month|escapeforhtml}</div>
      </div>
      <div class="dateGeneric ${data.sizeToDisplay|escapeforhtml}Date coloredPageElement">${parts.day|escapeforhtml}</div>
      {if data.time}
        <div class="timeGeneric ${data.sizeToDisplay|escapeforhtml}Time">${date|timeformat:"HH:mm"|escapeforhtml}</div>
      {/if}
    </div>
  {/if}
{/macro}

{/Template}
