/*
 * Checks the page where a traveller reviews a package of flight, hotel and car, switches products
 * off and on, changes them, and books. Before each test, a new search fills `avail`, and the page
 * is shown with its selection. The tests work directly on these live objects: they change offers,
 * prices or combinations, then show the page again or tap a switch to see the effect. Changing a
 * product leads through a second page, `kormex/changeelement`, whose choice has to come back into
 * the same selection.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import type { NonEmptyList } from '#kormex/records/NonEmptyList';
import type { FlightOffer } from '#kormex/records/packages/FlightOffer';
import type { HotelOffer } from '#kormex/records/packages/HotelOffer';
import type { PackageAvailability } from '#kormex/records/packages/PackageAvailability';
import type { SelectedProduct } from '#kormex/records/packages/PackageSelection';
import { createTestScreen } from '#test/modules/kormex/screen';
import { searchPackage } from '#test/modules/packageshopper/searchPackage';

const screen = createTestScreen();
const { read, tap } = screen;

/**
 * These refer to the data of the page itself, not to copies, so a change made by a test reaches
 * the page. They are replaced before each test.
 */
let avail: PackageAvailability;
let flight: SelectedProduct;
let hotel: SelectedProduct;

beforeEach(async () => {
  await searchPackage(screen);
  avail = screen.wrapper.packageShopper.getDataPackage().avail as PackageAvailability;
  // Relies on the order of the products: the flight comes first and the hotel second, which also
  // matches the fixed containers 0 and 1 in the selectors below.
  [flight, hotel] = avail.selection.products;
  await screen.showPage('kormex/packageshopper');
});

const showPage = (): Promise<HTMLElement> => screen.showPage('kormex/packageshopper');
/**
 * The index of the product is part of the id of its container, so the switch belongs to exactly
 * this product.
 */
const toggleProduct = (product: SelectedProduct): void => tap(`#productContainer-${product.index} .onoffswitch`);
const readTotal = (): string => read('.footerLayout button')[0];
const isShown = (selector: string): boolean => !!document.querySelector(selector)?.checkVisibility();

test('removing a product reduces the total and disables the links of the product', () => {
  const { price } = avail.selection;
  expect(readTotal()).toBe(`${Number(price?.amount).toFixed(2)} USD`);
  toggleProduct(flight);
  // The expected total is derived from the data, so the test doesn't depend on the prices of the
  // search.
  const remainingTotal = Number(price?.amount) - Number(flight.recommendation?.price?.amount);
  expect(readTotal()).toBe(`${remainingTotal.toFixed(2)} USD`);
  expect(read('#productContainer-0 .nolink')).toEqual(['Change flight', 'Purchase Conditions', 'Dangerous Goods']);
  // A tap on a disabled link must not open anything, so the list still holds just the page from
  // the setup.
  tap('#productContainer-0 .nolink');
  expect(screen.opened).toEqual(['kormex/packageshopper']);
});

test('the button shows no total if the booking site sends none', async () => {
  // The selection is changed behind the page's back, so the page has to be shown again to read it.
  Object.assign(avail.selection.price as object, { amount: null });
  await showPage();
  expect(readTotal()).toBe('Book');
});

test('a package with only a car can be booked without accepting conditions, until a flight is restored', async () => {
  toggleProduct(flight);
  toggleProduct(hotel);
  expect([isShown('.conditionsToAccept'), isShown('.buttonEnabled')]).toEqual([false, true]);
  // Showing the page again proves that the result follows from the selection, not from the
  // switches that were just tapped.
  await showPage();
  expect([isShown('.conditionsToAccept'), isShown('.buttonEnabled')]).toEqual([false, true]);
  toggleProduct(flight);
  expect([isShown('.conditionsToAccept'), isShown('.buttonEnabled')]).toEqual([true, false]);
});

test('after a booking with an unclear result, the package stays disabled even if the traveller changes it', async () => {
  // The answer has neither a record locator nor a status, so the page can't tell whether the
  // booking exists.
  const model = { pnrList: [{ recLoc: null, status: '' }] };
  // The replacement answers through the callback mechanism of the controller and also counts the
  // requests.
  const send = vi.fn((_action, _input, callback) => screen.controller.$callback(callback, { response: { model } }));
  screen.controller.submitJsonRequest = send;
  // Without accepting the conditions, the button wouldn't send a booking, and the test would check
  // nothing.
  tap('.conditionsToAccept .onoffswitch');
  tap('.footerLayout button');
  expect(screen.opened.at(-1)).toBe('kormex/packageshoppersearch');
  // Some browsers return to the package when their back button is pressed.
  await showPage();
  toggleProduct(hotel);
  expect(isShown('.buttonEnabled')).toBe(false);
  tap('.footerLayout button');
  // The second tap must not send anything, since it could book the same package twice.
  expect(send).toHaveBeenCalledOnce();
});

test('a restored hotel is shown with the offer that will be booked, and with the conditions of that offer', async () => {
  const originalOffer = hotel.recommendation;
  // Any offer other than the selected one will do, as the test has to notice which of the two is
  // shown.
  const next = avail.products[hotel.index].recommendations.find((offer) => offer !== originalOffer) as HotelOffer;
  const { name } = next.hotel;
  toggleProduct(hotel);
  // Simulate a change of the flight, which can now only be combined with the hotel `next`.
  avail.packages = [{ recos: [Number(flight.recommendation?.index), next.index, 1] }];
  // Without a remembered offer, restoring the hotel has to take one from the single combination
  // that is left.
  hotel.recommendation = null;
  toggleProduct(hotel);
  expect(read('#productContainer-1 .offerName')).toEqual([name]);
  tap('#productContainer-1 .link:last-child');
  await screen.waitForSite();
  expect(read('#hotelPurchaseLayer .level1')).toContain(name);
});

test('the conditions of a hotel are requested once, and again after a failure', async () => {
  // The spy passes calls on to the real method, except where a test replaces one of them.
  const getConditions = vi.spyOn(screen.controller.packageShopper, 'getHotelConditions');
  const openAndClose = async (): Promise<string[]> => {
    tap('#productContainer-1 .link:last-child');
    await screen.waitForSite();
    expect(isShown('#hotelPurchaseLayer .modal')).toBe(true);
    const texts = read('#hotelPurchaseLayer .purchaseSectionName');
    for (const part of document.querySelectorAll('.purchaseSectionDescription'))
      expect(Number.parseFloat(getComputedStyle(part).fontSize)).toBeGreaterThan(12);
    tap('#hotelPurchaseLayer .footerButton');
    expect(isShown('#hotelPurchaseLayer .modal')).toBe(false);
    return texts;
  };
  // Calling back without a result stands for a failed request, and applies to the first call only.
  getConditions.mockImplementationOnce((_product, callback) => (callback as () => void)());
  expect(await openAndClose()).toEqual([]);
  const texts = await openAndClose();
  expect(texts.length).toBeGreaterThan(0);
  expect(await openAndClose()).toEqual(texts);
  // Three openings need two requests: the first fails, the second gets the conditions, and the
  // third shows them again without asking.
  expect(getConditions).toHaveBeenCalledTimes(2);
});

// The cases are no list, an empty list, and a section that exists but has no text.
test.each([null, [], [{ name: null, description: '', elements: [] }]])(
  'hotel conditions without a text show "No Information Available": %j',
  async (sections) => {
    const offer = hotel.recommendation as HotelOffer;
    // A result that is already on the offer is displayed in place of conditions from the site.
    offer.conditionsResult = { conditions: { sections } };
    tap('#productContainer-1 .link:last-child');
    await screen.waitForSite();
    expect(read('#hotelPurchaseLayer .contentPop')).toEqual(['No Information Available']);
  },
);

test('the conditions of a flight are its short rules or, if those are disabled, the fare rules of the offer', async () => {
  tap('#productContainer-0 .link:nth-child(2)');
  await screen.waitForSite();
  expect(read('#flightPurchaseLayer .miniRules')[0]).toContain('New York to Chicago');
  // The page reads the parameters from the session storage, so the changed value takes effect when
  // it is shown again.
  sessionStorage.setObject('siteParameters', { ...screen.wrapper.getSiteParameters(), SITE_ENABLE_MINI_RULES: false });
  await showPage();
  tap('#productContainer-0 .link:nth-child(2)');
  expect(read('#flightPurchaseLayer .article')).toHaveLength(9);
  // The list has only the titles of the articles; the text of a rule appears after a tap on its
  // title.
  tap('#flightPurchaseLayer .article');
  await screen.waitForSite();
  expect(read('#flightPurchaseLayer .ruleText')).not.toEqual([]);
});

test("looking at the details of another flight doesn't change the selected one", async () => {
  const originalOffer = flight.recommendation;
  tap('.productLinks .link');
  await screen.showPage('kormex/changeelement');
  tap('.productContainer .displayDetailsCursor');
  expect(screen.opened.at(-1)).toBe('kormex/displayFlightDetails');
  // While the details are open, the selection temporarily holds the other offer. The rest of the
  // test checks that this is undone, however the traveller leaves.
  expect(flight.recommendation).not.toBe(originalOffer);
  await screen.showPage('kormex/changeelement');
  expect(read('.productHeaderSelected .productTitle')).toEqual([expect.stringMatching(/^Proposition 1\/\d$/)]);
  // After two taps in a row, the page must still restore the offer from before the first one, not
  // the one that the first tap put in its place.
  for (let taps = 0; taps < 2; taps++) tap('.productContainer .displayDetailsCursor');
  // The traveller leaves the page through the menu, not with the back button.
  await showPage();
  expect(flight.recommendation).toBe(originalOffer);
});

test('an offer that is selected while its details are loading is the one that will be booked', async () => {
  tap('.productLinks .link');
  await screen.showPage('kormex/changeelement');
  const price = read('.productContainer .productPrice')[0];
  tap('.productContainer .displayDetailsCursor');
  // There is deliberately no wait after the previous tap, so the selection happens before the
  // details have arrived.
  tap('.buttonSelect');
  await showPage();
  expect(read('.productPrice')[0]).toBe(price);
  // The total has to match the sum of the selected offers, where a product without an offer or
  // amount counts as zero.
  const sum = avail.selection.products.reduce(
    (total, { recommendation }) => total + Number(recommendation?.price?.amount ?? 0),
    0,
  );
  expect(readTotal()).toBe(`${sum.toFixed(2)} USD`);
});

const listRows = (): Element[] => [...document.querySelectorAll('[id^=productElementRecommendation]')];

/** Opens the page for changing the hotel, with a hundred additional hotels to choose from. */
async function showManyHotels(): Promise<void> {
  const [first] = avail.products[hotel.index].recommendations;
  // The copies differ only in their index, which runs from 100 to 199.
  const copies = Array.from({ length: 100 }, (_copy, place) => ({ ...first, index: 100 + place }));
  avail.products[hotel.index].recommendations.push(...copies);
  // A combination lists the indexes in the order flight, hotel, car; the hotel in the middle is
  // skipped because each copy supplies its own.
  const [flightIndex, , carIndex] = avail.packages[0].recos;
  // Each copy gets a combination with the same flight and car, such as [flight, 100, car] for the
  // first one.
  avail.packages.push(
    ...copies.map(({ index }) => ({ recos: [flightIndex, index, carIndex] satisfies NonEmptyList<number> })),
  );
  await showPage();
  tap('#productContainer-1 .link');
  await screen.showPage('kormex/changeelement');
}

test('renders only the hotels near the visible area, and only the changed rows after a selection', async () => {
  await showManyHotels();
  const rows = listRows();
  // Over a hundred hotels are available, so fewer than 30 rows means that the others haven't been
  // rendered.
  expect(rows.length).toBeLessThan(30);
  tap('.buttonSelect');
  // Compares the elements themselves, not their content. Only the rows at places 0 and 1 are new
  // elements, as the selection moves from the first hotel to the second; the others must be kept.
  expect(listRows().flatMap((row, place) => (row === rows[place] ? [] : place))).toEqual([0, 1]);
  expect(read('.productHeaderSelected .productTitle')).toEqual([expect.stringMatching(/^Proposition 2\/10\d$/)]);
});

test('the list of hotels keeps its scroll position while the traveller looks at the details of a hotel', async () => {
  const sheet = document.head.appendChild(document.createElement('style'));
  // The list scrolls only if its container has a limited height, which the test page doesn't give
  // it otherwise.
  sheet.textContent = '#mainPageElement { height: 300px; overflow: auto }';
  onTestFinished(() => sheet.remove());
  await showManyHotels();
  // Looks the element up each time, because showing a page can replace it.
  const findList = () => document.getElementById('mainPageElement') as HTMLElement;
  // Further rows are rendered only when the end comes near, so the test scrolls down repeatedly
  // until more than a hundred exist.
  await vi.waitUntil(() => {
    findList().scrollTop = findList().scrollHeight;
    return listRows().length > 100;
  });
  // A position short of the end can't be reached just by scrolling all the way down.
  findList().scrollTop -= 400;
  const position = findList().scrollTop;
  tap('.productContainer .displayDetailsCursor');
  await screen.waitForSite();
  expect(screen.opened.at(-1)).toBe('kormex/displayHotelDetails');
  await screen.showPage('kormex/changeelement');
  expect(findList().scrollTop).toBe(position);
});

test('the button and the text beside the switch depend on what has to be accepted', async () => {
  const readConditionsText = (): string => read('.conditionsToAccept')[0];
  // Without the flight, the text has no reason to mention dangerous goods, and restoring the
  // flight brings them back.
  toggleProduct(flight);
  expect(readConditionsText()).not.toContain('Dangerous');
  await showPage();
  toggleProduct(flight);
  expect(readConditionsText()).toContain('Dangerous');
  // With both flags off for each product, nothing is left to accept. The toggle afterwards makes
  // the page work out the button again.
  for (const { recommendation } of avail.selection.products)
    Object.assign(recommendation ?? {}, { purchaseConditionsAvailable: false, dangerousGoods: false });
  toggleProduct(hotel);
  expect([avail.selection.conditionsCheck, isShown('.buttonEnabled')]).toEqual([false, true]);
});

test('the rules on dangerous goods have to be accepted even if no product has conditions', async () => {
  // Only the conditions are switched off, so the dangerous goods of the flight are the one
  // remaining reason to ask.
  for (const { recommendation } of avail.selection.products)
    Object.assign(recommendation ?? {}, { purchaseConditionsAvailable: false });
  await showPage();
  const book = async (): Promise<void> => {
    tap('.footerLayout button');
    await screen.waitForSite();
  };
  await book();
  // The first attempt stays on the page, because the rules haven't been accepted yet.
  expect([isShown('.buttonEnabled'), screen.opened.at(-1)]).toEqual([false, 'kormex/packageshopper']);
  tap('.conditionsToAccept .onoffswitch');
  await book();
  expect(screen.opened.at(-1)).toBe('kormex/tripConfirmation');
});

test('a flight that arrives on the next day is marked with "+1d"', async () => {
  const [outbound] = (flight.recommendation as FlightOffer).bounds;
  // The duration of 445 minutes gives "7h25", although the two times are 13h25 apart. The page
  // therefore has to use the given duration, and take only the "+1d" from the dates.
  Object.assign(outbound, {
    fromDate: '2027/01/05 18:10:00 GMT+0000',
    toDate: '2027/01/06 07:35:00 GMT+0000',
    duration: 445,
  });
  await showPage();
  expect(read('.timeChange')[0]).toBe('7h25 +1d');
  expect(read('.timeChange')[1]).not.toContain('d');
});
