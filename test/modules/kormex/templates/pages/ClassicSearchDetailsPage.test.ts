/*
 * Stores an offer as the selected recommendation, opens its details page directly and checks
 * layovers, flights, fare families, baggage and the final selection. The result list isn't
 * involved, so each test controls the offer and the site settings completely through openDetails.
 * Calls that would go to the server are replaced by functions that record their arguments, and the
 * tests compare these requests with the offer.
 */
import { expect, test } from 'vitest';
import type { ClassicSelection } from '#kormex/records/fares/ClassicSelection';
import type { FareFamilyRequest } from '#kormex/records/fares/FareFamilyDescription';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { ClassicRecommendation } from '#kormex/records/search/ClassicRecommendation';
import type { ServicesRequest } from '#kormex/records/tripPlan/AvailableServices';
import { createTestScreen } from '#test/modules/kormex/screen';
import { createBound, createFlight, createOffer } from './offers';

const screen = createTestScreen();

async function openDetails(offer: ClassicRecommendation, site: SiteParameters = {}): Promise<void> {
  sessionStorage.setObject('siteParameters', site);
  screen.wrapper.setSelectedRecommendation({ selectedBound: offer });
  // Some tests open the page twice, and without this the queries could find elements of the
  // earlier page.
  document.body.replaceChildren();
  await screen.showPage('kormex/classicsearchdetailspage');
}

const minute = 60_000;
const noon = Date.UTC(2027, 2, 8, 12);
/**
 * Shared by several tests, so they must copy it before changing anything in it.
 */
const first = createFlight('KL 1 AMS CDG', {}, noon);

// The wait is added to the arrival of the first flight: 65 minutes become "1h05m" and 59 become
// "0h59m", both with two-digit minutes. The first flight lands at CDG, so only a departure from
// ORY counts as a change of airport.
test.each<[number, string, string]>([
  [65, 'ORY', 'Layover 1h05m. Airport change from Charles De Gaulle to Orly'],
  [59, 'CDG', 'Layover 0h59m'],
  [600, 'CDG', 'Layover 10h00m'],
])('a connection of %s minutes to a flight from %s is shown as "%s"', async (wait, from, text) => {
  const next = createFlight(`AF 2 ${from} BCN`, {}, first.arrivalDateTime + wait * minute);
  await openDetails(createOffer({ outBound: createBound([first, next]) }));
  expect(screen.read('.layover')).toEqual([text]);
});

// Airports are compared by code if there is one, so different names for CDG don't matter. Without
// codes the names decide, and the text shows ROISSY as "Roissy".
test.each([
  ['the same code', 'Layover 1h05m', {}],
  ['no code', 'Layover 1h05m. Airport change from Charles De Gaulle to Roissy', { locationCode: '' }],
])('a connection between airports with different names and %s is shown as "%s"', async (_codes, text, change) => {
  const next = createFlight('AF 2 CDG BCN', {}, first.arrivalDateTime + 65 * minute);
  Object.assign(next.origin, { locationName: 'ROISSY', ...change });
  // The code has to be missing on both sides of the connection. The arriving flight is copied down
  // to its destination, which leaves the shared flight unchanged for other tests.
  const arriving = { ...first, destination: { ...first.destination, ...change } };
  await openDetails(createOffer({ outBound: createBound([arriving, next]) }));
  expect(screen.read('.layover')).toEqual([text]);
});

test('each bound lists its flights and shows the day of its departure', async () => {
  const night = createFlight(
    'BA 7 BCN AMS',
    { operatedCompany: { code: 'X', name: '<b>X</b>' } },
    noon + 11.9 * 60 * minute,
  );
  await openDetails(createOffer({ outBound: createBound([first]), inBound: createBound([night]) }, '99.5'));
  expect(screen.read('dt')).toEqual(['Amsterdam > Paris MON MAR 08', 'Barcelona > Amsterdam MON MAR 08']);
  // The markup in the name of the operating airline appears as text.
  expect(screen.read('.flight')[1]).toBe(
    'Carrier BA 7 <b>X</b> operates this flight 23:54 BCN AMS 00:54 Barcelona, El Prat +1 day(s) Amsterdam, Schiphol',
  );
  expect(screen.read('.totalPrice')).toEqual(['Total Price 100 EUR']);
});

// An allowance of "0" adds no number but keeps the icon, while null removes the icon too. A value
// with a unit, such as 20K, is shown unchanged.
test.each<[string | null, string]>([
  ['0', 'Economy'],
  ['2', 'Economy 2'],
  ['20K', 'Economy 20K'],
  [null, 'Economy'],
])('an Economy flight with a baggage allowance of %s shows "%s"', async (baggageAllowance, text) => {
  const flight = createFlight('KL 1 AMS BCN', { baggageAllowance, cabin: { name: 'Economy' } });
  await openDetails(createOffer({ outBound: createBound([flight]) }), { SITE_SHOW_BAGGAGE_INFO: true });
  expect(screen.read('.flight .comfort')).toEqual([text]);
  // The string "0" is truthy, so only null expects no icon.
  expect(document.querySelectorAll('.comfort svg')).toHaveLength(baggageAllowance ? 1 : 0);
});

test('sends a request for a tapped fare family or baggage link, unless the fare family code contains markup', async () => {
  const requests: (FareFamilyRequest | ServicesRequest)[] = [];
  const recordRequest = (request: FareFamilyRequest | ServicesRequest): unknown => requests.push(request);
  Object.assign(screen.wrapper, { fareFamilyDescription: recordRequest, servicesAvailibility: recordRequest });
  const flights = [
    createFlight('KL 1 AMS CDG', { fareFamilyCode: 'LIGHT', fareFamilyName: 'Light' }),
    createFlight('KL 2 CDG BCN', { fareFamilyCode: '<i>FLEX</i>' }),
  ];
  const site = { SITE_MOB_ENABLE_BAG: true, SITE_SPEC_SERV_CHARGEABLE: true, SITE_CSSR_NEW_OUTPUT: true };
  await openDetails(createOffer({ inBound: createBound(flights) }), site);
  expect(screen.read('.fareFamilyLink')).toEqual(['LIGHT', 'FLEX']);
  // The second selector finds the flight after the layover, and the third one the inbound flight,
  // which is the second list on the page.
  for (const link of [
    '.flight .fareFamilyLink',
    '.layover + .flight .fareFamilyLink',
    'dl:nth-of-type(2) .ancillaryBaggage',
  ])
    screen.tap(link);
  // Three taps lead to two requests, because the second link sends none. The baggage request
  // covers both flights of the inbound bound, whose index is "1" as counting starts at 0. Only the
  // listed properties are compared.
  expect(requests).toMatchObject([
    { fareFamilyBeanList: [{ fareFamilyCode: 'LIGHT', flightNumber: '1', originCityCode: 'AMS' }] },
    {
      ServiceList: [
        { boundIndex: '1', bPoint: 'CDG', ePoint: 'AMS', depLocation: 'AMSTERDAM', mktAirline: 'KL' },
        { boundIndex: '1', flightNumber: '2' },
      ],
    },
  ]);
});

// A code with markup is shown but can't be tapped under any of these settings. Without
// SITE_ACTIVATE_FF_DESC the plain code loses its tap action, and without SITE_ACTIVATE_FARE_FAMILY
// it isn't shown at all.
test.each<[SiteParameters, shown: string[], tappable: string[]]>([
  [{}, ['LIGHT', 'FLEX'], ['LIGHT']],
  [{ SITE_ACTIVATE_FF_DESC: false }, ['LIGHT', 'FLEX'], []],
  [{ SITE_ACTIVATE_FARE_FAMILY: false }, ['FLEX'], []],
])('with the site settings %j, the fare families %j are shown and %j can be tapped', async (site, shown, tappable) => {
  const flights = [
    createFlight('KL 1 AMS CDG', { fareFamilyCode: 'LIGHT' }),
    createFlight('KL 2 CDG BCN', { fareFamilyCode: '<i>FLEX</i>' }),
  ];
  await openDetails(createOffer({ outBound: createBound(flights) }), site);
  expect(screen.read('.fareFamilyLink')).toEqual(shown);
  // Either attribute is enough to match, so a link without an action must not be announced as a
  // button either.
  expect(screen.read('.fareFamilyLink[data-tap], .fareFamilyLink[role=button]')).toEqual(tappable);
});

test('"Select" submits the offer, with the fare that was selected from its list of more fares', async () => {
  const choices: ClassicSelection[] = [];
  screen.wrapper.justification = (choice) => void choices.push(choice as ClassicSelection);
  const offer = createOffer({ afAccountId: 'A1' });
  await openDetails(offer);
  screen.tap('.footerLayout button');
  // Adds the fields that mark an offer as chosen from its list of more fares.
  await openDetails({ ...offer, midmarket: true, pricingSolutionId: 'P2', midmarketChangeabilityText: 'Free changes' });
  expect(screen.read('.priceDetails .comfort')).toEqual(['Free changes']);
  screen.tap('.footerLayout button');
  // The submitted selection spells the property "outbound", unlike the offer.
  const { outBound: outbound, price } = offer;
  const common = {
    fromClassicFlow: true,
    recommendationId: 'offer0',
    productType: 'AIR',
    afAccountId: 'A1',
    outbound,
    price,
  };
  expect(choices).toMatchObject([common, { ...common, midmarket: true, pricingSolutionId: 'P2' }]);
  // toMatchObject ignores additional properties, so the absence of the flag for an ordinary offer
  // needs its own check.
  expect(choices[0]).not.toHaveProperty('midmarket');
});
