/*
 * Normalises section configurations with validation switched off and on, and checks that both ways
 * fill in equal defaults without logging errors. The validator option is shared, so complete sets
 * it before each run.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { SectionConfiguration } from '#vanto/templates/SectionConfiguration';

beforeAll(async () => {
  await startFramework({ debug: false });
  await load('vanto.templates.CfgBeans');
});

test.each<[SectionConfiguration]>([
  [{}],
  [{ id: 'a', type: 'p', processingLabel: 'wait', on: { click: 'go' }, bindRefreshTo: [{ inside: {} }] }],
  [
    {
      bindRefreshTo: [{ inside: {}, to: 'x', recursive: false }],
      bindProcessingTo: { inside: { busy: true }, to: 'busy' },
    },
  ],
])('a section gets the same default values with and without validation: %j', (configuration) => {
  const complete = (checkEnabled: boolean): SectionConfiguration => {
    const { JsonValidator } = vanto.core;
    JsonValidator._options.checkEnabled = checkEnabled;
    // The defaults are read back from request.json; the clone keeps the table row unchanged for
    // the next run.
    const request = { json: structuredClone(configuration), beanName: 'vanto.templates.CfgBeans.SectionCfg' };
    expect(JsonValidator.normalize(request)).toBe(true);
    return request.json;
  };
  expect(complete(false)).toEqual(complete(true));
  // Two undefined values would fail here too, so every row must end up with an inside object, and
  // each run with its own.
  expect(complete(false).bindProcessingTo?.inside).not.toBe(complete(false).bindProcessingTo?.inside);
  expect(takeErrors()).toEqual([]);
});
