/*
 * Checks how the login page gets its activation code and what Enter does in an empty field. A code
 * from an opened link waits in the global kormex object until a login page takes it, whether that
 * page is opened afterwards or is already on the screen. Without a typed code, the page falls back
 * on the activation in the local storage.
 */
import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import type { QuestionEvent } from '#kormex/records/QuestionEvent';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();

/** Opens a link with an activation code, and answers the question about it so that the code is used. */
async function openActivationLink(): Promise<void> {
  await screen.logInAs('AWHITFIELD');
  // Both values must be set before the status check, which raises the question about the link.
  Object.assign(kormex, { handleOpenUrl: true, activationToBePrefilled: 'CODE567890' });
  screen.wrapper.checkOpenUrlStatus(true);
  // The question is the first event on the screen. Its callback is run through the controller, as
  // if the traveller had answered.
  const { callbackScope: scope, callbackNo: fn } = screen.events[0] as unknown as QuestionEvent;
  screen.controller.$callback({ fn, scope });
}
const readCode = (): string | undefined => document.querySelector<HTMLInputElement>('[name=activationCode]')?.value;

test('the activation code of an opened link is filled in when the login page is shown later', async () => {
  await screen.showPage('kormex/settings');
  await openActivationLink();
  await vi.waitUntil(() => screen.opened.includes('kormex/login'));
  await screen.showPage('kormex/login');
  // The code is cleared once it has been filled in, so it is used for a single visit to the page.
  expect([readCode(), kormex.activationToBePrefilled]).toEqual(['CODE567890', null]);
});

test('the activation code of an opened link is also filled in if the login page is still open', async () => {
  await screen.showPage('kormex/login');
  await openActivationLink();
  // The page isn't shown again here, so the field has to change on the open page. This happens
  // with a delay, hence the polling.
  await vi.waitUntil(() => readCode() === 'CODE567890');
});

test('Enter in an empty field logs in with the stored activation, and shows an error if there is none', async () => {
  // The mock keeps the test from really logging in.
  const logIn = vi.spyOn(screen.controller, 'chooseLoginMethod').mockReturnValue();
  const submit = async (): Promise<string[]> => {
    await screen.showPage('kormex/login');
    document.querySelector<HTMLInputElement>('[name=activationCode]')?.focus();
    await userEvent.keyboard('{Enter}');
    return screen.read('.tooltip-error');
  };
  expect(await submit()).toHaveLength(1);
  expect(logIn).not.toHaveBeenCalled();
  const activation = { farmUrl: location.host, homeCommunity: 'NORDMAIN', language: 'GB', deviceIdCode: 'D1' };
  localStorage.setObject('activationData', activation);
  // The second call renders the page anew, now with a stored activation, so the same key press
  // gives no error.
  expect(await submit()).toEqual([]);
  expect(logIn).toHaveBeenCalledExactlyOnceWith();
});
