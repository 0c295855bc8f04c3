import type { PageId } from '#kormex/cfg/PageId';
import { attempt } from '#kormex/js/shared/attempt';

const bookingPages: PageId[] = ['kormex/search', 'kormex/inbound', 'kormex/outbound', 'kormex/justification'];

/** The way back to the trip while it is being changed. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.layouts.ReBookingMessageScript',
  $prototype: {
    isDisplayed(): boolean {
      return bookingPages.includes(this.moduleCtrl.getCurrentLayout());
    },

    onCancel(): void {
      attempt('ReBookingMessageScript', 'onCancel', () => kormex.appCtrl.load('kormex/summary'));
    },
  },
});
