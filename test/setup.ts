import { beforeEach, vi } from 'vitest';
import { checkErrors } from './errors';

// A busy machine takes its time; a wait that succeeds is not slower for it
const patience = { timeout: 20_000, interval: 20 };
const { waitFor, waitUntil } = vi;
vi.waitFor = (callback, options) => waitFor(callback, options ?? patience);
vi.waitUntil = (callback, options) => waitUntil(callback, options ?? patience);

// After the test's own hooks, whether or not they fail
beforeEach(({ onTestFinished }) => onTestFinished(checkErrors));
