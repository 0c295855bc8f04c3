import { expect, onTestFinished } from 'vitest';
import type { ResponseModel } from '#kormex/controller/server/responses';
import { findTraveller } from '#site/data/travellers';
import { SiteClient } from '#site/SiteClient';
import type { SiteState } from '#site/SiteState';
import { createSite, type Site } from '#site/site';

/**
 * Creates a sample booking site for the running test. The test fails if the site receives an invalid request. A test
 * that sends one on purpose must remove the report from `invalidRequests`.
 */
export function createTestSite(): Site {
  const site = createSite();
  onTestFinished(() => {
    expect(site.invalidRequests, 'The booking site received invalid requests').toEqual([]);
  });
  return site;
}

/** Logs the traveller in, which ends any earlier session of the same traveller. */
export function logInTo(site: Site, loginName: string): SiteClient {
  const client = new SiteClient(site, findTraveller(loginName, site.travellers));
  expect(client.logIn({}, 'mobileSessionDuplicated').user?.userId).toBe(loginName);
  return client;
}

export const readCode = ({ errors }: ResponseModel): unknown => errors?.[0].code;

/**
 * Checks that the site has rejected a request: the response contains only an error, and the site has reported the given
 * reason. Removes the report from `invalidRequests`.
 */
export function expectViolation({ invalidRequests }: SiteState, response: ResponseModel, reason: string): void {
  expect(Object.keys(response)).toEqual(['errors']);
  expect(readCode(response)).toBe('400');
  expect(invalidRequests.splice(0)).toEqual([expect.stringContaining(reason)]);
}
