/*
 * Checks which events the purchase conditions module raises for a response. Each case replaces the
 * controller's submitJsonRequest with a function that answers at once with the model of the case.
 * The module's events are therefore already collected when retrieveMiniRules returns, and the test
 * can compare them without waiting.
 */
import { beforeAll, expect, test } from 'vitest';
import type { MiniRulesRequest } from '#kormex/records/fares/MiniRule';
import { load } from '#test/framework';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';

beforeAll(async () => {
  await startMainController();
  await load('modules.purchaseconditions.PurchaseConditions');
});

const message = { code: '8107', localizedMessage: 'Not sold here' };
const request: MiniRulesRequest = { pageTicket: 'T1', flowContext: 'Standard', solutionId: 'P1' };

test.each([
  ['errors and warnings', { errors: [message], warnings: [message] }, ['error']],
  ['warnings', { warnings: [message], miniRulesList: [] }, ['warning', 'miniRulesAvailable']],
  ['rules', { miniRulesList: [] }, ['miniRulesAvailable']],
  ['no data', undefined, ['error']],
])('raises the right events once for a response with %s', (_content, model, names) => {
  const { controller } = createMainController();
  const module = new modules.purchaseconditions.PurchaseConditions();
  const eventNames: string[] = [];
  // The listener takes events of every name, so an extra or repeated event also fails the exact
  // comparison below.
  module.$on({ '*': { fn: ({ name }: { name: string }) => void eventNames.push(name), scope: module } });
  controller.submitJsonRequest = (_action, _input, callback) =>
    module.$callback(callback as never, { response: { model } });
  module.retrieveMiniRules(request);
  expect(eventNames).toEqual(names.map((name) => `purchaseConditions.${name}`));
});
