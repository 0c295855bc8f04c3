/*
 * Derives the flight, train and hotel cards from those that `$PnrScript` builds, then overrides a
 * few fields. The base methods run through `call(this)`, so whatever they look up on `this` comes
 * from the approval page. For rental cars, it instead writes a map address onto the office records
 * themselves, in the field that `mapAddressField` names.
 */
import { formatTerminal } from '#kormex/js/shared/itineraryLine';
import { joinParts } from '#kormex/js/shared/joinWords';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { AirItinerary } from '#kormex/records/AirItinerary';
import type { CarRental } from '#kormex/records/CarRental';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { Train } from '#kormex/records/Train';
import type { HotelCardData, RideCardData } from '#modules/core/ui/card/SegmentCardData';
import { defineMembers } from '#vanto/global/defineMembers';
import { convertCoordinatesToDegrees, listRentalOffices } from './carMap';

interface ApprovalPage extends modules.kormex.templates.pages.ApprovalScript {}

/**
 * Builds the cards that show the parts of a trip to its approver. They are like the traveller's cards, but without
 * delays.
 */
export const approvalCards = defineMembers<ApprovalPage>()({
  // The overrides must follow the spread, or the base values would win. A stop count of 0 becomes
  // undefined. `segments` needs at least one entry, because the first is destructured.
  createFlightCard(itinerary: AirItinerary): RideCardData {
    const { segments, nbrOfStops, departureTerminal } = itinerary;
    const [{ flightNumber }] = segments;
    return {
      ...this.$PnrScript.createFlightCard.call(this, itinerary),
      departureTerminal: this._formatTerminal(departureTerminal),
      stops: nbrOfStops || undefined,
      flightNumber,
      detailsRequired: true,
      status: null,
    };
  },
  createTrainCard(train: Train): RideCardData {
    const { trainNumber } = train.listSegments[0];
    return { ...this.$PnrScript.createTrainCard.call(this, train), flightNumber: trainNumber, detailsRequired: true };
  },
  createHotelCard(stay: HotelStay): HotelCardData {
    return { ...this.$PnrScript.createHotelCard.call(this, stay), res: stay.hotelInformation?.address };
  },

  isTripChangeAvailable: () => false,

  __toProperCase: toProperCase,
  _formatPlace: ({ locationName, cityName }: LocationBean): string =>
    [locationName, cityName].map(toProperCase).filter(Boolean).join(','),
  _formatTerminal(terminal?: string | null): string {
    return formatTerminal(terminal, this.label) || '-';
  },

  mapAddressField: 'fAddress' as const,
  /**
   * Formats the addresses of the rental offices for the map service, with the name of the country: "Nice Airport/T2,
   * NICE 06281 FR" becomes "Nice Airport/T2,France,Nice,06281". Stops at the first address without a comma.
   */
  prepareFormattedCarAddress(car: CarRental): void {
    const rentalOffices = listRentalOffices(car);
    // Copies the plain address first, so that offices which the second loop doesn't reach still
    // have a value in `fAddress`.
    for (const { office, location } of rentalOffices) {
      if (location) convertCoordinatesToDegrees(location);
      if (office?.address) office.fAddress = office.address;
    }
    for (const { office, location } of rentalOffices) {
      const [, street, town] = /^([^,]*),(.+)/.exec(office?.address ?? '') ?? [];
      if (!town) return;
      // " NICE 06281 FR" splits into NICE, 06281 and FR, and the second word from the end is the
      // postal code. A single word gives undefined.
      const postalCode = town.trim().split(' ').at(-2);
      office.fAddress = joinParts(',', street, location?.countryName, location?.cityName, postalCode);
    }
  },
});
