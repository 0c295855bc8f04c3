import { getDisplayedTrip } from '#kormex/js/trips/getDisplayedTrip';
import { getMapCoordinates } from '#kormex/js/trips/getMapCoordinates';
import type { CarRental } from '#kormex/records/CarRental';
import type { LocationBean } from '#kormex/records/LocationBean';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { MapCardData, MapPlace } from '../cards/cards/MapCardScript';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.CarDetailsScript',
  $fields: {} as { rental?: CarRental; vehicle?: CarRental['car'] },
  $prototype: {
    $dataReady(): void {
      const rental = this.getPnrDetails()?.cars?.[this.moduleCtrl.getSelectedBaseDetailIndex() ?? 0];
      const { departureDate, arrivalDate, car: vehicle } = rental ?? {};
      Object.assign(this, { rental, vehicle, departureDate, arrivalDate, span: 'DAY' });
    },
    getPnrDetails(): TripRecord | null | undefined {
      return getDisplayedTrip(this.moduleCtrl);
    },

    $afterRefresh(): void {
      this.moduleCtrl.raiseEvent({ name: 'navigation.updateTitle', arguments: [this.rental?.companyName] });
    },

    isCategorySectionApplicable(): boolean {
      return !!this.vehicle?.make;
    },
    isSvgSectionApplicable(): boolean {
      return true;
    },

    /** Returns the number of doors. A range such as "2-3" becomes "2/3". */
    formatDoorCount(): string {
      return (this.vehicle?.doorsNumber ?? '').replace('-', '/');
    },
    /** Returns the first word of the transmission's name, such as "Automatic" for "Automatic transmission". */
    getTransmissionType(): string {
      return (this.vehicle?.transmissionName ?? '').split(' ')[0];
    },

    getName({ companyName, pickupCarCompanyBean }: CarRental): string {
      return [companyName, pickupCarCompanyBean?.address].filter(Boolean).join('\n');
    },
    createMapData(rental: CarRental): MapCardData {
      const { departureLocation, arrivalLocation, pickupCarCompanyBean, dropoffCarCompanyBean, companyCode } = rental;
      const createMapPlace = (location: LocationBean | null, address?: string | null): MapPlace => ({
        pinName: this.getName(rental),
        showPinName: false,
        address: address ?? undefined,
        ...getMapCoordinates(this.moduleCtrl, location),
      });
      return {
        type: 'car',
        mapName: 'carMap',
        departure: createMapPlace(departureLocation, pickupCarCompanyBean?.address),
        arrival: createMapPlace(arrivalLocation, dropoffCarCompanyBean?.address),
        companyCode,
      };
    },
  },
});
