/*
 * Checks that the outline of a focused field follows an environment setting when it is defined,
 * changed and removed. The computed style of a real input field is read after each update.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.environment.VisualFocus');
});

test('the focused element has an outline while the setting defines one', async () => {
  document.body.innerHTML = '<input>';
  const field = document.body.firstElementChild as HTMLInputElement;
  field.focus();
  // The promise resolves in the callback of the update, so the styles are read only after the
  // setting has been applied.
  const set = (appOutlineStyle: string | null): Promise<void> =>
    new Promise((resolve) => vanto.core.AppEnvironment.updateEnvironment({ appOutlineStyle }, () => resolve()));
  expect(Vanto.getClassRef('vanto.utils.VisualFocus')).toBeUndefined();
  await set('3px dotted rgb(1, 2, 3)');
  expect(getComputedStyle(field).outline).toBe('rgb(1, 2, 3) dotted 3px');
  await set('5px solid rgb(1, 2, 3)');
  expect(getComputedStyle(field).outlineWidth).toBe('5px');
  field.blur();
  expect(getComputedStyle(field).outlineStyle).toBe('none');
  field.focus();
  await set(null);
  // Only the colour is compared, since the browser may draw its own outline around a focused
  // field.
  expect(getComputedStyle(field).outlineColor).not.toBe('rgb(1, 2, 3)');
});
