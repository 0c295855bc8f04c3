import { samplePlaces } from '#kormex/js/shared/samplePlaces';
import type { RetrieveInput } from '#kormex/records/actions/TripActions';
import type { SearchInput } from '#kormex/records/search/SearchInput';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { PlaceholderSearch } from '#kormex/records/tripPlan/PlaceholderSearch';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { AnswerTo } from '../server/answers';
import { endsSession, isRefused } from '../server/messageRules';

/** What the booking site has open: a trip plan, or a booked trip that can be changed. It is one at a time. */
export interface SiteTrip {
  /** Record locator of the open trip while it is as it was booked; null for a plan or a changed trip. */
  recLoc: string | null;
}

const placeholderSearch: PlaceholderSearch = {
  ...samplePlaces,
  tripType: 'R',
  departureDate: '2014/10/14 20:53:42',
  arrivalDate: '2014/10/14 20:53:42',
  searchType: 'AIR',
  tripReason: 'BUSINESS',
};

/** Tells whether two records of a trip have the same parts. */
const describeParts = ({ airItineraries, trains, hotels }: TripRecord): string =>
  JSON.stringify(
    [airItineraries, trains, hotels].map((parts) =>
      (parts ?? []).map(({ itemId, departureDate, confirmationNumber }) => [
        itemId,
        departureDate?.date,
        confirmationNumber,
      ]),
    ),
  );

/** Knows what the site has open, and has it open what is to be changed. Nothing else writes `siteTrip` but the login. */
export const siteTrip = members<Controller>()({
  /** Has the site open a booked trip, which can be changed afterwards if the action is "MODIFY". */
  __openTrip(
    input: RetrieveInput,
    fn: (answer: AnswerTo<'retrieve'>, input: RetrieveInput) => void,
    again?: () => void,
  ): void {
    const opened: SiteTrip = { recLoc: null };
    if (input.action) this.data.siteTrip = opened;
    const take = (answer: AnswerTo<'retrieve'>): void => {
      // Once something else has been opened or changed, the data hold another record than this
      opened.recLoc = answer.response?.model?.recLoc ?? null;
      fn.call(this, answer, input);
    };
    this._submitJsonRequest('retrieve', input, { fn: take, again });
  },

  /** The site has a plan from now on, or changes the one that it has. */
  __touchSiteTrip(): void {
    this.data.siteTrip = { recLoc: null };
  },

  /** The site drops its plan; a booked trip stays as it is booked. */
  __leaveSiteTrip(search: SearchInput | null | undefined, fn: (answer: AnswerTo<'ignoreTripPlan'>) => void): void {
    const left = this.data.siteTrip;
    const take = (answer: AnswerTo<'ignoreTripPlan'>): void => {
      // The site may have opened another trip since
      if (!answer.dropped && !isRefused(answer) && this.data.siteTrip === left) this.data.siteTrip = null;
      fn(answer);
    };
    this._submitJsonRequest('ignoreTripPlan', search ?? placeholderSearch, { fn: take });
  },

  /** Before a search: the site must not add what is chosen next to something that the traveller has left. */
  beginPlan(goOn: () => void): void {
    // Whoever begins anew has read where to look for the last booking
    if (!this.getIsRebooking()) Object.assign(this.data, { lostBooking: null, isBookingDoubtful: false });
    if (this.getIsRebooking() || !this.data.siteTrip) {
      goOn();
      return;
    }
    this.__leaveSiteTrip(null, (answer) => {
      if (answer.error || endsSession(answer)) this.__handleResponse(answer);
      else goOn();
    });
  },

  /** Before the first change of a booked trip: the site must have the one open that is shown. */
  __beginChange(goOn: () => void): void {
    const shown = this.getCurrentPnr();
    if (!this.__beginsChange() || !shown || this.data.siteTrip?.recLoc === shown.recLoc) {
      goOn();
      return;
    }
    const { lastName = '', firstName = '' } = this.getUser() ?? {};
    this.__openTrip({ recLoc: shown.recLoc, lastName, firstName, action: 'MODIFY' }, (answer) => {
      const trip = this.__handleResponse(answer);
      if (!trip) return;
      if (describeParts(trip) === describeParts(shown)) {
        goOn();
        return;
      }
      this.setCurrentPnr(trip);
      const localizedMessage = this.getResourceSet().res.pnr.label.tripChanged;
      kormex.appCtrl.load('kormex/pnr', [{ localizedMessage, code: 'xxx', type: 'E' }], true);
    });
  },
});
