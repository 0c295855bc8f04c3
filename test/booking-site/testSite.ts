import { expect, onTestFinished } from 'vitest';
import { createSite, type Site } from '#site/site';

/** A site for the running test, which fails if it sends a wrong request. One that is meant is taken off `violations`. */
export function createTestSite(): Site {
  const site = createSite();
  onTestFinished(() => {
    expect(site.violations, 'The booking site has got wrong requests').toEqual([]);
  });
  return site;
}
