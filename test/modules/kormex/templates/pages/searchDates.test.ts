/*
 * Moves the clock forward between filling in a search form and showing it again, and checks which
 * travel dates and hours the form then has. Dates that were only proposed have to follow the
 * clock, while selected ones stay as long as they are possible. Several tests take a form opened
 * at the later time as the reference: they read the old form first, then open a new one and
 * compare. Reading a form ends on the calendar page, so a test that goes on with the form has to
 * show its page again.
 */
import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import type { PageId } from '#kormex/cfg/PageId';
import type { TripType } from '#kormex/records/search/SearchInput';
import { createTestScreen } from '#test/modules/kormex/screen';
import { setTimeZone } from '#test/timeZone';

const screen = createTestScreen();
const { read, tap, enter } = screen;

beforeAll(() => {
  Object.assign(globalThis, { defaultSite: '6ADA6ADA', operatingSystem: { android: true } });
});
beforeEach(() => setTimeZone('Europe/London'));
afterEach(async () => {
  vi.useRealTimers();
  await setTimeZone();
});

type Form = [who: string, page: PageId, tab?: string];

const air: Form = ['AWHITFIELD', 'kormex/search', '#air'];
const mixed: Form = ['AWHITFIELD', 'kormex/search', '#airRail'];
const rail: Form = ['AWHITFIELD', 'kormex/search', '#rail'];
const packages: Form = ['DOKAFOR', 'kormex/packageshoppersearch'];

/**
 * Empties the data model first, so that no dates of an earlier form are left. The trip type is set
 * before the page is shown, and the tab can be tapped only once the page exists.
 */
async function openNewForm([who, page, tab]: Form, type: TripType = 'R'): Promise<void> {
  screen.wrapper.cleanDataModel();
  await screen.logInAs(who);
  screen.wrapper.setTripType(type);
  await screen.showPage(page);
  if (tab) tap(tab);
}

interface FormDates {
  days: string[];
  hours: string[];
  /** The days that the calendar greys out because they are too early. */
  greyed: string[];
}

async function readForm([, page]: Form): Promise<FormDates> {
  await screen.showPage(page);
  // Has to be read before the calendar replaces the page.
  const [days, hours] = [read('.dateGeneric'), read('[id$=Time] option:checked')];
  await screen.showPage('kormex/outboundcalendar');
  return { days, hours, greyed: read('.date-passed, .past') };
}

/** Sets the current time to an hour of a day in January 2027. The 12th is a Tuesday. */
const setTime = (day: number, hour: number): void =>
  void vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, day, hour) });

async function selectDays([, page]: Form, days: number[]): Promise<void> {
  await screen.showPage('kormex/outboundcalendar');
  // The calendar marks its days by noon in UTC. London has no offset from UTC in January, so the
  // day matches the one set by the clock.
  for (const day of days) tap(`[data-time="${Date.UTC(2027, 0, day, 12)}"]`);
  await screen.showPage(page);
}

test.each([air, mixed, rail, packages].flatMap((form) => (['R', 'O'] as const).map((type) => ({ form, type }))))(
  'dates that were only proposed are updated to those of a new form: $form.1 $form.2 $type',
  async ({ form, type }) => {
    for (const [hour, nights] of [
      [5, 0],
      [5, 1],
      [5, 3],
      [12, 1],
      [12, 3],
    ]) {
      // With 5 and 3, for example, the form is opened at 5:00 on the 12th and shown at 12:00 on
      // the 15th.
      setTime(12, hour);
      await openNewForm(form, type);
      setTime(12 + nights, 12);
      const shown = await readForm(form);
      await openNewForm(form, type);
      expect(shown).toEqual(await readForm(form));
    }
  },
);

// Each case selects days at 5:00 on the 12th and looks again at noon, the given number of nights
// later. In the first, the 12th is over by the 13th, so the departure moves to the proposed 14th,
// and the return on the 18th stays.
test.each<[Form, chosen: number[], nights: number, days: string[]]>([
  [air, [12, 18], 1, ['14', '18']],
  [air, [12, 18], 3, ['16', '18']],
  [air, [14, 18], 1, ['14', '18']],
  [mixed, [12, 14], 1, ['14', '14']],
  [rail, [12, 14], 1, ['14', '14']],
  // By then, the selected return on the 14th is over.
  [rail, [12, 14], 3, ['16', '17']],
  [rail, [12, 18], 3, ['16', '18']],
  [packages, [12, 18], 3, ['16', '18']],
])('selected dates are kept while they are possible: %s, %s, after %i nights', async (form, chosen, nights, days) => {
  setTime(12, 5);
  await openNewForm(form);
  await selectDays(form, chosen);
  setTime(12 + nights, 12);
  const shown = await readForm(form);
  await openNewForm(form);
  // The expected days replace those of the new form, while hours and greyed days still have to
  // match it.
  expect(shown).toEqual({ ...(await readForm(form)), days });
});

test('a selected hour is kept overnight, and selecting the hour of the departure also keeps its day', async () => {
  setTime(11, 12);
  await openNewForm(rail);
  enter('#retTime', '21');
  setTime(12, 12);
  expect(await readForm(rail)).toMatchObject({ days: ['13', '15'], hours: ['8:00', '21:00'] });
  await screen.showPage('kormex/search');
  enter('#depTime', '14');
  // 14:00 is still ahead at noon on the 13th, so the departure can keep its day.
  setTime(13, 12);
  expect(await readForm(rail)).toMatchObject({ days: ['13', '15'], hours: ['14:00', '21:00'] });
});

/** A selection in the form: a day of the calendar, an hour for one of the fields, or a tab. */
type FormSelection = number | [field: '#depTime' | '#retTime', hour: string] | '#oneWay' | '#roundTrip';

// Both times are hours counted from the start of 12 January, and the date rolls over: 24 + 5 is
// 5:00 on the 13th, and 48 is midnight at the start of the 14th.
test.each<[Form, FormSelection[], from: number, to: number, days: string[], hours: string[]]>([
  [air, ['#oneWay'], 12, 24 + 5, ['13'], ['8:00']],
  [air, ['#oneWay', '#roundTrip'], 12, 48, ['14', '15'], ['8:00', '18:00']],
  [air, ['#oneWay', '#roundTrip', ['#retTime', '7']], 12, 48, ['14', '15'], ['8:00', '7:00']],
  [air, [['#retTime', '7']], 12, 12, ['13', '14'], ['8:00', '7:00']],
  [packages, [['#retTime', '7']], 12, 48, ['14', '15'], ['8:00', '7:00']],
  [air, [['#depTime', '14']], 5, 20, ['13', '13'], ['14:00', '18:00']],
  [air, ['#oneWay', 12, ['#depTime', '20']], 5, 16, ['12'], ['20:00']],
  // A return that is added to a one-way trip is proposed for the day after the departure.
  [air, ['#oneWay', 12, '#roundTrip'], 12, 13, ['12', '13'], ['16:00', '18:00']],
  [air, ['#oneWay', 14, '#roundTrip'], 12, 13, ['14', '15'], ['8:00', '18:00']],
  [air, [13, ['#depTime', '20']], 3, 5, ['13', '14'], ['20:00', '18:00']],
  // The site sells trains from the next day on, so the 13th is too early once it has begun.
  [rail, ['#oneWay', 13], 12, 24 + 5, ['14'], ['8:00']],
])(
  '%s with %j, filled in at %i:00 and shown at %i:00, equals a new form with the same selections',
  async (form, choices, from, to, days, hours) => {
    async function fill(hour: number): Promise<void> {
      setTime(12, hour);
      await openNewForm(form);
      // Rail forms get the rule that trains are sold from the next day on. The page is shown again
      // below, so that the form is built with these parameters.
      const site = { ...screen.wrapper.getSiteParameters(), ...(form === rail && { SITE_TRAIN_MIN_AVAIL: 'D1' }) };
      sessionStorage.setObject('siteParameters', site);
      await screen.showPage(form[1]);
      for (const choice of choices) {
        if (typeof choice === 'number') await selectDays(form, [choice]);
        else if (typeof choice === 'string') tap(choice);
        else enter(...choice);
      }
    }
    await fill(from);
    setTime(12, to);
    const shown = await readForm(form);
    expect(shown).toMatchObject({ days, hours });
    await fill(to);
    expect(shown).toEqual(await readForm(form));
  },
);

test('a departure at "any time" allows a return on the same day', async () => {
  const anyTime = { SITE_ACTIVATE_OSS: false, SITE_AIR_OUT_DEF_ANY_TIME: true };
  setTime(10, 12);
  await openNewForm(air);
  sessionStorage.setObject('siteParameters', { ...screen.wrapper.getSiteParameters(), ...anyTime });
  await selectDays(air, [10, 11]);
  enter('#retTime', '21');
  // The departure on the 10th is over by now and moves to the 11th. Without a fixed hour, it
  // doesn't rule out the return at 21:00 on the same day.
  setTime(11, 12);
  expect(await readForm(air)).toMatchObject({ days: ['11', '11'], hours: ['Any Time', '21:00'] });
});

test('a return keeps its selected hour, and moves to the next day if that hour is too early', async () => {
  setTime(11, 12);
  await openNewForm(air);
  await selectDays(air, [14, 14]);
  enter('#retTime', '10');
  // Departing at 20:00 pushes the return at 10:00 to the 15th. Departing at 9:00 brings it back to
  // the 14th, so the move must not be permanent.
  for (const [departure, day] of [
    ['20', '15'],
    ['9', '14'],
  ]) {
    enter('#depTime', departure);
    expect(await readForm(air)).toMatchObject({ days: ['14', day], hours: [`${departure}:00`, '10:00'] });
    await screen.showPage('kormex/search');
  }
});

test('a list of hours keeps the keyboard focus while the days beside it change', async () => {
  setTime(12, 10);
  await openNewForm(air);
  await selectDays(air, [12, 12]);
  // The element is held from here on, so the last check fails if the list is rebuilt instead of
  // updated.
  const list = document.querySelector<HTMLSelectElement>('#depTime');
  list?.focus();
  // The keys end at 10, which is no longer possible on the 12th at 10:00, so both days move on.
  await userEvent.keyboard('{ArrowUp}{ArrowUp}{ArrowUp}');
  expect([read('.dateGeneric'), list?.value]).toEqual([['13', '14'], '10']);
  expect(document.activeElement).toBe(list);
});

test('in a mail client, the search for an additional train also shows the proposed dates', async () => {
  setTime(12, 12);
  await openNewForm(rail);
  const host = vi.spyOn(kormex.appCtrl, 'getIsOutlookContext').mockReturnValue(true);
  // Runs even when an expectation fails, so the mocked method of the global object doesn't affect
  // later tests.
  onTestFinished(() => host.mockRestore());
  screen.controller.__prepareFormForAddition({ searchType: 'RAIL' });
  expect(await readForm(rail)).toMatchObject({ days: ['13', '15'], hours: ['8:00', '18:00'] });
});

test("in a mail client, opening the hotel tab doesn't change the hours of the other search types", async () => {
  setTime(12, 12);
  await openNewForm(air);
  const host = vi.spyOn(kormex.appCtrl, 'getIsOutlookContext').mockReturnValue(true);
  onTestFinished(() => host.mockRestore());
  tap('#hotel');
  setTime(13, 12);
  await screen.showPage('kormex/search');
  tap('#air');
  expect(await readForm(air)).toMatchObject({ days: ['14', '14'], hours: ['8:00', '18:00'] });
});
