/*
 * Prepares the checkout page for tests and offers short ways to operate it. The helpers share one
 * test screen: opening the form places model, trip and site parameters on it, and the others then
 * read the record or tap the buttons of the page shown.
 */
import { beforeEach } from 'vitest';
import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import { createTestScreen } from '#test/modules/kormex/screen';
import { createModel, flights } from './model';

const site = { SITE_USE_FREQFLY_SHARING: true, SITE_TSA_FINISH_TRIP: true, SITE_DISPLAY_TRPREAS: 'TRUE' };

export const product = { isAir: false, isLowCost: false, isRail: false, isHotel: false };
/**
 * Computed from the current date, so that cards entered in tests have not expired.
 */
export const nextYear = String(new Date().getFullYear() + 1);
export const mandatory = 'This field is mandatory. (350004)';

export const read = (selector: string): string | undefined => document.querySelector<HTMLInputElement>(selector)?.value;
export const getVisibleStep = (): string | undefined =>
  ['air', 'rail', 'hotel', 'others'].find((step) => jQuery(`#${step}Page`).is(':visible'));

/** Prepares a test file for the checkout form, and returns functions that open the form and use it. */
export function createCheckoutHelpers() {
  const screen = createTestScreen();
  beforeEach(() => {
    // In the application, the layout around the pages sets this id on the page's element.
    document.body.id = 'kormex-tripFinish';
  });
  return {
    screen,
    // All data has to be in place before the page is shown. The returned model is the very object
    // that the page receives, so a test can see what the form changes in it.
    async openForm(changes: Partial<TripFinishModel> = {}, json: SummaryJson = {}): Promise<TripFinishModel> {
      const model = createModel(changes);
      screen.wrapper.bookingCtrl = { getData: () => model } as never;
      screen.controller.data.summaryDataModel = { json, boundTripsToDisplay: flights };
      screen.wrapper.getSiteParameters = () => site;
      await screen.showPage('kormex/tripFinish');
      return model;
    },
    // Read anew at each call, because the record is created by the application and not here.
    getRecord: (): CheckOutData => screen.wrapper.getData().checkOutData as CheckOutData,
    next: (): void => screen.tap('#rightArrow button'),
    confirm: (): void => screen.tap('#confirmButton button'),
  };
}
