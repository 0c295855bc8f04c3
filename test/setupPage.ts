import { afterEach } from 'vitest';
import { recordError } from './errors';
import { logged } from './framework';

console.error = (message, cause) => {
  // Skip error events, which the test runner prints: the listeners below already record them.
  if (!(message instanceof Event)) recordError(message, cause);
};
addEventListener('error', ({ error, message }) => recordError(error ?? message));
addEventListener('unhandledrejection', ({ reason }) => recordError(reason));

afterEach(() => {
  logged.length = 0;
});
