/*
 * Renders a stay as a container with two date blocks and the number of nights between them.
 * `writeMarkup` reads the dates from `_cfg` and is the only method that uses the writer. The
 * others return pieces of HTML, or the night count, for it to join into one string.
 */
import type { MarkupWriter } from '#vanto/templates/engineTypes';

interface StayConfiguration {
  checkin?: Date;
  checkout?: Date;
}

/** Shows the check-in and check-out dates of a stay, with the number of nights between them. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.widgets.CardCheckInCheckOutWidget',
  $extends: 'vanto.widgetLibs.BaseWidget',
  $dependencies: ['vanto.utils.Date'],
  $css: ['modules.kormex.widgets.CardCheckInCheckOutWidgetStyle'],
  $fields: {} as { _cfg: StayConfiguration },
  $constructor: function (cfg: StayConfiguration, context: vanto.templates.TemplateCtxt, lineNumber: number) {
    this.$BaseWidget.constructor.call(this, cfg, context, lineNumber);
  },
  $prototype: {
    /**
     * Writes the blocks in reverse order: they float to the right, so the last one written is the leftmost on the
     * screen.
     */
    writeMarkup(writer: MarkupWriter): void {
      const { checkin, checkout } = this._cfg;
      // Both dates are optional in the configuration, but `daysBlock` requires both, so a missing
      // one ends the method with a plain message instead of the blocks.
      if (!checkin || !checkout) {
        writer.write('Need a valid checkin and checkout date as parameters');
        return;
      }
      const blocks = [this.dateBlock(checkout), this.daysBlock({ checkin, checkout }), this.dateBlock(checkin)];
      writer.write(this.before() + blocks.join('') + this.after());
    },

    before(): string {
      return '<div class="dateWidgetContainer">';
    },
    after(): string {
      return '</div>';
    },

    dateBlock(date: Date): string {
      // The results are assigned by position, so the patterns must stay in the same order as the
      // names.
      const [weekDay, month, day] = ['EEE', 'MMM', 'dd'].map((pattern) => vanto.utils.Date.format(date, pattern));
      return `
        <div class="dateBlock">
          <div class="dateBlockLeft">
            <div class="dayOfTheWeek">${weekDay}</div>
            <div class="month coloredPageElement">${month}</div>
          </div>
          <div class="dateBlockRight coloredPageElement">${day}</div>
        </div>`;
    },

    daysBlock({ checkin, checkout }: Required<StayConfiguration>): string {
      return `<div class="nbNightsBlock">${this.getDaysShifting(checkin, checkout)}</div>`;
    },

    // Counts the nights from check-in to check-out, such as 3 for a stay from 30 March to 2 April.
    getDaysShifting(checkin: Date, checkout: Date): number {
      return vanto.utils.Date.dayDifference(checkin, checkout);
    },
  },
});
