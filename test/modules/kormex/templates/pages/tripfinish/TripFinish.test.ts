import { beforeEach, expect, test } from 'vitest';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import { useScreen } from '#test/modules/kormex/screen';
import { createModel, summary } from './model';

const screen = useScreen();

let model: TripFinishModel;

async function openForm(changes: Partial<TripFinishModel> = {}, json: SummaryJson = summary): Promise<void> {
  model = createModel(changes);
  screen.wrapper.bookingCtrl = { getData: () => model } as never;
  screen.controller.data.summaryDataModel = { json };
  await screen.showPage('kormex/tripFinish');
}

beforeEach(() => {
  // The frame around the pages gives the page's element its id
  document.body.id = 'kormex-tripFinish';
});

const product = { isAir: false, isLowCost: false, isRail: false, isHotel: false };

test.each([
  [{ ...product, isAir: true, isHotel: true }, ['Air', 'Hotel', 'Others']],
  [{ ...product, isLowCost: true, isRail: true }, ['Air', 'Rail', 'Others']],
  [product, ['Others']],
])('steps of a trip with %o', async (tripType, steps) => {
  await openForm({ tripType });
  const shown = [...document.querySelectorAll('.tripBreadCrums')].map((step) => step.getAttribute('aria-label'));
  expect(shown).toEqual(steps);
});
