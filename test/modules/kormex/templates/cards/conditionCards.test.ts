/*
 * Checks the cards that explain the conditions of a fare: purchase conditions, mini rules and the
 * conditions of web fares. The tests share one screen: they put data into its controller or into
 * the card, render the card, and compare the text that the page then shows. A purchase condition
 * card starts collapsed, and a tap on it shows conditions that come from the test site, a replaced
 * request method or the card's own data.
 */
import { expect, test, vi } from 'vitest';
import { listConditionCards } from '#kormex/js/fares/conditionCards';
import type { WebfareRule } from '#kormex/records/booking/WebBookingDetailsModel';
import type { MiniRule } from '#kormex/records/fares/MiniRule';
import type { FirstCategory } from '#kormex/records/fares/PurchaseCondition';
import type { PurchaseConditionCardData } from '#kormex/records/fares/PurchaseConditionCardData';
import { load } from '#test/framework';
import { createTestScreen } from '#test/modules/kormex/screen';
import { planTrip } from '../pages/summaryConfirmation/planTrip';

const screen = createTestScreen();

/** Renders the card for a category of fare conditions. The card is collapsed. */
async function showConditions(code: FirstCategory): Promise<PurchaseConditionCardData> {
  const { label } = screen.controller.getResourceSet().res.purchaseCondition;
  const data = listConditionCards(label, 'Standard').find(({ code1 }) => code1 === code);
  if (!data) throw new Error(`There is no card for ${code}`);
  await screen.showCard('modules.kormex.templates.cards.cards.PurchaseConditionCard', data);
  return data;
}

const countRequests = (): number =>
  screen.events.filter(({ name }) => name === 'purchaseCondition.conditionLoading').length;

test('a card requests its conditions only once, and separates the pages of the text', async () => {
  await planTrip(screen, ['AIR', 'LHR', 'CDG', 'AIR', 'AIR']);
  await showConditions('PE');
  expect(screen.read('[aria-expanded]')).toEqual(['Penalties and Surcharges']);
  screen.tap('.article');
  expect(screen.read('.loader')).toEqual(['Loading']);
  // The request method is not replaced here, so the answer comes later, and the loader has to be
  // checked before this wait.
  await screen.waitForSite();
  expect(screen.read('.highlight')).toEqual(['Penalties', 'Surcharges']);
  expect(screen.read('.ruleText')[0]).toMatch(/^CHANGES .*CANCELLATIONS/);
  expect(document.querySelectorAll('.ruleText p')).toHaveLength(2);
  // The second tap collapses the card and the third expands it again; both pages return without a
  // wait and the count stays at one, because the card keeps its conditions.
  screen.tap('.article');
  expect(screen.read('.highlight, .loader')).toEqual([]);
  screen.tap('.article');
  expect(screen.read('.highlight')).toHaveLength(2);
  expect(countRequests()).toBe(1);
});

test('a card reports its own failure, and ignores the failure of another card', async () => {
  await showConditions('VC');
  // A request that is never answered keeps the loader in place, so only the events below can end
  // it. The one for PE must leave this card alone, since its code is VC.
  screen.controller._submitJsonRequest = vi.fn();
  screen.tap('.article');
  screen.controller.raiseEvent({ name: 'purchaseCondition.errorDuringLoad', code: 'PE' });
  expect(screen.read('.loader')).toHaveLength(1);
  screen.controller.raiseEvent({ name: 'purchaseCondition.errorDuringLoad', code: 'VC' });
  expect(screen.read('#contentVC')).toEqual(['No Information Available']);
});

// The rows lack information at different depths: no list at all, an entry without categories, and
// an entry for the right code whose categories are null or have no conditions.
test.each([
  { purcCondtions: null },
  { purcCondtions: [{ toCode: null, toName: null, categories: null }] },
  {
    purcCondtions: [
      { toCode: 'VC', toName: 'Changes', categories: [null, { code: 'VC', name: '', conditions: null }] },
    ],
  },
])('a card reports missing information after the response %j', async (model) => {
  await showConditions('VC');
  const { controller } = screen;
  // Answers within the tap itself and hands the callback its own arguments, so the text can be
  // read without a wait.
  controller._submitJsonRequest = (_action, _input, { fn, args }) => {
    fn.call(controller, { response: { model } } as never, args);
  };
  screen.tap('.article');
  expect(screen.read('#contentVC')).toEqual(['No Information Available']);
});

test('a card also stops loading in the embedded application if there are no conditions', async () => {
  const errors = [{ code: '8107', localizedMessage: 'No conditions', type: 'E' }];
  const responses = [['TR', { purchaseCondtionsList: [] }] as const, ['DA', { errors }] as const];
  await load('modules.purchaseconditions.PurchaseConditions');
  const module = new modules.purchaseconditions.PurchaseConditions();
  module.$on({ '*': { fn: screen.controller.onSubModuleEvent, scope: screen.controller } });
  screen.wrapper.purchaseConditions = module.$publicInterface() as never;
  kormex.appCtrl.getIsOutlookContext = () => true;
  for (const [code, model] of responses) {
    // The check for the loader has to sit inside the replaced method, because the answer follows
    // before the tap returns, and the loader is gone by then.
    screen.controller.submitJsonRequest = (_action, input, callback) => {
      expect(screen.read('.loader')).toHaveLength(1);
      // The framework would send undefined as a text, which the booking site rejects.
      expect(Object.values(input as object)).not.toContain(undefined);
      module.$callback(callback as never, { response: { model } });
    };
    await showConditions(code);
    screen.tap('.article[aria-expanded=false]');
    expect(screen.read(`#content${code}`)).toEqual(['No Information Available']);
  }
});

test('shows markup in a rule as text', async () => {
  const data = await showConditions('SO');
  const conditions = ['<img src=x onerror=alert(1)>\n>\nNO STOPOVERS'];
  // The card was rendered with this same object, so conditions stored now are there when the tap
  // expands it.
  data.purcConditions = [{ toCode: 'SO', toName: '<b>Stop</b>', categories: [{ code: 'SO', name: '', conditions }] }];
  screen.tap('.article');
  // The sequence of bracket, line break, bracket and line break is dropped from the text, so the
  // tag is shown without its closing bracket.
  expect(screen.read('.highlight, .ruleText')).toEqual(['<b>Stop</b>', '<img src=x onerror=alert(1)NO STOPOVERS']);
  expect(document.querySelector('img')).toBeNull();
});

const createRoute = (fromName: string, toName: string) => ({ fromName, toName });

/**
 * The count decides how many bounds the rule describes: 0 gives none, 1 gives Paris to Nice with
 * Flex, and 2 adds the way back with Light.
 */
function createRule(boundCount: number, names: string[]): MiniRule {
  return {
    locationsInfo: [createRoute('Paris', 'Nice'), createRoute('Nice', 'Paris')].slice(0, boundCount),
    fareInformation: [{ fareInfName: 'Flex' }, { fareInfName: 'Light' }].slice(0, boundCount),
    categories: names.map((name) => ({ name, situations: {}, uncategorizedSituations: [] })),
  };
}

async function showMiniRules(rules: MiniRule[] | null): Promise<void> {
  screen.controller.data.minirules = rules;
  await screen.showCard('modules.kormex.templates.cards.cards.MiniRulesCard', {});
}

test('mini rules have a heading for each bound, and omit repeated categories', async () => {
  await showMiniRules([createRule(1, ['Change', 'Refund', 'Change'])]);
  expect(screen.read('.miniRules b, .highlight')).toEqual([
    'Paris to Nice',
    'Fare Information: Flex',
    'Change',
    'Refund',
  ]);
  // Six categories are shared between two bounds: the heading of the second is followed by only
  // the last three, Change, Refund and Stay. Reading from the end leaves out the first bound.
  await showMiniRules([createRule(1, ['A']), createRule(2, ['A', 'B', 'C', 'Change', 'Refund', 'Stay'])]);
  const second = ['Nice to Paris', 'Fare Information: Light', 'Change', 'Refund', 'Stay'];
  expect(screen.read('.miniRules:last-child :is(b, .highlight)').slice(-5)).toEqual(second);
  await showMiniRules([{ ...createRule(1, []), fareInformation: null }]);
  expect(screen.read('.miniRules b').slice(-2)).toEqual(['Paris to Nice', 'Fare Information:']);
  await showMiniRules(null);
  expect(screen.read('.miniRules').slice(-1)).toEqual(['Please check Complete Fare Rules for more details']);
});

test('a mini rule can contain text formatting, but no other markup', async () => {
  const rule = createRule(0, ['Change']);
  const rules = ['<b>Charge <i>50</i></b> EUR', '<b onclick="alert(1)">x</b>', '<script>alert(1)</script><u>open'];
  Object.assign(rule.categories?.[0] ?? {}, {
    situations: {
      AFTER_DEPARTURE: { name: 'After', rules },
      BEFORE_DEPARTURE: { name: 'Before', rules: null },
      BEFORE_DEPARTURE_NO_SHOW: { name: 'No show', rules: [''] },
    },
    uncategorizedSituations: ['&lt;b&gt;'],
  });
  await showMiniRules([rule]);
  // Markup survives only in the first rule, whose tags are plain and closed. An attribute or a
  // script turns all tags of a rule into text, even the underline beside the script. Text that is
  // already escaped is escaped once more, so that it is shown as written.
  expect([...document.querySelectorAll('ul ul ul li')].map(({ innerHTML }) => innerHTML)).toEqual([
    '<b>Charge <i>50</i></b> EUR',
    '&lt;b onclick="alert(1)"&gt;x&lt;/b&gt;',
    '&lt;script&gt;alert(1)&lt;/script&gt;&lt;u&gt;open',
    '&amp;lt;b&amp;gt;',
  ]);
  // Before and No show have no heading, because null or a single empty text leaves nothing to list
  // under them.
  expect(screen.read('em')).toEqual(['After', 'Other']);
});

test('the conditions of a web fare contain only text and links to web addresses', async () => {
  // Marks content as a link if it has a colon, so the script address is marked as one too, and the
  // card itself has to refuse it.
  const rule = (title: string, content: string, name?: string): WebfareRule => ({
    title,
    name,
    content,
    isLink: content.includes(':'),
  });
  const webfareDetailsList = [
    rule('Bags', 'One bag', 'Luggage'),
    rule('Terms', 'https://air.example/terms'),
    rule('Trap', 'javascript:alert(1)'),
  ];
  await screen.showCard('modules.kormex.templates.cards.cards.WebfarePurcConditionCard', {
    webfarePurchaseDetails: { webfareDetailsList },
  });
  expect(screen.read('b')).toEqual(['Luggage', 'Terms', 'Trap']);
  expect([...document.querySelectorAll('a')].map((link) => link.getAttribute('href'))).toEqual([
    'https://air.example/terms',
    null,
  ]);
  // Replaced so that no window opens. A click on the link without an address must not get this
  // far, which leaves one call.
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  for (const link of document.querySelectorAll('a')) link.click();
  expect(open.mock.calls.map(([address]) => address)).toEqual(['https://air.example/terms']);
});
