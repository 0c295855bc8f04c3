import type { PageId } from '#kormex/cfg/PageId';
import { attempt } from '#kormex/js/shared/attempt';

const bookingPages: PageId[] = ['kormex/search', 'kormex/inbound', 'kormex/outbound', 'kormex/justification'];

/**
 * Shows a banner on the `bookingPages` while the traveller searches for something to add to a trip. The button in the
 * banner returns to the trip plan.
 */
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
