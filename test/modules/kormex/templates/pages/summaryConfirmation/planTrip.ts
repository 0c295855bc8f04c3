import { readPlan } from '#kormex/controller/summary/readPlan';
import type { SearchType } from '#kormex/records/search/SearchInput';
import type { TripPlan } from '#kormex/records/tripPlan/TripPlan';
import {
  addHotelToPlan,
  createPlanRequest,
  createSearch,
  findListedPrice,
  type ListedPrice,
  searchInbounds,
} from '#site/shopping';
import type { createTestScreen } from '#test/modules/kormex/screen';

type Product = ListedPrice['recommendation']['productType'];

/**
 * An element of a trip plan: a hotel in a city, or a round trip. `out` and `back` are the product types under which the
 * outbound and the return are sold.
 */
export type PlanElement =
  [type: SearchType, from: string, to: string, out: Product, back: Product] | [type: 'HOTEL', city: string];

/**
 * Adds the given elements to the trip plan of Anna Whitfield, one after another. Uses the booking site that `screen` is
 * connected to.
 */
export async function planTrip(
  screen: ReturnType<typeof createTestScreen>,
  ...parts: PlanElement[]
): Promise<TripPlan> {
  const { controller } = screen;
  await screen.logInAs('AWHITFIELD');
  const client = screen.createVisitor();
  controller.setTripType('R');
  for (const [index, part] of parts.entries()) {
    if (index > 0) {
      controller.initTripSummary();
      await screen.waitForSite();
    }
    if (part[0] === 'HOTEL') {
      const plan = addHotelToPlan(client, part[1]);
      controller.data.summaryDataModel = readPlan(plan);
      controller.setPageTicket(plan.pageTicket);
    } else {
      const [searchType, from, to, out, back] = part;
      const isSoldAs = (type: Product) => (cell: ListedPrice) =>
        cell.price.inPolicy && cell.recommendation.productType === type;
      const found = searchInbounds(client, createSearch(from, to, { searchType }), isSoldAs(out));
      const choice = createPlanRequest(
        found.outbound,
        findListedPrice(found.inboundResponse.inbounds, isSoldAs(back)),
        found.pageTicket,
      );
      controller.setPageTicket(found.pageTicket);
      controller.setIsRebooking(index > 0);
      controller.data.selectedOutbound = choice.outbound;
      controller.summary(choice.inbound as typeof choice.outbound);
      await screen.waitForSite();
    }
  }
  screen.opened.length = 0;
  screen.events.length = 0;
  return controller.getSummaryData() as TripPlan;
}
