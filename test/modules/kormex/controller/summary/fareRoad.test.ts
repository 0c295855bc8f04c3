/*
 * Plays whole bookings through a screen, from login and search to the trip plan, and checks which
 * pages open on the way. A step starts an action on the wrapper and then waits for the site,
 * because the next step reads what the answer has left in the wrapper. The tests differ in the
 * path: two prices within the policy, one price that needs a reason, and an offer with its
 * alternative fares.
 */
import { expect, test } from 'vitest';
import type { ClassicChoice } from '#kormex/records/fares/ClassicChoice';
import type { MultipleFaresModel } from '#kormex/records/fares/MultipleFares';
import { choosePrice, searchFlights } from '#test/modules/kormex/planTrip';
import { useScreen } from '#test/modules/kormex/screen';

const screen = useScreen();

test('two prices in policy make the trip plan', async () => {
  await screen.logInAs('AWHITFIELD');
  await searchFlights(screen, 'JFK');
  const { wrapper } = screen;
  wrapper.searchInbound(choosePrice(screen, wrapper.getOutbounds(), true) as never);
  await screen.waitForSite();
  const choice = choosePrice(screen, wrapper.getInbounds(), true);
  // Counted before the choice is submitted, so that the last line can show that submitting leaves
  // the prices in their row.
  const pricesInRow = choice.recommendation.prices.length;
  wrapper.justification(choice);
  await screen.waitForSite();
  expect(screen.opened).toEqual(['kormex/outbound', 'kormex/inbound', 'kormex/summary']);
  expect([wrapper.getSummaryData()?.totalAmountCurrency, wrapper.getPriceList()?.length]).toEqual(['GBP', 2]);
  expect(choice.recommendation.prices).toHaveLength(pricesInRow);
});

test('a price out of policy needs a reason; the plan can be given up instead', async () => {
  await screen.logInAs('EBRANDT');
  // With 'O' the trip has no way back, so the choice of the outbound price leads straight to the
  // reason, without the inbound page.
  await searchFlights(screen, 'JFK', 'O');
  const { wrapper } = screen;
  wrapper.justification(choosePrice(screen, wrapper.getOutbounds(), false));
  await screen.waitForSite();
  const [reason] = wrapper.getJustifications() ?? [];
  wrapper.justificationSave(reason.code, 'The meeting starts at nine');
  await screen.waitForSite();
  wrapper.deleteTripPlan(false, true);
  await screen.waitForSite();
  expect(screen.opened).toEqual(['kormex/outbound', 'kormex/justification', 'kormex/summary', 'kormex/search']);
});

test('an offer of the combined list, or one of its more fares, makes the trip plan', async () => {
  await screen.logInAs('EBRANDT');
  await searchFlights(screen, 'FCO');
  const { wrapper } = screen;
  const offer = wrapper.getClassicSearchAvailability()?.find(({ isWebfare }) => !isWebfare);
  if (!offer) throw new Error('There is no offer of an airline');
  // The offer spells these two keys with a capital B, but the choice needs them in lower case.
  const { outBound: outbound, inBound: inbound, ...record } = offer;
  const choice = { ...record, outbound, inbound, fromClassicFlow: true, pageTicket: 'T' } as ClassicChoice;
  let answer: MultipleFaresModel | null = null;
  const always = { midMarketFare: 'true', nbTravellers: '1', entryPoint: 'FARE', type: 'AIR_TRIP_FARE' } as const;
  const request = {
    ...always,
    pageTicket: wrapper.getPageTicket(),
    tripType: 'R',
    recoId: offer.recommendationId,
  } as const;
  wrapper.multipleFares(request, (model) => (answer = model));
  await screen.waitForSite();
  // The cast is needed because the variable is assigned inside a callback, which TypeScript
  // doesn't follow; it would still take the value for null.
  const [fare] = (answer as MultipleFaresModel | null)?.multipleFaresReco ?? [];
  // Both choices are built before the first round, so an answer without fares fails here at once.
  for (const more of [{}, { midmarket: true, pricingSolutionId: fare.pricingSolutionId, price: fare.price } as const]) {
    wrapper.justification({ ...choice, ...more });
    await screen.waitForSite();
    if (screen.opened.at(-1) === 'kormex/justification') {
      wrapper.justificationSave('TIMES', 'The meeting starts at nine');
      await screen.waitForSite();
    }
    expect(screen.opened.at(-1)).toBe('kormex/summary');
  }
  // Two bounds for each of the two rounds make 4: the second choice adds to the list instead of
  // replacing it.
  expect(wrapper.getPriceList()).toHaveLength(4);
});
