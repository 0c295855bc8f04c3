import { afterEach, expect, test, vi } from 'vitest';
import { travellers } from '#site/data/travellers';
import { openSession } from '#site/sessions';

afterEach(() => vi.useRealTimers());

test('a session ends when it is left alone for longer than the site allows', () => {
  const minutes = (count: number): void => void vi.setSystemTime(Date.now() + count * 60_000);
  vi.useFakeTimers();
  const session = openSession(undefined);
  session.traveller = travellers[0];
  minutes(19);
  expect(openSession(session.id)).toBe(session);
  minutes(19);
  expect(openSession(session.id)).toBe(session);
  minutes(21);
  expect(openSession(session.id)).toMatchObject({ traveller: null });
});
