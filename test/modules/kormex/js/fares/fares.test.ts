/*
 * Checks the short texts and flags that are derived from fares and flights: fare family names, the
 * baggage flag and the operating carriers. The fares are partial objects with a cast, so they hold
 * just the fields that these cases need.
 */
import { expect, test } from 'vitest';
import { readBagFlag } from '#kormex/js/fares/bags';
import { joinFareFamilies, prepareFareFamilyLabel } from '#kormex/js/fares/fareFamilies';
import { formatOperatorNames } from '#kormex/js/fares/operators';
import type { MidMarketFare, MidMarketSegment } from '#kormex/records/fares/MidMarketFare';

// Repeated codes are not dropped everywhere: A, A, B, B keeps both B, and ECO, FLEX, ECO keeps the
// second ECO. A missing code leaves no separator behind.
test.each([
  [['ECO', 'ECO'], 'ECO'],
  [['A', 'A', 'B', 'B'], 'A●B●B'],
  [['ECO', 'FLEX', 'ECO'], 'ECO●FLEX●ECO'],
  [[null, 'ECO'], 'ECO'],
  [[], ''],
])('joins the fare families %j as "%s"', (codes, text) => {
  expect(joinFareFamilies(codes)).toBe(text);
});

/**
 * A null inbound name leaves the inbound segment out, while an empty one adds a segment whose name
 * is missing. The additional fields go to the outbound segment only.
 */
function createFare(outbound: string, inbound: string | null, more: Partial<MidMarketSegment> = {}): MidMarketFare {
  const segments = [{ bound: 'outbound', fareFamily: outbound, ...more }] as MidMarketSegment[];
  if (inbound !== null) segments.push({ bound: 'inbound', fareFamily: inbound } as MidMarketSegment);
  return { segments } as MidMarketFare;
}

// One missing name becomes a dash, but two missing names give an empty label, not "- / -". Equal
// names are written once. Markup is removed along with the space inside the name.
test.each([
  [createFare('ECO', 'ECO'), 'R', 'ECO'],
  [createFare('ECO', ''), 'R', 'ECO / -'],
  [createFare('', 'FLEX'), 'R', '- / FLEX'],
  [createFare('', ''), 'R', ''],
  [createFare('ECO', null), 'O', 'ECO'],
  [createFare('<b>No <i>frills</i></b>', null), 'O', 'Nofrills'],
] as const)('for the fare %j and the trip type "%s", returns the name "%s"', (fare, tripType, Name) => {
  const named = { Name, FareFamily: true };
  expect(prepareFareFamilyLabel(fare, tripType)).toEqual(named);
  // The first call has stored dashes in place of missing names. A second call must return the same result.
  expect(prepareFareFamilyLabel(fare, tripType)).toEqual(named);
});

test('reports that the booking site has no description of a fare family', () => {
  // The fares above leave isFareFamily out and still get true, so it takes an explicit false to
  // clear the flag.
  expect(prepareFareFamilyLabel(createFare('ECO', null, { isFareFamily: false }), 'O').FareFamily).toBe(false);
});

// The first allowance alone decides: a null there gives null even if a later flight has a bag, and
// "23K" in second place does no harm.
test.each([
  [['1', null], 1],
  [[null, '1'], null],
  [['2', '0', null], 2],
  [['1', '23K'], 1],
  [[''], null],
  [[], null],
])('for the allowances %j, returns the baggage flag %s', (allowances, flag) => {
  expect(readBagFlag(allowances)).toBe(flag);
});

test('lists the operating carriers in the order of the flights, without consecutive duplicates', () => {
  // The null entry must not end a run: BA, BA, null, BA counts as one BA. The last BA is listed
  // again because IB comes between.
  const operators = ['BA', 'BA', null, 'BA', 'IB', 'BA'].map((code) => code && { code, name: `Carrier ${code}` });
  const segments = operators.map((operatedCompany) => ({ operatedCompany: operatedCompany || null }));
  expect(formatOperatorNames(segments)).toBe('Carrier BA, Carrier IB, Carrier BA');
  expect(formatOperatorNames([{}])).toBe('');
});
