/* The calendar in which the traveller selects the days of the departure and the return. */
{Template {
  $classpath: "modules.kormex.templates.pages.Calendar",
  $extends: "modules.kormex.templates.pages.Page",
  $hasScript: true,
  $css: [
    "modules.kormex.templates.css.CalendarStyle",
    "modules.kormex.templates.css.IScrollStyle",
    "modules.kormex.templates.css.PopUpStyle"
  ]
}}

{macro main()}
  <div id="loginWrapper" class="scrollStyleApp">
    <div id="wrapper">
      <ul class="formElementsCal" {on keydown { fn: "onKeyDown", scope: this }/}>
        {foreach month inArray getCalendarMonths()}
          {call renderMonth(month)/}
          <li>
            <div class="calendar-slider">
              <table role="grid" aria-label="${month.label|escapeforhtml}">
                <thead>
                  <tr>{foreach day inArray getWeekdayLabels()}<th>${day|escapeforhtml}</th>{/foreach}</tr>
                </thead>
                <tbody>{call renderDays(month, getMonthTableClassName(month_index))/}</tbody>
              </table>
            </div>
          </li>
        {/foreach}
      </ul>
    </div>
  </div>
{/macro}

{macro renderMonth(month)}
  <li class="formEleCalendar"><span class="calendarText" role="heading" aria-level="2">${formatDate(readLocalTime(parseDay(month.monthKey, "1")), "MMMM yyyy")|escapeforhtml}</span></li>
{/macro}

{macro renderDays(month, monthClass)}
  {foreach week inArray month.weeks}
    <tr>
      {foreach day inArray week.days}
        {if day.monthKey == month.monthKey}{call displayDay(day, monthClass)/}{else/}<td class="day past date-blank"></td>{/if}
      {/foreach}
    </tr>
  {/foreach}
{/macro}

{macro displayDay(day, monthClass)}
  {var time = parseDay(day.monthKey, day.label)/}
  <td class="${monthClass|escapeforhtml} day ${getDayClasses(time)|escapeforhtml}" {if time == departure}id="depDaySelected"{/if} {if isBeforeFirstBookableDay(time)}aria-disabled="true"{/if}
    role="gridcell" tabindex="${time == getInitialFocusDay() ? 0 : -1|escapeforhtml}"
    data-time="${Number(time)|escapeforhtml}" time="${Number(time)|escapeforhtml}" aria-label="${formatDate(readLocalTime(time), "d MMMM")|escapeforhtml}" aria-selected="${isSelected(time)|escapeforhtml}"
    {call common.chooseTouchAction("onSelectDay", this, time)/}>${day.label|escapeforhtml}</td>
{/macro}

{/Template}
