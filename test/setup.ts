import { beforeEach, vi } from 'vitest';
import { checkErrors } from './errors';

// Waits have a long timeout because a busy machine can be slow. The timeout doesn't delay a wait that succeeds.
const defaultWaitOptions = { timeout: 20_000, interval: 20 };
const { waitFor, waitUntil } = vi;
vi.waitFor = (callback, options) => waitFor(callback, options ?? defaultWaitOptions);
vi.waitUntil = (callback, options) => waitUntil(callback, options ?? defaultWaitOptions);

// Callbacks of `onTestFinished` run after the test's own hooks, even if one of these fails.
beforeEach(({ onTestFinished }) => onTestFinished(checkErrors));
