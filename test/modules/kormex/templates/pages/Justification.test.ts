/*
 * Drives the justification form in a browser and checks what it passes on. The reasons have to be
 * in the controller's data before the page is rendered, so openPage() stores them first and then
 * shows the page. The tests fill in the form, tap the footer button, and look at the error
 * tooltips or at the mock that should receive the result.
 */
import { expect, test, vi } from 'vitest';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();

/**
 * Reason A has markup in its label, which the list has to show as plain text. Reason B is marked
 * as empty and must not become an option.
 */
const reasons = [
  { code: 'A', label: 'Only <b>flight</b>', text: null, empty: false },
  { code: 'B', label: '', text: null, empty: true },
];
const mandatory = 'This field is mandatory. (350004)';

async function openPage(textMandatory: boolean): Promise<void> {
  // The flag is put on a copy of the array, so one test's setting doesn't reach the next one
  // through the shared reasons.
  screen.controller.data.justifications = Object.assign([...reasons], { textMandatory });
  await screen.showPage('kormex/justification');
}
const send = (): void => screen.tap('.footerLayout button');
/**
 * Setting a value with jQuery fires no event, so the change event is triggered by hand.
 */
const choose = (code: string): unknown => jQuery('#reason').val(code).trigger('change');

test('a reason is mandatory, and so is a comment if the site requires one', async () => {
  const save = vi.fn();
  screen.wrapper.justificationSave = save;
  await openPage(true);
  expect(screen.read('#reason option')).toEqual(['Please select the reason', 'Only <b>flight</b>']);
  send();
  expect(screen.read('.tooltip-error')).toEqual([mandatory, mandatory]);
  choose('A');
  // Two spaces count as no comment, so one of the two errors remains.
  jQuery('#comments').val('  ');
  send();
  expect(screen.read('.tooltip-error')).toEqual([mandatory]);
  expect(save).not.toHaveBeenCalled();
  jQuery('#comments').val('Meeting at nine');
  send();
  expect(save).toHaveBeenCalledExactlyOnceWith('A', 'Meeting at nine');
});

test('the reason for a trip without a hotel is passed to the booking module', async () => {
  screen.wrapper.setNoHotelJustifications({ justifications: reasons });
  const saveNoHotelJustification = vi.fn();
  screen.wrapper.bookingCtrl = { saveNoHotelJustification } as never;
  await openPage(true);
  expect(screen.read('.warningText')).toEqual(['There is no hotel booked in this reservation.']);
  choose('A');
  send();
  // The empty comment is accepted here, although the page was opened with textMandatory set.
  expect(saveNoHotelJustification).toHaveBeenCalledExactlyOnceWith('A', '');
});

test.each([
  ['AIR', 256, 'Add comments Max Characters 255'],
  ['RAIL', 120, 'Add comments (Max 120 Characters Only)'],
] as const)('in a search by %s, a comment can have up to %i characters', async (type, length, placeholder) => {
  screen.wrapper.getData().currentTab = type;
  await openPage(false);
  const comments = document.querySelector<HTMLTextAreaElement>('#comments');
  // The placeholder can contain a no-break space, which is replaced so that the expected text can
  // be written with a plain one.
  expect([comments?.maxLength, comments?.placeholder.replace('\u00a0', ' ')]).toEqual([length, placeholder]);
});

test('going back deletes the trip plan if the traveller confirms it', async () => {
  const deletePlan = vi.fn();
  screen.wrapper.deleteTripPlan = deletePlan;
  await openPage(false);
  screen.wrapper.handleBack();
  screen.reply(true);
  expect(deletePlan).toHaveBeenCalledExactlyOnceWith(false, true);
});
