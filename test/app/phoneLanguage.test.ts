/*
 * Collects the paths of the text files that a phone with the locale es-AR requests, and compares
 * them after a login and again after a reset.
 */
import { expect, test } from 'vitest';
import { createTestApplication } from './application';

const application = createTestApplication({ locale: 'es-AR' });

test("all three text files are in the phone's language before the login, and again after a reset", async () => {
  const { page } = application;
  const files: string[] = [];
  page.on('request', (request) => files.push(...(/(?<=\/resources\/)\w+\/\w+(?=\.json)/.exec(request.url()) ?? [])));
  // splice(0) empties the list, so each call returns just the files requested since the previous
  // one.
  const takeFiles = (): string[] => [...new Set(files.splice(0))].sort();
  const inFolder = (folder: string): string[] => ['errors', 'globals', 'resources'].map((name) => `${folder}/${name}`);

  await application.logInAndOpen('kormex/settings');
  expect(takeFiles()).toEqual([...inFolder('es'), ...inFolder('gb')]);
  await page.tap('.btnReset');
  await page.tap('.popupYesNoQuestionYesBtn');
  await application.waitForPage('kormex/login');
  expect(takeFiles()).toEqual(inFolder('es'));
});
