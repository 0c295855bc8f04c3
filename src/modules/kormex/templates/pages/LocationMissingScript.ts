/*
 * Stores the place from a `location.selected` event twice: converted by `createMatchedPlace` in
 * `tmpSearchInput`, and unconverted through the controller's setter for the same end of the trip.
 */
import { returnToSearch } from '#kormex/js/page/returnToSearch';
import { attempt } from '#kormex/js/shared/attempt';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { MatchedPlace } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';

/**
 * The location code also fills `cityCode`, while the state and terminal are null for every place.
 */
const createMatchedPlace = (place: SearchPlace): MatchedPlace => ({
  cityCode: place.locationCode,
  cityName: place.cityName,
  countryCode: place.countryCode,
  countryName: place.countryName,
  locationCode: place.locationCode,
  locationName: place.locationName,
  stateCode: null,
  stateName: null,
  terminal: null,
});

/**
 * Lets the traveller replace a departure or an arrival for which no airport was found. Then returns to the search form.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.LocationMissingScript',
  $prototype: {
    onModuleEvent(event: ModuleEvent): void {
      const missing = this.moduleCtrl.isMissingAirport();
      // Without a missing airport, a selection changes nothing here.
      if (event.name !== 'location.selected' || !missing) return;
      attempt('LocationMissingScript', 'onModuleEvent', () => {
        const { location } = event;
        // 0 stands for the departure; any other value, such as 1, replaces the arrival.
        if (missing.location === 0) {
          missing.tmpSearchInput.airDepartureAirport = createMatchedPlace(location);
          this.moduleCtrl.setDepartureLocation(location);
        } else {
          missing.tmpSearchInput.airArrivalAirport = createMatchedPlace(location);
          this.moduleCtrl.setArrivalLocation(location);
        }
        // Comes last, so an exception in either write above skips the return to the form.
        returnToSearch(this.moduleCtrl);
      });
    },
  },
});
