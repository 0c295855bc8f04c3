import { beforeEach, vi } from 'vitest';
import { checkErrors } from './errors';

// Waits have a long timeout because a busy machine can be slow. The timeout doesn't delay a wait that succeeds.
const patience = { timeout: 20_000, interval: 20 };
const { waitFor, waitUntil } = vi;
vi.waitFor = (callback, options) => waitFor(callback, options ?? patience);
vi.waitUntil = (callback, options) => waitUntil(callback, options ?? patience);

// Callbacks of `onTestFinished` run after the test's own hooks, even if one of these fails.
beforeEach(({ onTestFinished }) => onTestFinished(checkErrors));
