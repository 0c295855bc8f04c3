import { addDays, type Day, getCalendarDay } from '#kormex/js/dates/days';
import { hotelNotAdded } from '#kormex/records/messageCodes';
import type { HotelExtras, HotelProperty, HotelResult } from '#kormex/records/tripPlan/HotelResult';
import type { HotelSearchParams } from '#kormex/records/tripPlan/HotelSearchParams';
import type { JustificationReasons } from '#kormex/records/tripPlan/JustificationReason';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import { readRecord } from '../readRecord';
import type { ActionResponse, ResponseTo } from '../server/responses';

/**
 * The methods and events that the booking site's hotel search can use. The names of an event's arguments follow its
 * name, separated by hyphens.
 */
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

/** Returns the day of a date in the search form. External callers may have set a `Date`. */
const readDay = (date: Day | Date | null | undefined): Day | null | undefined =>
  date instanceof Date ? getCalendarDay(date) : date;

/** Formats the end of a day for the hotel search, such as "202701312359". */
const formatEndOfDay = (day: Day): string => `${new Date(Number(day)).toISOString().replace(/-|T.*/g, '')}2359`;

/** Provides the methods that the booking site's hotel search calls, and adds the selected hotel to the trip plan. */
export const hotels = defineMembers<Controller>()({
  hasFeature(name: string): boolean {
    return features.includes(name);
  },
  /**
   * Returns the destination and the dates for the hotel search. Empty unless the application is embedded in a mail
   * client.
   */
  getHotelSearchParams(): HotelSearchParams {
    if (!kormex.appCtrl.getIsOutlookContext()) return {};
    const defaultDay = readDay(this.getDefDepartureDate());
    const from = readDay(this.getDepartureDate()) ?? defaultDay;
    const to = readDay(this.getArrivalDate()) ?? (defaultDay && from && addDays(from, 1));
    return {
      UI_B_LOCATION_NAME: this.getArrivalLocation()?.cityName || null,
      ...(from && { B_DATE: formatEndOfDay(from) }),
      ...(this.getTripType() === 'R' && from && to && { E_DATE: formatEndOfDay(to) }),
    };
  },

  __hotelSummary(result: HotelResult): void {
    this.data.hotelInputData = result;
    if (result.justification) this.raiseEvent('summary.loading');
    const { awards, thumbnailUrl } = result;
    const onResponse = (response: ActionResponse<TripPlan>): void => {
      const handleResponse = (): void => this.__onHotelPlanResponse(response, { awards, thumbnailUrl });
      const isHotelMissing = response.response?.model?.errors?.some(({ code }) => code === hotelNotAdded);
      if (isHotelMissing) this.__prepareSiteForNextRoom(handleResponse);
      else handleResponse();
    };
    this.checkoutModule.summary(result, { fn: onResponse, scope: this });
  },
  /**
   * Called if the selected hotel couldn't be added to the trip plan. The booking site still has the plan open, and
   * would refuse another room. So it has to discard the plan or, if the hotel was an addition to it, keep it for the
   * next room.
   */
  __prepareSiteForNextRoom(onReady: () => void): void {
    if (this.getIsRebooking()) this._submitJsonRequest('initTripSummary', {}, { fn: onReady });
    else this.__closeSiteTrip(null, onReady);
  },
  /**
   * Adds the selected hotel to the trip plan. If the hotel is outside the travel policy, the traveller has to give a
   * reason first.
   */
  __onHotelPlanResponse(response: ActionResponse<TripPlan>, extraData: HotelExtras): void {
    const model = this.__handleResponse(response);
    if (!model) return;
    const justifications: JustificationReasons | null | undefined = model.justifications;
    if (justifications) justifications.textMandatory = !!model.textMandatory;
    const needsReason = justifications && !this.data.hotelInputData?.justification;
    this.data.justifications = needsReason ? justifications : null;
    if (needsReason) {
      kormex.appCtrl.load('kormex/justification');
    } else {
      this.data.hotelInputData = null;
      this.__storeAndShowPlan({ ...model, extraData });
    }
  },

  fetchHotelDetails(propertyOrJson: HotelProperty | string): void {
    const PROPERTY = vanto.utils.Json.copy(readRecord(propertyOrJson));
    this._trackAction('MOB_HotelFeatures');
    this._submitJsonRequest('hotelDetails', { PROPERTY }, { fn: this.__hotelDetailsCallback });
  },
  __hotelDetailsCallback(response: ResponseTo<'hotelDetails'>): void {
    const model = this.__handleResponse(response);
    if (model) this.setHotelContent(model.hotelContent);
  },
});
