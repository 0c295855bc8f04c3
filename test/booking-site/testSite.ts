import { expect, onTestFinished } from 'vitest';
import type { AnswerModel } from '#kormex/controller/server/answers';
import { findTraveller } from '#site/data/travellers';
import type { SiteState } from '#site/SiteState';
import { createSite, type Site } from '#site/site';
import { Visitor } from '#site/Visitor';

/** A site for the running test, which fails if it sends a wrong request. One that is meant is taken off `violations`. */
export function createTestSite(): Site {
  const site = createSite();
  onTestFinished(() => {
    expect(site.violations, 'The booking site has got wrong requests').toEqual([]);
  });
  return site;
}

/** Ends an earlier session of the same traveller. */
export function logInTo(site: Site, loginName: string): Visitor {
  const visitor = new Visitor(site, findTraveller(loginName, site.travellers));
  expect(visitor.logIn({}, 'mobileSessionDuplicated').user?.userId).toBe(loginName);
  return visitor;
}

export const readCode = ({ errors }: AnswerModel): unknown => errors?.[0].code;

/** The site has answered with nothing but an error, and has kept that reason. */
export function expectViolation({ violations }: SiteState, answer: AnswerModel, reason: string): void {
  expect(Object.keys(answer)).toEqual(['errors']);
  expect(readCode(answer)).toBe('400');
  expect(violations.splice(0)).toEqual([expect.stringContaining(reason)]);
}
