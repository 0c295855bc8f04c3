import { beforeEach, expect, test, vi } from 'vitest';
import type { CheckOutData } from '#kormex/records/booking/CheckOutData';
import type { TripFinishModel } from '#kormex/records/booking/TripFinishModel';
import type { SummaryJson } from '#kormex/records/tripPlan/SummaryJson';
import { useScreen } from '#test/modules/kormex/screen';
import { createModel, field, summary } from './model';

const screen = useScreen();

let model: TripFinishModel;

async function openForm(changes: Partial<TripFinishModel> = {}, json: SummaryJson = summary): Promise<void> {
  model = createModel(changes);
  screen.wrapper.bookingCtrl = { getData: () => model } as never;
  screen.controller.data.summaryDataModel = { json };
  await screen.showPage('kormex/tripFinish');
}

const product = { isAir: false, isLowCost: false, isRail: false, isHotel: false };
const mandatory = 'This field is mandatory. (350004)';

const getRecord = (): CheckOutData => screen.wrapper.getData().checkOutData as CheckOutData;
const confirm = (): void => screen.tap('#confirmButton button');
const findShownStep = (): string | undefined =>
  ['air', 'rail', 'hotel', 'others'].find((step) => jQuery(`#${step}Page`).is(':visible'));

function enter(selector: string, value: string): void {
  const element = document.querySelector<HTMLInputElement>(selector);
  if (!element) throw new Error(`No field ${selector}`);
  element.value = value;
  for (const type of ['input', 'change']) element.dispatchEvent(new Event(type, { bubbles: true }));
}

const read = (selector: string): string | undefined => document.querySelector<HTMLInputElement>(selector)?.value;

beforeEach(() => {
  // The frame around the pages gives the page's element its id
  document.body.id = 'kormex-tripFinish';
});

test.each([
  [{ ...product, isAir: true, isHotel: true }, ['Air', 'Hotel', 'Others']],
  [{ ...product, isLowCost: true, isRail: true }, ['Air', 'Rail', 'Others']],
  [product, ['Others']],
])('steps of a trip with %o', async (tripType, steps) => {
  await openForm({ tripType });
  const shown = [...document.querySelectorAll('.tripBreadCrums')].map((step) => step.getAttribute('aria-label'));
  expect(shown).toEqual(steps);
  expect(findShownStep()).toBe(steps[0].toLowerCase());
  expect(jQuery('#confirmButton').is(':visible')).toBe(steps.length === 1);
});

test('flights that are paid already have no step while low-cost flights are changed', async () => {
  kormex.appCtrl.isAirInitialElement = true;
  screen.controller.setSummaryToPnr(true);
  await openForm({ tripType: { ...product, isLowCost: true } }, { WEB_FARE: [{}] });
  expect(screen.read('.tripBreadCrums')).toHaveLength(1);
  kormex.appCtrl.isAirInitialElement = false;
});

test('what is missing on the last step is said below it, and nothing is sent', async () => {
  await openForm({ tripType: product, customList: [field(3, 'Cost centre', 'FREE_TEXT', { mandatory: true })] });
  const book = vi.fn();
  screen.wrapper.bookingEntryPoint = book;
  confirm();
  expect(screen.read('.tooltip-error')).toEqual([mandatory, mandatory]);
  expect(book).not.toHaveBeenCalled();
  expect(getRecord().action).toBeUndefined();

  enter('#approverSelect', '1');
  enter('#customField_3', ' A<b>1 ');
  confirm();
  expect(screen.read('.tooltip-error')).toEqual([]);
  expect(book).toHaveBeenCalledExactlyOnceWith('checkout', getRecord());
  expect(getRecord()).toMatchObject({
    action: 'APPROVAL',
    approver: { user_id: 'U1', first_name: 'Marcus', last_name: 'Moreau', community_id: 'NORDMAIN' },
    CustomFields: [{ name: 'CUSTOM_FIELD_VALUE_3_1', code: 'A<b>1' }],
  });
});

test('a message in a folded card opens the card', async () => {
  await openForm({ tripType: product });
  enter('#customField_3', 'B7');
  screen.tap('#formApprover');
  const title = [...document.querySelectorAll('dt')].find((row) => row.textContent?.includes('Travel approver'));
  title?.setAttribute('id', 'approverTitle');
  screen.tap('#approverTitle');
  expect(jQuery('#formApprover').is(':visible')).toBe(false);
  confirm();
  expect(jQuery('.tooltip-error').is(':visible')).toBe(true);
  expect(read('#customField_3')).toBe('B7');
});

test('the site can force a trip to be booked without approval', async () => {
  const infos = [{ code: '66102', localizedMessage: 'Booked at once' }];
  await openForm({ tripType: product, infos, customList: [] });
  const shown = screen.events.filter(({ name }) => name === 'warning.display');
  expect(shown).toEqual([{ name: 'warning.display', messages: [{ localizedMessage: 'Booked at once', code: 'xxx' }] }]);
  screen.wrapper.bookingEntryPoint = vi.fn();
  confirm();
  expect(getRecord().action).toBe('BOOK');
});

test.each([
  ['a company that follows approvals', { SITE_DISP_TRIP_PLAN_RULES: true }, 10],
  ['another one', null, 4],
])('what is kept of an approver for %s', async (_who, siteParameters, count) => {
  await openForm({ tripType: product, siteParameters });
  expect(screen.read('#approverSelect option')).toEqual(['Please select', 'Feld Marcus', 'Moreau Marcus']);
  enter('#approverSelect', '0');
  expect(screen.read('#approverSelect option')).toEqual(['Feld Marcus', 'Moreau Marcus']);
  expect(Object.keys(getRecord().approver ?? {})).toHaveLength(count);
});
