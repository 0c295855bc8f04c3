import type { PublicController } from '#kormex/controller/Controller';
import type { FareFamilyBean } from '#kormex/records/fares/FareFamilyDescription';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { Segment } from '#kormex/records/search/Recommendation';
import { describeFlight, describeServices } from './enquiries';

/** Notes the bags and the fare family of the chosen price on its flights, where the itinerary shows them. */
export function markFlights({ recommendation, baggage, fareFamilyServices }: SelectedFlight): void {
  for (const [index, segment] of recommendation.segments.entries()) {
    segment.baggageAllowance = baggage?.segmentbaggages?.[index] ?? null;
    segment.fareFamilyServiceName = fareFamilyServices?.fareFamilyServices?.[index]?.code ?? null;
  }
}

export const describeSegment = (segment: Segment) => describeFlight(segment, segment.company, segment.tripNumber);

/** The flights of a chosen price, for the question what their fare families include. */
export const listFamilies = ({ recommendation, fareFamilyServices }: SelectedFlight): FareFamilyBean[] =>
  recommendation.segments.map((segment, index) => {
    const { name = null, code = null } = fareFamilyServices?.fareFamilyServices?.[index] ?? {};
    return { ...describeSegment(segment), fareFamilyName: name, fareFamilyCode: code };
  });

/** Asks which bags can be bought for some flights. */
export function askForServices(controller: PublicController, segments: Segment[]): void {
  const ServiceList = segments.map((segment) => {
    const { company, tripNumber, boundElementId } = segment;
    const flight = { mktAirline: company.code, flightNumber: tripNumber, boundIndex: boundElementId };
    return describeServices(segment, { ...flight, productType: 'AIR' }, controller);
  });
  controller.servicesAvailibility({ ServiceList });
}

/** Whether the prices of the single view name their fare families. */
export const showsFareFamilies = (site: SiteParameters): boolean =>
  site.SITE_SV_CELL_SHOW_FF_NAME !== false && site.SITE_ACTIVATE_FARE_FAMILY !== false;
