import { listErrorsAndWarnings } from '#kormex/controller/server/readResponse';
import type { ResponseTo } from '#kormex/controller/server/responses';
import { getOnlyEntry } from '#kormex/js/shared/getOnlyEntry';
import type { TripFinishResponse } from '#kormex/records/booking/TripFinishModel';
import type { TripProducts } from '#kormex/records/booking/TripProducts';
import type { PageTicket } from '#kormex/records/PageTicket';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Booking } from './Booking';

/** Requests the options for the checkout form from the booking site. */
export const tripFinish = defineMembers<Booking>()({
  tripFinish(pageTicket: PageTicket, tripType: TripProducts): void {
    // Discard the stored requests of the previous checkout form, so that they can't be sent for the new one.
    this.clearBackupData();
    this.raiseEvent({
      name: 'inSubtemplate.loading',
      messages: [this.getResourceSet().res.loader.label.finalizeOnSummary],
    });
    this._submitJsonRequest('tripFinish', { pageTicket, tripType }, (response) =>
      this.__onCheckoutOptionsResponse(response, tripType),
    );
  },
  __onCheckoutOptionsResponse(response: ResponseTo<'tripFinish'>, tripType: TripProducts): void {
    const model = this.__handleResponse(response);
    if (!model) return;
    this.checkForDefaultValues(model);
    this.setData({ ...model, tripType });
    const eventName = this.isEngagementCodePageDisplayed() ? 'engagementCode.loadTpl' : 'tripFinish.loadTpl';
    this.raiseEvent({ name: eventName, messages: listErrorsAndWarnings(model) });
  },

  /**
   * Whether the traveller has to select a project code before the checkout form opens. This isn't necessary when
   * changing a booked trip that already has a project.
   */
  isEngagementCodePageDisplayed(): boolean {
    const mainController = kormex.appCtrl.getCtrl();
    const projectCodeSetting = mainController.getSiteParameters()?.SITE_ENABLE_PROJECT_CODE;
    if (projectCodeSetting !== 'ACTIVITY' && projectCodeSetting !== 'NO_ACTIVITY') return false;
    return !mainController.getSummaryToPnr() || !mainController.getSummaryData()?.json?.TRIP?.LIST_PROJECT?.length;
  },

  /** Preselects the ticket delivery, the payment for trains and the approver, each only if there is a single option. */
  checkForDefaultValues(model: TripFinishResponse): void {
    model.selected_air_mod ||= getOnlyEntry(model.list_air_mod);
    model.selected_rail_mop ||= getOnlyEntry(model.rail_mop)?.code;
    model.selected_rail_mod ||= getOnlyEntry(model.rail_mod)?.code;
    model.selected_approver = getOnlyEntry(model.travel_approver) ?? model.selected_approver;
  },
});
