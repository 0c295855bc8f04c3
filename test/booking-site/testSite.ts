import { expect, onTestFinished } from 'vitest';
import type { ResponseModel } from '#kormex/controller/server/responses';
import { findTraveller } from '#site/data/travellers';
import type { SiteState } from '#site/SiteState';
import { createSite, type Site } from '#site/site';
import { Visitor } from '#site/Visitor';

/**
 * Creates a sample booking site for the running test. The test fails if the site receives an invalid request. A test
 * that sends one on purpose must remove the report from `violations`.
 */
export function createTestSite(): Site {
  const site = createSite();
  onTestFinished(() => {
    expect(site.violations, 'The booking site has got wrong requests').toEqual([]);
  });
  return site;
}

/** Logs the traveller in, which ends any earlier session of the same traveller. */
export function logInTo(site: Site, loginName: string): Visitor {
  const visitor = new Visitor(site, findTraveller(loginName, site.travellers));
  expect(visitor.logIn({}, 'mobileSessionDuplicated').user?.userId).toBe(loginName);
  return visitor;
}

export const readCode = ({ errors }: ResponseModel): unknown => errors?.[0].code;

/**
 * Checks that the site has rejected a request: the response contains only an error, and the site has reported the given
 * reason. Removes the report from `violations`.
 */
export function expectViolation({ violations }: SiteState, answer: ResponseModel, reason: string): void {
  expect(Object.keys(answer)).toEqual(['errors']);
  expect(readCode(answer)).toBe('400');
  expect(violations.splice(0)).toEqual([expect.stringContaining(reason)]);
}
