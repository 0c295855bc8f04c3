import { expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import type { QuestionEvent } from '#kormex/records/QuestionEvent';
import { useScreen } from '#test/modules/kormex/screen';

const screen = useScreen();

/** Opens a link with an activation code, and says that the code is to be used. */
async function takeCode(): Promise<void> {
  await screen.logInAs('AWHITFIELD');
  Object.assign(kormex, { handleOpenUrl: true, activationToBePrefilled: 'CODE567890' });
  screen.wrapper.checkOpenUrlStatus(true);
  const { callbackScope: scope, callbackNo: fn } = screen.events[0] as unknown as QuestionEvent;
  screen.controller.$callback({ fn, scope });
}
const readCode = (): string | undefined => document.querySelector<HTMLInputElement>('[name=activationCode]')?.value;

test('the code of an opened link stands in its field when the login page comes, however late', async () => {
  await screen.showPage('kormex/settings');
  await takeCode();
  await vi.waitUntil(() => screen.opened.includes('kormex/login'));
  await screen.showPage('kormex/login');
  expect([readCode(), kormex.activationToBePrefilled]).toEqual(['CODE567890', null]);
});

test('it stands there, too, when the login page has not gone yet', async () => {
  await screen.showPage('kormex/login');
  await takeCode();
  await vi.waitUntil(() => readCode() === 'CODE567890');
});

test('after a failed login Enter in an empty field logs in by the activation; without one the tag is needed', async () => {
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
  expect(await submit()).toEqual([]);
  expect(logIn).toHaveBeenCalledExactlyOnceWith();
});
