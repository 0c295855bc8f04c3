import { afterEach } from 'vitest';
import { noteError } from './errors';
import { logged } from './framework';

console.error = noteError;
addEventListener('error', ({ error, message }) => noteError(error ?? message));
addEventListener('unhandledrejection', ({ reason }) => noteError(reason));

afterEach(() => {
  logged.length = 0;
});
