import { beforeEach, expect, test, vi } from 'vitest';
import { readPlan } from '#kormex/controller/summary/readPlan';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import { planScenarioTrip } from '#site/checkoutSteps';
import { type CheckoutScenario, checkoutScenarios } from '#site/data/checkoutScenarios';
import { projects } from '#site/data/projects';
import { createCheckoutHelpers } from './form';

const { screen } = createCheckoutHelpers();

// The prices of the sample booking site depend on the date. On some days, a flight that a sample trip needs is out of
// policy, and the trip can't be planned.
beforeEach(() => {
  vi.setSystemTime('2027-02-08T12:00:00Z');
  return () => vi.useRealTimers();
});

/** The values that are entered into empty or invalid fields, by the id of the field. */
const texts: Record<string, string> = {
  CCSecurityCode: '737',
  CC_DIGIT_CODE0: '737',
  tripReasonDescription: 'South gate',
  customField_3: 'C-4410',
  RTKLDocRef: 'elsa@example.com',
  RTKLPhoneNumber: '46706112345',
  'FFIdentification Document Reference': '29090109123456789',
};

const enter = (id: string, value: string): void => screen.enter(`[id="${id}"]`, value);

/** Fills in the fields that are empty or invalid. Selecting a value can add further fields to the page. */
function fillMissing(): void {
  for (const field of document.querySelectorAll<HTMLInputElement>('[validators]:not([type=hidden], :read-only)')) {
    const isOpen = !field.value || field.getAttribute('aria-invalid') === 'true';
    if (isOpen && jQuery(field).is(':visible') && texts[field.id]) enter(field.id, texts[field.id]);
  }
  for (const { id } of document.querySelectorAll('select')) {
    const list = document.getElementById(id) as HTMLSelectElement;
    const isNeeded = list.hasAttribute('validators');
    const first = list.querySelector<HTMLOptionElement>(`option:not(:disabled${isNeeded ? ', [value=""]' : ''})`);
    if (!list.value && first && jQuery(list).is(':visible')) enter(id, first.value);
  }
}

const isShown = (selector: string): boolean => jQuery(selector).is(':visible');

/** Selects a sample trip and opens its checkout form, in the same way as the pages before the form. */
async function openForm(scene: CheckoutScenario): Promise<void> {
  await screen.logInAs(scene.traveller);
  const { controller, wrapper } = screen;
  const client = screen.createVisitor();
  const ask = client.request.bind(client);
  client.request = (name, input) => {
    const { outbound, inbound } = input as { outbound?: PlannedFare; inbound?: PlannedFare };
    if (name === 'summary' && outbound && inbound) controller.data.priceList = [outbound, inbound];
    return ask(name, input);
  };
  const plan = readPlan(planScenarioTrip(client, scene));
  controller.data.summaryDataModel = { ...plan, boundTripsToDisplay: plan.boundTrips ?? [] };
  controller.setPageTicket(plan.pageTicket);
  wrapper.bookingEntryPoint('tripFinish');
  await screen.waitForSite();
  const [project] = projects[client.traveller.site] ?? [];
  if (project) {
    wrapper.engagementCodesFlow({ projectCode: project.code, activityCode: Object.keys(project.activities)[0] });
    await screen.waitForSite();
  }
  expect(screen.opened.at(-1)).toBe('kormex/tripFinish');
}

type SceneName = keyof typeof checkoutScenarios;
const scenes = Object.keys(checkoutScenarios) as SceneName[];

/**
 * Fills in the missing values and continues with the next step, until `isOver` returns true. Gives up after 12 rounds.
 */
async function continueUntil(isOver: () => boolean): Promise<void> {
  for (let round = 0; round < 12 && !isOver(); round++) {
    fillMissing();
    for (const button of ['.hotelCardCollect button', '.onoffswitch:not(.isOn)']) {
      if (isShown(button)) screen.tap(button);
    }
    screen.tap(isShown('#rightArrow') ? '#rightArrow button' : '#confirmButton button');
    await screen.waitForSite();
  }
  expect(screen.read('.tooltip-error, .selectError, .inputError')).toEqual([]);
}

/** The pages that can be shown between the checkout form and the booking. */
const detours = ['kormex/ObFeesDetails', 'kormex/webBookingDetails', 'kormex/justification'];

test.each(scenes)('the booking site accepts the checkout form of the trip "%s"', async (name) => {
  await openForm(checkoutScenarios[name]);
  await screen.showPage('kormex/tripFinish');
  screen.opened.length = 0;
  await continueUntil(() => screen.opened.length > 0);
  expect(screen.opened).toEqual([expect.stringMatching(['kormex/tripConfirmation', ...detours].join('|'))]);
});

/** A value that no list contains, neither as a code nor as a year. */
const unknownValue = '1850';

/**
 * Replaces the default values with `code`, in the form, in its custom lists and in the traveller's profile. Also sets
 * the flags that make default values read-only.
 */
function replaceDefaults(holder: object, code: string | null): void {
  const { code: field, valuesList } = holder as { code?: string; valuesList?: unknown[] };
  if (valuesList?.length) Object.assign(holder, { value: code });
  if (field === 'CC_EXP') Object.assign(holder, { value: code && `${code}07`, readOnly: 'N', mandatory: 'N' });
  for (const [key, value] of Object.entries(holder)) {
    const isRecord = !!value && typeof value === 'object';
    if (key === 'DATE_OF_BIRTH') Object.assign(holder, { [key]: code && `Mar 5, ${code} 12:00:00 AM` });
    else if (/^readonly_/.test(key)) Object.assign(holder, { [key]: true });
    else if (/^(selected_|default|passportUsed|GENDER)/.test(key) && value && value !== true)
      Object.assign(holder, { [key]: isRecord && code ? { ...value, user_id: code } : code });
    else if (isRecord) replaceDefaults(value, code);
  }
}

const readLists = (): Record<string, string> =>
  Object.fromEntries([...document.querySelectorAll('select')].map(({ id, value }) => [id, value]));

test.each(scenes)('the checkout form of the trip "%s" ignores default values that are not offered', async (name) => {
  const { controller, wrapper } = screen;
  await openForm(checkoutScenarios[name]);
  const offer = JSON.stringify(wrapper.bookingCtrl.getData());
  const json = JSON.stringify(controller.data.summaryDataModel?.json);
  const showWith = async (code: string | null): Promise<void> => {
    const model = JSON.parse(offer);
    const plan = JSON.parse(json);
    for (const holder of [model, plan.TRAVELLER_INFORMATION ?? []]) replaceDefaults(holder, code);
    wrapper.bookingCtrl.getData = () => model;
    Object.assign(controller.data.summaryDataModel ?? {}, { json: plan });
    await screen.showPage('kormex/tripFinish');
  };
  await showWith(null);
  const lists = readLists();
  await showWith(unknownValue);
  for (const [id, value] of Object.entries(readLists())) {
    // An unknown payment is replaced with the first one of the list, and a date of birth keeps its day and month.
    if (!/^(air|rail)MOPSelect|^dob/.test(id)) expect(value, id).toBe(lists[id] ?? '');
  }

  const requests: object[] = [];
  wrapper.bookingEntryPoint = (...[, input]) => {
    requests.push(JSON.parse(JSON.stringify({ ...vanto.utils.Json.copy(input), arrayToSave: null })));
  };
  await continueUntil(() => requests.length === 1);
  expect(JSON.stringify(requests)).not.toContain(unknownValue);

  // The form shows the values that were sent, so selecting them again must not change the request.
  wrapper.raiseEvent('tripFinish.clearData');
  while (isShown('#leftArrow')) screen.tap('#leftArrow button');
  for (const [id, value] of Object.entries(readLists())) {
    if (value && document.querySelector(`select[id="${id}"]:enabled`)) enter(id, value);
  }
  await continueUntil(() => requests.length === 2);
  expect(requests[1]).toEqual(requests[0]);
});
