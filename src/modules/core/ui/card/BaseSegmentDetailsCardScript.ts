import { stop, type TapEvent } from '#kormex/js/page/taps';
import { openAddress } from '#kormex/js/shared/addresses';
import { attempt } from '#kormex/js/shared/attempt';
import type { RideCardData, SegmentCardData } from './SegmentCardData';

interface ServiceLink {
  address: string;
  text: string;
}

interface SegmentDetails extends Pick<RideCardData, 'status'> {
  /** The departure gate. `depvalue` is "NA" if the gate isn't known. */
  gate?: { string: string; depvalue: string; isChanged: boolean };
  /** HTML that is inserted unchanged. The page that creates it must escape all texts in it. */
  extraContent?: string;
  /** The URL of the web check-in. */
  checkinUrl?: string | null;
  /** Links to pages of an external provider. */
  links?: ServiceLink[];
}

export type DetailsCardData = SegmentCardData & SegmentDetails;

/** The card of a trip element with all its details. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.core.ui.card.BaseSegmentDetailsCardScript',
  $fields: {} as { data: DetailsCardData },
  $prototype: {
    /**
     * Returns the URL of the web check-in, the airline code and the flight number. Null if the card doesn't offer web
     * check-in.
     */
    getCheckinData(): string[] | null {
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
