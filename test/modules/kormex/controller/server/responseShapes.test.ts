/*
 * Checks two steps for models from the server: hasExpectedShape decides whether a model fits an
 * action, and normaliseEmptyValues tidies its lists. Both get plain objects, without a controller
 * or shared state, so the order of the rows doesn't matter. The shape rules depend on the action:
 * a list of messages fits searchPackageShopper but not bookPackageShopper.
 */
import { expect, test } from 'vitest';
import { normaliseEmptyValues } from '#kormex/controller/server/normaliseEmptyValues';
import { hasExpectedShape } from '#kormex/controller/server/responseShapes';

// A null entry fails in pnrsList but passes in engagementCodes, where the number 7 fails. The
// object { 0: {} } is no substitute for an array of itineraries. For autoComplete, fileAsString
// with an array fails by itself, yet passes when errors come with it.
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
  ['getCarTerms@packageshopper', { terms: '' }, true],
  ['getHotelPurchaseConditions@packageshopper', { conditions: '' }, true],
  ['getCarTerms@packageshopper', { terms: [{}] }, false],
  ['searchPackageShopper@packageshopper', { messages: [{ type: 'I' }] }, true],
  ['bookPackageShopper@packageshopper', { messages: [{ type: 'I' }] }, false],
] as const)('for a response to "%s" with %j, hasExpectedShape returns %s', (action, model, fits) => {
  expect(hasExpectedShape(action, model)).toBe(fits);
});

test('null entries are removed from lists unless positions matter, and an empty string in place of a list becomes null', () => {
  // The null in stops stays because its index matters, whereas trains shrinks from three entries
  // to one, and changes goes from [[null], null] to [[]].
  const answer = { trains: [null, { listSegments: '', stops: [null, 1] }, null], changes: [[null], null], hotels: '' };
  expect(normaliseEmptyValues({ ...answer, recLoc: '' })).toEqual({
    trains: [{ listSegments: '', stops: [null, 1] }],
    changes: [[]],
    hotels: null,
    recLoc: '',
  });
});
