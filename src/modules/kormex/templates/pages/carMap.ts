import type { TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { joinParts } from '#kormex/js/shared/joinWords';
import { getMapKey } from '#kormex/js/trips/getMapKey';
import { requestCoordinates } from '#kormex/js/trips/requestCoordinates';
import type { CarRental } from '#kormex/records/CarRental';
import type { LocationBean } from '#kormex/records/LocationBean';
import { readDegrees } from '#kormex/records/readDegrees';
import { defineMembers } from '#vanto/global/defineMembers';

interface TripPage extends modules.kormex.templates.pages.PnrScript {}

/** An office of a car rental: "D" for the pick-up, "A" for the return. */
type OfficeType = 'D' | 'A';

export const listRentalOffices = (car: CarRental) => [
  { office: car.pickupCarCompanyBean, location: car.departureLocation },
  { office: car.dropoffCarCompanyBean, location: car.arrivalLocation },
];

export function convertCoordinatesToDegrees(location: LocationBean): void {
  location.latitude = readDegrees(location.latitude);
  location.longitude = readDegrees(location.longitude);
}

/** Looks up where the offices of a car rental are, to show them on a map. */
export const carMap = defineMembers<TripPage>()({
  /** The name of the field whose address is sent to the map service to locate a rental office. */
  mapAddressField: 'mfAddress' as 'mfAddress' | 'fAddress',

  onCarSegmentCardClick(_event: TapEvent, [car, index]: [CarRental, number]): void {
    const loader = jQuery('#loader');
    loader.show();
    attempt('PnrScript', 'prepareFormattedCarAddress', () => this.prepareFormattedCarAddress(car));
    this.prepareCarMap(car, 'D', () => {
      this.moduleCtrl.setSelectedPnrItinerary(car);
      this.moduleCtrl.setSelectedBaseDetailIndex(index);
      loader.hide();
      kormex.appCtrl.load('kormex/carDetails');
    });
  },

  /**
   * Formats the address of each rental office for the map service, with the name of the country. "Nice Airport/T2, NICE
   * 06281 FR" becomes "Nice Airport,France,Nice,06281" in `fAddress`, and "Nice Airport,France,06281" in `mfAddress`.
   */
  prepareFormattedCarAddress(car: CarRental): void {
    for (const { office, location } of listRentalOffices(car)) {
      if (location) convertCoordinatesToDegrees(location);
      if (!office?.address) continue;
      const [street, town = ''] = office.address.split(',');
      const words = town.trim().split(/\s+/);
      const postalCode = words.length > 2 ? words.at(-2) : undefined;
      const [name] = street.split('/');
      office.fAddress = joinParts(',', name, location?.countryName, location?.cityName, postalCode);
      office.mfAddress = joinParts(',', name, location?.countryName, postalCode);
    }
  },

  /**
   * Tries to look up the coordinates of the rental offices, and then calls `onReady` unless the traveller has left the
   * page. An office that isn't found keeps the coordinates from the trip.
   */
  prepareCarMap(car: CarRental, officeType: OfficeType, onReady: () => void): void {
    const [pickUp, dropOff] = listRentalOffices(car);
    const { office, location } = officeType === 'D' ? pickUp : dropOff;
    const address = office?.[this.mapAddressField];
    if (!address || !kormex.appCtrl.isOnline()) {
      onReady();
      return;
    }
    const isSameOffice = pickUp.office?.address === dropOff.office?.address;
    requestCoordinates(address, getMapKey(this.moduleCtrl), (coordinates) => {
      if (this.__isGone) return;
      for (const place of isSameOffice ? [location, dropOff.location] : [location]) {
        if (place && coordinates) [place.latitude, place.longitude] = coordinates;
      }
      const shouldLocateDropOff = coordinates && officeType === 'D' && !isSameOffice && dropOff.location;
      if (shouldLocateDropOff) this.prepareCarMap(car, 'A', onReady);
      else onReady();
    });
  },
});
