import type { TapEvent } from '#kormex/js/page/taps';
import { openAddress } from '#kormex/js/shared/addresses';
import type { WebfareConditions } from '#kormex/records/booking/WebBookingDetailsModel';

/** Shows the fare conditions of a low-cost carrier. Links to the carrier's website open outside the application. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.WebfarePurcConditionCardScript',
  $fields: {} as { data: { webfarePurchaseDetails: WebfareConditions } },
  $prototype: {
    open(event: TapEvent, address: string | null): void {
      event.preventDefault();
      openAddress(address);
    },
  },
});
