import { expect, test } from 'vitest';
import { readPlan } from '#kormex/controller/summary/readPlan';
import type { PlannedFare } from '#kormex/records/fares/PlannedFare';
import { type FinishScene, finishScenes } from '#site/data/finishScenes';
import { projects } from '#site/data/projects';
import { planScene } from '#site/finishing';
import { useForm } from './form';

const { screen } = useForm();

/** What is typed where a field is empty, by the field's id. */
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

/** Gives what is missing or refused. A choice can bring further fields. */
function fillMissing(): void {
  for (const field of document.querySelectorAll<HTMLInputElement>('[validators]:not([type=hidden], :read-only)')) {
    const isOpen = !field.value || field.getAttribute('aria-invalid') === 'true';
    if (isOpen && jQuery(field).is(':visible') && texts[field.id]) enter(field.id, texts[field.id]);
  }
  for (const { id } of document.querySelectorAll('select')) {
    const list = document.getElementById(id) as HTMLSelectElement;
    const first = list.querySelector<HTMLOptionElement>('option:not(:disabled)');
    if (!list.value && first && jQuery(list).is(':visible')) enter(id, first.value);
  }
}

const isShown = (selector: string): boolean => jQuery(selector).is(':visible');

/** Chooses the trip as the pages before the form do. */
async function openForm(scene: FinishScene): Promise<void> {
  await screen.logInAs(scene.traveller);
  const { controller, wrapper } = screen;
  const visitor = screen.visit();
  const ask = visitor.ask.bind(visitor);
  visitor.ask = (name, input) => {
    const { outbound, inbound } = input as { outbound?: PlannedFare; inbound?: PlannedFare };
    if (name === 'summary' && outbound && inbound) controller.data.priceList = [outbound, inbound];
    return ask(name, input);
  };
  const plan = readPlan(planScene(visitor, scene));
  controller.data.summaryDataModel = { ...plan, boundTripsToDisplay: plan.boundTrips ?? [] };
  controller.setPageTicket(plan.pageTicket);
  wrapper.bookingEntryPoint('tripFinish');
  await screen.waitForSite();
  const [project] = projects[visitor.traveller.site] ?? [];
  if (project) {
    wrapper.engagementCodesFlow({ projectCode: project.code, activityCode: Object.keys(project.activities)[0] });
    await screen.waitForSite();
  }
  expect(screen.opened.at(-1)).toBe('kormex/tripFinish');
  await screen.showPage('kormex/tripFinish');
}

/** The pages that can stand between the form and the booking. */
const detours = ['kormex/ObFeesDetails', 'kormex/webBookingDetails', 'kormex/justification'];

test.each(Object.keys(finishScenes) as (keyof typeof finishScenes)[])(
  'the form of the trip "%s" is taken by the booking site',
  async (name) => {
    await openForm(finishScenes[name]);
    screen.opened.length = 0;
    for (let round = 0; round < 12 && screen.opened.length === 0; round++) {
      fillMissing();
      for (const button of ['.hotelCardCollect button', '.onoffswitch:not(.isOn)']) {
        if (isShown(button)) screen.tap(button);
      }
      screen.tap(isShown('#rightArrow') ? '#rightArrow button' : '#confirmButton button');
      await screen.waitForSite();
    }
    expect(screen.read('.tooltip-error, .selectError, .inputError')).toEqual([]);
    expect(screen.opened).toEqual([expect.stringMatching(['kormex/tripConfirmation', ...detours].join('|'))]);
  },
);
