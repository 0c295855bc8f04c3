import type { PublicController } from '#kormex/controller/Controller';
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { createSegmentInfo } from '#kormex/js/fares/enquiries';
import { formatPlace, formatTerminal, getDaysDiff } from '#kormex/js/shared/itineraryLine';
import type { PlanSegment } from '#kormex/records/tripPlan/BoundTrip';
import type { SegmentLineData } from '#modules/core/ui/common/SegmentLineData';

/** A flight or train. Its departure and arrival are local times, in a format that `readLocalTime` can read. */
export interface Ride extends Omit<PlanSegment, 'departureDate' | 'arrivalDate' | 'operatedCompany' | 'equipment'> {
  departureDate: string | number;
  arrivalDate: string | number;
  operatedCompany?: { name: string } | null;
}

const formatTime = (moment: string | number): string => vanto.utils.Date.format(readLocalTime(moment), 'HH:mm');

/**
 * Builds the line that shows a flight or train. The site identifies the fare family of a flight by its position in the
 * trip plan. So the lines of a trip plan must be built in order: each call increases `kormex.segmentNumber`.
 */
export function createSegmentLine(ride: Ride, moduleCtrl: PublicController): SegmentLineData {
  const { type, company, tripNumber, origin, destination, departureDate, arrivalDate } = ride;
  const isFlight = type !== 'RAIL';
  const number = kormex.segmentNumber ?? 1;
  kormex.segmentNumber = number + 1;
  const fareFamilyName = isFlight && moduleCtrl.getFareFamilyName(number);
  const shouldShowBags = isFlight && moduleCtrl.getSiteParameters()?.SITE_SHOW_BAGGAGE_INFO === true;
  const { label } = moduleCtrl.getResourceSet().res.pnr;
  return {
    type,
    company,
    tripNumber,
    departureTime: formatTime(departureDate),
    arrivalTime: formatTime(arrivalDate),
    departureLocation: formatPlace(origin),
    arrivalLocation: formatPlace(destination),
    departureLocationCode: isFlight ? origin.locationCode : '',
    arrivalLocationCode: isFlight ? destination.locationCode : '',
    departureTerminal: formatTerminal(ride.departureTerminal, label),
    arrivalTerminal: formatTerminal(ride.arrivalTerminal, label),
    stops: ride.stopNumber || '',
    duration: '',
    daysDiff: getDaysDiff(departureDate, arrivalDate),
    isImageRequired: true,
    imageType: 'custom',
    detailsRequired: true,
    operatedCompany: ride.operatedCompany?.name,
    baggageAllowance: shouldShowBags ? ride.baggageAllowance : null,
    fareFamilyInfo: fareFamilyName
      ? {
          fareFamilyName,
          segmentInfo: createSegmentInfo(ride, company, tripNumber),
        }
      : null,
  };
}
