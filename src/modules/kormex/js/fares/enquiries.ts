import type { PublicController } from '#kormex/controller/Controller';
import { attempt } from '#kormex/js/shared/attempt';
import type { FareFamilyBean, SegmentInfo } from '#kormex/records/fares/FareFamilyDescription';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { Company } from '#kormex/records/search/Company';
import type { Journey, ServiceKeys } from '#kormex/records/search/Journey';
import type { ServiceFlight } from '#kormex/records/tripPlan/AvailableServices';

/** Describes a flight for a request about its fare family. The caller adds the code and name of the fare family. */
export function createSegmentInfo(
  { origin, destination }: Pick<Journey, 'origin' | 'destination'>,
  { code, name }: Company,
  flightNumber: string,
): SegmentInfo {
  return {
    originCityCode: origin.cityCode,
    originCityName: origin.cityName,
    originLocationName: origin.locationName,
    destinationCityCode: destination.cityCode,
    destinationCityName: destination.cityName,
    destinationLocationName: destination.locationName,
    airlineName: name,
    airlineCode: code,
    flightNumber,
  };
}

/** Whether the booking site provides the prices of bags. */
export const hasBagPrices = (site: SiteParameters | null): boolean =>
  site?.SITE_MOB_ENABLE_BAG === true && site.SITE_SPEC_SERV_CHARGEABLE === true && site.SITE_CSSR_NEW_OUTPUT === true;

/** Describes a flight for a request about the bags that can be bought for it. */
export function createServiceFlight(
  { origin, destination, departureDateFormatted, arrivalDateFormatted, fareCode, fareBasis }: Journey & ServiceKeys,
  flight: Pick<ServiceFlight, 'mktAirline' | 'productType' | 'flightNumber' | 'boundIndex'>,
  controller: Pick<PublicController, 'getPageTicket' | 'getSelectedTripReason'>,
): ServiceFlight {
  return {
    mktAirline: flight.mktAirline,
    productType: flight.productType,
    bPoint: destination.locationCode,
    ePoint: origin.locationCode,
    flightNumber: flight.flightNumber,
    bDate: departureDateFormatted,
    eDate: arrivalDateFormatted,
    fareCode,
    fareBasis,
    depLocation: origin.cityName,
    arrLocation: destination.cityName,
    pageTicket: controller.getPageTicket(),
    boundIndex: flight.boundIndex,
    tripReason: controller.getSelectedTripReason() ?? null,
  };
}

type FareFamilyController = Pick<PublicController, 'raiseEvent' | 'fareFamilyDescription'>;

/**
 * Shows the loader, and requests descriptions of what fare families include. If the request can't be sent, hides the
 * loader again, because no response will do so.
 */
export function requestFareFamilyDescriptions(
  controller: FareFamilyController,
  className: string,
  listFlights: () => FareFamilyBean[],
): void {
  controller.raiseEvent('fareFamily.loading');
  const isRequested = attempt(className, 'onFareFamilyClick', () => {
    controller.fareFamilyDescription({ fareFamilyBeanList: listFlights() });
    return true;
  });
  if (!isRequested) controller.raiseEvent('fareFamily.loaded');
}
