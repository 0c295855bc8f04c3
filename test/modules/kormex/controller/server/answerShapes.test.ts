/*
 * Checks two steps that deal with the data of a server answer: isModelOf decides whether a model
 * fits the action it answers, and dropGaps removes null entries from lists. Both are called
 * directly with small models, without a controller or a network.
 */
import { expect, test } from 'vitest';
import { isModelOf } from '#kormex/controller/server/answerShapes';
import { dropGaps } from '#kormex/controller/server/dropGaps';

// What fits depends on the action. A null entry is refused in pnrsList but accepted in
// engagementCodes and boundTrips, and deleteElement accepts a boundTrips object. For json, '' and
// '{}' fit, while 'x' and an object don't. A fileAsString of the wrong type passes only together
// with a readable error.
test.each([
  ['retrieve', { recLoc: 'K7WQ2M', airItineraries: [{}], trains: null }, true],
  ['retrieve', { recLoc: null, airItineraries: null }, false],
  ['retrieve', { recLoc: 'K7WQ2M', airItineraries: { 0: {} } }, false],
  ['retrieve', { recLoc: 'K7WQ2M', hotels: [7] }, false],
  ['getPnrsList', { pnrsList: [] }, true],
  ['getPnrsList', { pnrsList: [null] }, false],
  ['getProjectCodes', { engagementCodes: [null, {}] }, true],
  ['getProjectCodes', { engagementCodes: [7, {}] }, false],
  ['summary', { boundTrips: [null, { boundItineraryList: [null, {}] }], json: '' }, true],
  ['summary', { boundTrips: [{ boundItineraryList: [{}] }], json: 'x' }, false],
  ['autoComplete', {}, true],
  ['autoComplete', { fileAsString: ['#LHR'] }, false],
  ['autoComplete', { fileAsString: ['#LHR'], errors: [{ code: '1' }] }, true],
  ['summary', { pageTicket: ['1'] }, false],
  ['deleteElement', { boundTrips: { boundItineraryList: [{}] } }, true],
  ['summary', { boundTrips: null, justifications: [], json: '{}' }, true],
  ['summary', { boundTrips: [], json: {} }, false],
  ['getCarTerms@packageshopper', { terms: null }, true],
  ['getCarTerms@packageshopper', { terms: [{}] }, false],
] as const)('an answer to %s with %j fits: %s', (action, model, fits) => {
  expect(isModelOf(action, model)).toBe(fits);
});

test('null entries are taken out of lists, but where a place has a meaning', () => {
  const [one, other] = [{ id: 1 }, { id: 2 }];
  // In prices the null is removed and the list gets shorter. In pricingSolutionsIds it stays, so
  // that the other entries keep their index.
  const offer = { prices: [one, null, other], baggages: [null, one, other], pricingSolutionsIds: ['10', null] };
  expect(dropGaps({ offers: [null, offer, null], empty: [null], hotels: '', name: '' })).toEqual({
    offers: [{ prices: [one, other], baggages: [null, other], pricingSolutionsIds: ['10', null] }],
    empty: [],
    ...{ hotels: null, name: '' },
  });
});
