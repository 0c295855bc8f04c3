/*
 * Causes errors on purpose to prove that the error check of the test suite notices them, whichever
 * way they arise.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { attempt } from '#kormex/js/shared/attempt';
import { checkErrors, expectErrors, listMissingErrors } from './errors';
import { createMainController, startMainController } from './modules/kormex/mainController';

beforeAll(startMainController);
// `void` discards the result, since Vitest would call a returned function as a cleanup.
beforeEach(() => void createMainController());

function fail(): never {
  throw new TypeError('planted');
}

test.fails('an unexpected error makes the test fail', () => {
  Vanto.$logError('planted');
});

test.each([
  ["the framework's log", () => Vanto.$logError('planted')],
  ["the application's log", () => attempt('Test', 'fail', fail)],
  ['the console', () => console.error('planted')],
  ['a timer', () => setTimeout(fail)],
  ['a promise', () => Promise.resolve().then(fail)],
])('an error in %s is recorded', async (_where, cause) => {
  expectErrors('planted');
  cause();
  // Errors from the timer and the promise occur only after `cause` has returned, so the list is
  // polled until it is empty.
  await expect.poll(listMissingErrors).toEqual([]);
});

test('a test fails if an expected error is missing, or if any other error occurs', () => {
  expectErrors('No such trip', /^Timeout/);
  console.error('No such trip: AAA111');
  console.error('No such page');
  // `checkErrors` also clears both lists, so the check that follows this test finds nothing left.
  expect(checkErrors).toThrow(new Error('Unexpected error: No such page\nAn expected error did not occur: /^Timeout/'));
});
