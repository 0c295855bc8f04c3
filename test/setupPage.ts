import { afterEach } from 'vitest';
import { noteError } from './errors';
import { logged } from './framework';

console.error = (message, cause) => {
  // The runner prints what the listeners below hear
  if (!(message instanceof Event)) noteError(message, cause);
};
addEventListener('error', ({ error, message }) => noteError(error ?? message));
addEventListener('unhandledrejection', ({ reason }) => noteError(reason));

afterEach(() => {
  logged.length = 0;
});
