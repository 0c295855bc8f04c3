import type { PublicController } from '#kormex/controller/Controller';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { Segment } from '#kormex/records/search/Recommendation';
import { describeFlight, describeServices } from './enquiries';

/** Notes the bags and the fare family of the chosen price on its flights, where the itinerary shows them. */
export function markFlights({ recommendation, baggage, fareFamilyServices }: SelectedFlight): void {
  for (const [index, segment] of recommendation.segments.entries()) {
    segment.baggageAllowance = baggage?.segmentbaggages?.[index] ?? null;
    segment.fareFamilyServiceName = fareFamilyServices?.fareFamilyServices?.[index]?.code ?? null;
  }
}

/** Asks what the fare families of some flights include. */
export function askForFareFamilies(
  flights: (readonly [Segment, { [Name in keyof CodeAndName]: string | null } | undefined])[],
  controller: PublicController,
): void {
  const fareFamilyBeanList = flights.map(([segment, family]) => ({
    ...describeFlight(segment, segment.company, segment.tripNumber),
    fareFamilyName: family?.name ?? null,
    fareFamilyCode: family?.code ?? null,
  }));
  controller.raiseEvent('fareFamily.loading');
  controller.fareFamilyDescription({ fareFamilyBeanList });
}

/** Asks which bags can be bought for some flights. */
export function askForServices(segments: Segment[], controller: PublicController): void {
  const ServiceList = segments.map((segment) => {
    const { company, tripNumber, boundElementId } = segment;
    const flight = { mktAirline: company.code, flightNumber: tripNumber, boundIndex: boundElementId };
    return describeServices(segment, { ...flight, productType: 'AIR' }, controller);
  });
  if (ServiceList.length > 0) controller.servicesAvailibility({ ServiceList });
}
