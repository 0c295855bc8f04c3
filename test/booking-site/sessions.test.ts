/*
 * Moves a fake clock forward and reopens a session by its id, to check when inactivity ends it.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { SiteClient } from '#site/SiteClient';
import { createTestSite } from './testSite';

afterEach(() => vi.useRealTimers());

test('a session ends when it is idle for longer than the site allows', () => {
  const advanceMinutes = (count: number): void => void vi.setSystemTime(Date.now() + count * 60_000);
  vi.useFakeTimers();
  const site = createTestSite();
  const client = new SiteClient(site, site.travellers[0]);
  const { session } = client;
  client.logIn();
  advanceMinutes(19);
  expect(site.sessions.open(session.id)).toBe(session);
  advanceMinutes(19);
  // 38 minutes have passed since the login, but only 19 since the last opening, which counts as
  // activity.
  expect(site.sessions.open(session.id)).toBe(session);
  advanceMinutes(21);
  // The expired id yields a session without a login.
  expect(site.sessions.open(session.id)).toMatchObject({ login: null });
});

test.each([0, undefined])('with an inactivity limit of %s minutes, a session does not expire', (limit) => {
  vi.useFakeTimers();
  const site = createTestSite();
  const client = new SiteClient(site, site.travellers[0]);
  client.logIn();
  // Set after the login, so the limit must be read when the session is opened, here a day later.
  site.parameters.NORDMAIN.SITE_INACTIVITY_TIMEOUT = limit;
  vi.setSystemTime(Date.now() + 86_400_000);
  expect(site.sessions.open(client.session.id)).toBe(client.session);
});
