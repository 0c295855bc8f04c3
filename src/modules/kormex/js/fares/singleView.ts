import type { PublicController } from '#kormex/controller/Controller';
import type { FareFamilyBean } from '#kormex/records/fares/FareFamilyDescription';
import type { SelectedFlight } from '#kormex/records/fares/SelectedFlight';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { Segment } from '#kormex/records/search/Recommendation';
import { createSegmentInfo, createServiceFlight } from './enquiries';

/**
 * Copies the bags and the fare families of the selected price into its flight records, so that the itinerary can show
 * them.
 */
export function copyFareDetailsToSegments({ recommendation, baggage, fareFamilyServices }: SelectedFlight): void {
  for (const [index, segment] of recommendation.segments.entries()) {
    segment.baggageAllowance = baggage?.segmentbaggages?.[index] ?? null;
    segment.fareFamilyServiceName = fareFamilyServices?.fareFamilyServices?.[index]?.code ?? null;
  }
}

export const createSingleViewSegmentInfo = (segment: Segment) =>
  createSegmentInfo(segment, segment.company, segment.tripNumber);

/**
 * Creates the input for a request that asks what fare families include: one record for each segment of the selected
 * offer, with the name and code of its fare family.
 */
export const createFareFamilyBeans = ({ recommendation, fareFamilyServices }: SelectedFlight): FareFamilyBean[] =>
  recommendation.segments.map((segment, index) => {
    const { name = null, code = null } = fareFamilyServices?.fareFamilyServices?.[index] ?? {};
    return { ...createSingleViewSegmentInfo(segment), fareFamilyName: name, fareFamilyCode: code };
  });

/** Asks the booking site which bags can be bought for the given flights. */
export function requestBagServices(controller: PublicController, segments: Segment[]): void {
  const ServiceList = segments.map((segment) => {
    const { company, tripNumber, boundElementId } = segment;
    const flight = { mktAirline: company.code, flightNumber: tripNumber, boundIndex: boundElementId };
    return createServiceFlight(segment, { ...flight, productType: 'AIR' }, controller);
  });
  controller.servicesAvailibility({ ServiceList });
}

/**
 * Whether each price shows the name of its fare family in the single view, the results page on which the outbound and
 * the return are selected separately.
 */
export const shouldShowFareFamilies = (site: SiteParameters): boolean =>
  site.SITE_SV_CELL_SHOW_FF_NAME !== false && site.SITE_ACTIVATE_FARE_FAMILY !== false;
