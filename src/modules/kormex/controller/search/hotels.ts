import type { Day } from '#kormex/js/shared/days';
import type { HotelExtras, HotelProperty, HotelResult } from '#kormex/records/tripPlan/HotelResult';
import type { HotelSearchParams } from '#kormex/records/tripPlan/HotelSearchParams';
import type { JustificationReasons } from '#kormex/records/tripPlan/JustificationReason';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import { readRecord } from '../readRecord';
import type { Answer, AnswerTo } from '../server/answers';

/** Operations, and events with what they carry. */
const features = [
  'getProjectVersion',
  'getLanguage',
  'getSiteCode',
  'getBaseURL',
  'getCurrentSkinProperties',
  'getHotelSearchParams',
  'hotelShopper.initialization.success',
  'hotelShopper.initialization.error',
  'hotelShopper.error.display-errorsList',
  'hotelShopper.warning.display-warningsList',
  'hotelShopper.error.hide',
  'hotelShopper.warning.hide',
  'close.message',
  'hotelShopper.loading-messagesList',
  'hotelShopper.loaded',
  'hotelShopper.result-input',
  'navigation.updateTitle-messagesList',
  'navigation.updateTitle-messagesList-headerElements',
];

/** The end of a day, as the hotel shopper reads it. */
const writeDay = (day: Day): string => `${new Date(day).toISOString().replace(/-|T.*/g, '')}2359`;

/** What the hotel shopper of the booking site may ask for, and the way from its hotel to the trip plan. */
export const hotels = members<Controller>()({
  hasFeature(name: string): boolean {
    return features.includes(name);
  },
  /** Only where a host has given the search its place and dates. */
  getHotelSearchParams(): HotelSearchParams {
    if (!kormex.appCtrl.getIsOutlookContext()) return {};
    const [from, to] = [this.getDepartureDate(), this.getArrivalDate()];
    return {
      UI_B_LOCATION_NAME: this.getArrivalLocation()?.cityName || null,
      ...(from && { B_DATE: writeDay(from) }),
      ...(this.getTripType() === 'R' && from && to && { E_DATE: writeDay(to) }),
    };
  },

  __hotelSummary(result: HotelResult): void {
    this.data.hotelInputData = result;
    if (result.justification) this.raiseEvent('summary.loading');
    const { awards, thumbnailUrl } = result;
    const receive = (answer: Answer<TripPlan>): void => this.__takeHotelPlan(answer, { awards, thumbnailUrl });
    this.checkoutModule.summary(result, { fn: receive, scope: this });
  },
  /** A hotel that is out of policy needs a reason first. */
  __takeHotelPlan(answer: Answer<TripPlan>, extraData: HotelExtras): void {
    const model = this.__handleResponse(answer);
    if (!model) return;
    const justifications: JustificationReasons | null | undefined = model.justifications;
    if (justifications) justifications.textMandatory = !!model.textMandatory;
    const asksReason = justifications && !this.data.hotelInputData?.justification;
    this.data.justifications = asksReason ? justifications : null;
    if (asksReason) {
      kormex.appCtrl.load('kormex/justification');
    } else {
      this.data.hotelInputData = null;
      this.__keepPlan({ ...model, extraData });
    }
  },

  fetchHotelDetails(given: HotelProperty | string): void {
    const PROPERTY = vanto.utils.Json.copy(readRecord(given));
    this._traceUse('MOB_HotelFeatures');
    this._submitJsonRequest('hotelDetails', { PROPERTY }, { fn: this.__hotelDetailsCallback });
  },
  __hotelDetailsCallback(answer: AnswerTo<'hotelDetails'>): void {
    const model = this.__handleResponse(answer);
    if (model) this.setHotelContent(model.hotelContent);
  },
});
