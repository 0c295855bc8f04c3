import { readCardDate } from '#kormex/js/dates/readCardDate';
import type { MarkupWriter } from '#vanto/templates/engineTypes';
import type { ServerDate } from '../records/ServerDate';

interface CardDateConfiguration {
  date?: Date | ServerDate | null;
  /** Whether to show the time of day as well. */
  timeRequired?: boolean;
  isRightAlign?: boolean;
}

/** Shows a date in the style of a calendar page, in English. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.widgets.CardDateWidget',
  $extends: 'vanto.widgetLibs.BaseWidget',
  $dependencies: ['vanto.utils.Type'],
  $css: ['modules.kormex.widgets.CardDateWidgetStyle'],
  $fields: {} as { _cfg: CardDateConfiguration },
  $constructor: function (cfg: CardDateConfiguration, context: vanto.templates.TemplateCtxt, lineNumber: number) {
    this.$BaseWidget.constructor.call(this, cfg, context, lineNumber);
  },
  $prototype: {
    writeMarkup(writer: MarkupWriter): void {
      const { date } = this._cfg;
      writer.write(date ? this.getContent(date) : 'Need a valide date');
    },

    getContent(value: Date | ServerDate): string {
      const [weekDay, month, day, , time] = this.getTheDate(value).split(' ');
      if (!day) return '';
      const { timeRequired, isRightAlign } = this._cfg;
      return `
        <div class="hotelDateHolder ${isRightAlign ? 'right' : 'left'}">
          <div class="hotelmonthDay">
            <div class="hotelday">${weekDay}</div>
            <div class="hotelmonth">${month}</div>
          </div>
          <div class="hoteldate">${day}</div>
          <div class="time">${timeRequired ? time.slice(0, -3) : ''}</div>
        </div>`;
    },

    /** Returns the date in the form "Tue Oct 07 2014 23:25:00 GMT+0200", or an empty string if it isn't valid. */
    getTheDate(value: Date | ServerDate): string {
      return readCardDate(value, this)?.toString() ?? '';
    },
  },
});
