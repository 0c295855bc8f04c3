import type { Callback } from '#types/definitions';
import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';
import { readOrRequestPlaceFile } from './placeFile';
import type { RailSuggestion } from './RailSuggestion';

const maxSuggestions = 10;

/**
 * Suggests stations that match the typed text. Finds them in files from the booking site, which are stored on the
 * device.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.resources.handlers.CitiesResources',
  $extends: 'vanto.resources.handlers.CitiesResourcesHandler',
  $prototype: {
    /**
     * Passes the suggestions to the callback, or null if the text doesn't start with a letter. If the file to search
     * isn't on the device yet, requests the file and doesn't call the callback.
     */
    getSuggestions(text: string, callback: Callback): void {
      const file = readOrRequestPlaceFile(text, kormex.appCtrl.getCtrl().getRailProvider(), null);
      if (file === null) this.$callback(callback, null);
      if (!file) return;
      const stations = this._getSuggestions(text, file) ?? [];
      const suggestions = stations.slice(0, maxSuggestions).map(({ cityName, countryCode }): RailSuggestion => {
        const names = { locationName: cityName, cityName, IATAcode: cityName, locationCode: cityName };
        return { type: 'rail', ...names, countryCode };
      });
      this.$callback(callback, suggestions);
    },

    /**
     * Finds stations by name. Ignores a search by code, for which `searchText` starts with "#", because stations have
     * no codes. In the file, a "*" after the name marks a station that is also an airport.
     */
    _searchSuggestion(fileText: string, searchText: string, suggestions: LocationSuggestion[]): void {
      if (!searchText.startsWith(',')) return;
      const { lowerCaseText } = this._getUnaccentedText(fileText);
      for (
        let position = lowerCaseText.indexOf(searchText);
        position >= 0;
        position = lowerCaseText.indexOf(searchText, position + 2)
      ) {
        const cityName = this._getCityName(fileText, position + 1).name.replace(/\*$/, '');
        const area = this._getArea(fileText, position);
        const isKnown = suggestions.some(
          (known) => known.cityName === cityName && known.countryCode === area.countryCode,
        );
        if (!isKnown) suggestions.push({ iata: '', cityName, ...area });
      }
    },
  },
});
