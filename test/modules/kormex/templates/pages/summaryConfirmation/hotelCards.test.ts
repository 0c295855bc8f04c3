/*
 * Checks the hotel card in its two forms, which the `type` passed to `showCard` selects. Planned
 * hotels are generated with the sample site's own builders and shown as SUMMARY, while booked ones
 * are taken from an opened trip and shown as CONFIRMATION. Most tests remove or alter fields of
 * that data before showing the card, then compare the rows, names and buttons that remain. The
 * screen is shared, and a card shown earlier in the same test stays on it.
 */
import { expect, test, vi } from 'vitest';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { HotelTermsRequest } from '#kormex/records/tripPlan/HotelTermsRequest';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';
import { findTraveller } from '#site/data/travellers';
import { createBuyer } from '#site/offers/Buyer';
import { createSummaryHotel } from '#site/records/summaryHotel';
import { expectErrors } from '#test/errors';
import { createTestScreen } from '#test/modules/kormex/screen';
import { openTrip } from '../openTrip';

const screen = createTestScreen();

const card = 'modules.kormex.templates.pages.summaryConfirmation.HotelSummaryAndConfirmationHeaderCard';

/** Creates a hotel stay of two nights, as the booking site returns it in a trip plan of Anna Whitfield. */
const createPlannedHotel = (hotel: string, room = 0): SummaryHotel =>
  createSummaryHotel(
    { itemId: 1, hotel, room, checkIn: '2027-03-30', checkOut: '2027-04-01', amount: 0 },
    createBuyer(findTraveller('AWHITFIELD', screen.site.travellers)),
    'GB',
  );

const showPlanned = (hotelData: SummaryHotel): Promise<HTMLElement> =>
  screen.showCard(card, { type: 'SUMMARY', hotelData, confData: null });

test("a planned hotel shows its dates, its room and the price per night in the traveller's currency", async () => {
  await showPlanned(createPlannedHotel('PARCAN'));
  // The final 2 is the number of nights, counted across the end of the month from March 30 to
  // April 1. The spaces are optional because the texts of neighbouring elements may be joined
  // without one.
  expect(screen.read('.headerContent')).toEqual([expect.stringMatching(/^Hotel ?TUE MAR 30 ?THU APR 01 ?2$/)]);
  expect(screen.read('.details')).toEqual(['Hôtel du Canal 22 quai de Valmy, 75010 PARIS']);
  expect(screen.read('.facts > div')).toEqual([
    'Hotel Notes Additional taxes may apply.',
    'Room Type Superior double room',
    'Rate per night 151.72 GBP',
    'VAT 10 % (included)',
    'City tax per night 4.48 GBP',
  ]);
  expect(screen.read('button')).toEqual(['Purchase Conditions']);
});

test('details that the booking site leaves out are not shown', async () => {
  const hotel = createPlannedHotel('CDGLAR');
  Object.assign(hotel.HOTEL, { NAME: null, ADDRESS: { FIRST_ADDRESS_LINE: null, ZIP_CODE: null, CITY: 'Paris' } });
  for (const tax of hotel.RATES?.TOTAL_PRICING?.TAX ?? []) Object.assign(tax, { PERCENTAGE: '', LIST_PRICE: null });
  Object.assign(hotel.RATES ?? {}, { LIST_RATE: null });
  hotel.ROOM_TYPE = null;
  await showPlanned(hotel);
  expect(screen.read('.details')).toEqual(['Larkfield Inn PARIS']);
  // Each row depends on its own data: without room type, nightly rates and tax figures, just the
  // notes are left.
  expect(screen.read('.facts dt')).toEqual(['Hotel Notes']);
});

test('shows no price per night if the nights have different prices', async () => {
  const hotel = createPlannedHotel('PARCAN');
  const [night] = hotel.RATES?.LIST_RATE ?? [];
  // Every currency gets the price 240 in the copied night, so the two nights differ whichever
  // currency the card compares. The mapping copies the prices and leaves the first night as it
  // was.
  const dearer = { LIST_PRICE: night.LIST_PRICE?.map((price) => ({ ...price, PRICE: 240 })) };
  Object.assign(hotel.RATES ?? {}, { LIST_RATE: [night, dearer] });
  await showPlanned(hotel);
  // The rows are joined because `toContain` on an array looks for an equal element, and 'Rate per
  // night' alone never equals a row that includes the price.
  expect(screen.read('.facts > div').join()).not.toContain('Rate per night');
});

test('displays markup in a hotel name as text, and opens only web addresses', async () => {
  const hotel = createPlannedHotel('LHRLAR', 1);
  const open = vi.spyOn(globalThis, 'open').mockReturnValue(null);
  hotel.HOTEL.NAME = '<img src=x onerror=alert(1)>';
  await showPlanned(hotel);
  expect(screen.read('.companyName')).toEqual(['<img src=x onerror=alert(1)>']);
  expect(screen.read('button')).toEqual(['Purchase Conditions', 'Roomwell Terms and Conditions']);
  screen.tap('button:last-child');
  expect(open).toHaveBeenCalledExactlyOnceWith('https://www.roomwell.example/terms', '_blank', 'noopener');
  hotel.TERMS_AND_CONDITIONS = { URL: 'javascript:alert(1)' };
  await showPlanned(hotel);
  // The two buttons of the first card are still on the screen and are skipped. The second card has
  // no button for the terms, because its URL isn't a web address.
  expect(screen.read('button').slice(2)).toEqual(['Purchase Conditions']);
});

test("requests the conditions from the hotel search, and shows an error if that isn't loaded", async () => {
  const displayHotelTermsPopUp = vi.fn<(request: HotelTermsRequest) => void>();
  Object.assign(globalThis, { hsp: { servicing: { displayHotelTermsPopUp } } });
  const hotel = createPlannedHotel('PARCAN');
  // The check-out is given as text with a 12-hour clock and must be sent as digits: 9:30 PM on
  // August 5 becomes 202708052130. The missing occupancy and rate type must not prevent the
  // request.
  Object.assign(hotel, { E_DATE: 'Aug 5, 2027 9:30:00 PM', OCCUPANCY: null, SPECIAL_RATE_TYPE: null });
  await showPlanned(hotel);
  screen.tap('button');
  expect(displayHotelTermsPopUp).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ PROPERTY_CODE: 'PARCAN', B_DATE: '202703300000', E_DATE: '202708052130', STATUS: 'A' }),
  );
  expect(screen.controller.getPurcConditionFromSummary()).toBe(true);
  // The card stays as it is and only the global module goes away, so the second tap shows that the
  // module is looked up at the time of the tap.
  Reflect.deleteProperty(globalThis, 'hsp');
  expectErrors('The hotel conditions cannot be retrieved!');
  screen.tap('button');
  expect(screen.events.at(-1)).toMatchObject({
    name: 'error.display',
    messages: [{ localizedMessage: 'An error occurred while loading the hotel module' }],
  });
});

test('a booked hotel shows its reference, and the tax information of the trip plan', async () => {
  const [hotelData] = (await openTrip(screen, 'K7WQ2M')).hotels ?? [];
  // The tax note is expected from the planned hotel held by the controller, so the list has to be
  // set before the card is shown.
  screen.controller.setHotelList([createPlannedHotel('CPHHAV')]);
  await screen.showCard(card, { type: 'CONFIRMATION', hotelData });
  expect(screen.read('.companyName')).toEqual(['Hotel Havnegade']);
  expect(screen.read('.facts > div')).toEqual([
    expect.stringMatching(/^Reference \d+$/),
    'Room Type Standard double, free cancellation',
    'Hotel Notes Additional taxes do not apply',
  ]);
  expect(screen.read('button')).toEqual([]);
});

// Each row blanks one field of the stay and lists the labels that must remain. The name is
// expected in all four cases, so it must be found without `hotel` as well as without
// `hotelInformation`.
test.each<[string, Partial<HotelStay>, string[]]>([
  ['reference', { confirmationNumber: null }, ['Room Type', 'Hotel Notes']],
  ['room', { room: null }, ['Reference', 'Hotel Notes']],
  ['address', { hotelInformation: null }, ['Reference', 'Room Type', 'Hotel Notes']],
  ['name', { hotel: null }, ['Reference', 'Room Type', 'Hotel Notes']],
])('a booked hotel without a %s shows its other details', async (_missing, change, facts) => {
  const [stay] = (await openTrip(screen, 'K7WQ2M')).hotels ?? [];
  await screen.showCard(card, { type: 'CONFIRMATION', hotelData: { ...stay, ...change } });
  expect([screen.read('.companyName'), screen.read('.facts dt')]).toEqual([['Hotel Havnegade'], facts]);
});
