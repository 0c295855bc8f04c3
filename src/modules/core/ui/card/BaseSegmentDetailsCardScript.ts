import { stop, type TapEvent } from '#kormex/js/page/taps';
import { openAddress } from '#kormex/js/shared/addresses';
import { attempt } from '#kormex/js/shared/attempt';
import type { RideCardData, SegmentCardData } from './SegmentCardData';

interface ServiceLink {
  address: string;
  text: string;
}

interface Details extends Pick<RideCardData, 'status'> {
  /** The departure gate, "NA" when it is not known. */
  gate?: { string: string; depvalue: string; isChanged: boolean };
  /** Markup of the page, which has escaped all texts in it. */
  extraContent?: string;
  /** Address of the web check-in. */
  checkinUrl?: string | null;
  /** Links to pages of an outside provider. */
  links?: ServiceLink[];
}

export type DetailsCardData = SegmentCardData & Details;

/** Something booked, with all that is known of it. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.BaseSegmentDetailsCardScript',
  $fields: {} as { data: DetailsCardData },
  $prototype: {
    /** Where the traveller checks in for the flight: address, airline code and flight number. */
    findCheckin(): string[] | null {
      const { appCtrl } = kormex;
      const { data } = this;
      const isOwnTrip = !appCtrl.isDemoMode() && this.moduleCtrl.getTripRight() === 'CHANGE';
      if (!isOwnTrip || !this.isCheckinEnabled() || !data.checkinUrl || !('company' in data)) return null;
      return [data.checkinUrl, data.company.code, data.flightNumber ?? ''];
    },
    isCheckinEnabled(): boolean {
      return this.moduleCtrl.getSiteParameters()?.SITE_MOB_CHECKIN_ENABLE === 'TRUE';
    },

    openLink(event: TapEvent, address: string): void {
      stop(event);
      openAddress(address);
    },

    onCheckInUrl(event: TapEvent, checkin: string[]): void {
      attempt('BaseSegmentDetailsCardScript', 'onCheckInUrl', () => {
        stop(event);
        this.moduleCtrl.setCheckinUrl(checkin);
        kormex.appCtrl.load('kormex/checkin');
      });
    },
  },
});
