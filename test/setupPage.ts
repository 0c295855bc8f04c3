import { afterEach } from 'vitest';
import { noteError } from './errors';
import { logged } from './framework';

console.error = (message, cause) => {
  // Skip error events, which the test runner prints: the listeners below already record them.
  if (!(message instanceof Event)) noteError(message, cause);
};
addEventListener('error', ({ error, message }) => noteError(error ?? message));
addEventListener('unhandledrejection', ({ reason }) => noteError(reason));

afterEach(() => {
  logged.length = 0;
});
