import type { Callback } from '#types/definitions';
import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';
import { readOrRequestPlaceFile } from './placeFile';

type FoundEntry = ReturnType<vanto.resources.handlers.AIRResourcesHandler['_findLocationEntries']>[number];

/**
 * Suggests airports and cities that match the typed text. Finds them in files from the booking site, which are stored
 * on the device.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.resources.handlers.AirResources',
  $extends: 'vanto.resources.handlers.AIRResourcesHandler',
  $prototype: {
    /**
     * Passes the suggestions to the callback, or null if the text is too short or doesn't start with a letter. If the
     * file to search isn't on the device yet, requests the file and doesn't call the callback.
     */
    getSuggestions(text: string, callback: Callback): void {
      const file = readOrRequestPlaceFile(text, 'AIRCAR', kormex.appCtrl.getCtrl().getPreferredLanguage());
      if (file !== undefined) this.$callback(callback, file && this._getSuggestions(text, file));
    },

    /**
     * In the booking site's files, the marker "|" stands for a city whose airport has the same name. The framework
     * expects "-" instead, so replace the marker.
     */
    _findLocationEntries(fileText: string, searchText: string): FoundEntry[] {
      const entries = this.$AIRResourcesHandler._findLocationEntries.call(this, fileText, searchText);
      return entries.map((entry) => (entry.marker === '|' ? { ...entry, marker: '-' } : entry));
    },

    /**
     * Adds a city and its airports. If the city isn't an airport itself (marker "{"), leaves out airports that are also
     * listed as a city (marker "|").
     */
    _addCity(fileText: string, entry: FoundEntry, suggestions: LocationSuggestion[]): void {
      const addedSuggestions: LocationSuggestion[] = [];
      this.$AIRResourcesHandler._addCity.call(this, fileText, entry, addedSuggestions);
      for (const suggestion of addedSuggestions) {
        const isListedAsCity = entry.marker === '{' && fileText.includes(`#${suggestion.iata}|`);
        if (!isListedAsCity) this._addSuggestion(suggestions, suggestion);
      }
    },
  },
});
