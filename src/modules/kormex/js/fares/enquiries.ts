import type { PublicController } from '#kormex/controller/Controller';
import { attempt } from '#kormex/js/shared/attempt';
import type { FareFamilyBean, SegmentInfo } from '#kormex/records/fares/FareFamilyDescription';
import type { SiteParameters } from '#kormex/records/SiteParameters';
import type { Company } from '#kormex/records/search/Company';
import type { Journey, ServiceKeys } from '#kormex/records/search/Journey';
import type { ServiceFlight } from '#kormex/records/tripPlan/AvailableServices';

/** A flight whose fare family is asked about; the code and the name of the family are still to be added. */
export function describeFlight(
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

/** Whether the site tells what bags cost. */
export const sellsBags = (site: SiteParameters | null): boolean =>
  site?.SITE_MOB_ENABLE_BAG === true && site.SITE_SPEC_SERV_CHARGEABLE === true && site.SITE_CSSR_NEW_OUTPUT === true;

/** A flight whose bag services are asked for. */
export function describeServices(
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

type Enquirer = Pick<PublicController, 'raiseEvent' | 'fareFamilyDescription'>;

/** Asks what fare families include. The answer ends the loader; so does a failure to ask. */
export function askAboutFamilies(controller: Enquirer, owner: string, listFlights: () => FareFamilyBean[]): void {
  controller.raiseEvent('fareFamily.loading');
  const isAsked = attempt(owner, 'onFareFamilyClick', () => {
    controller.fareFamilyDescription({ fareFamilyBeanList: listFlights() });
    return true;
  });
  if (!isAsked) controller.raiseEvent('fareFamily.loaded');
}
