import type { Callback } from '#types/definitions';
import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';
import { readPlaceFile } from './placeFile';

type FoundEntry = ReturnType<vanto.resources.handlers.AIRResourcesHandler['_findEntries']>[number];

/** Suggests airports and cities for what the traveller types, from the site's files on the device. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.resources.handlers.AirResources',
  $extends: 'vanto.resources.handlers.AIRResourcesHandler',
  $prototype: {
    /** Calls back with null for a text that can mean no place, and not at all while its file is on the way. */
    getSuggestions(text: string, callback: Callback): void {
      const file = readPlaceFile(text, 'AIRCAR', kormex.appCtrl.getCtrl().getPreferredLanguage());
      if (file !== undefined) this.$callback(callback, file && this._getSuggestions(text, file));
    },

    /** Here "|" marks a city with an airport of its name as "-" does. */
    _findEntries(fileText: string, searched: string): FoundEntry[] {
      const entries = this.$AIRResourcesHandler._findEntries.call(this, fileText, searched);
      return entries.map((entry) => (entry.marker === '|' ? { ...entry, marker: '-' } : entry));
    },

    /** Such a city is not offered as the airport of another one. */
    _addCity(fileText: string, entry: FoundEntry, suggestions: LocationSuggestion[]): void {
      const added: LocationSuggestion[] = [];
      this.$AIRResourcesHandler._addCity.call(this, fileText, entry, added);
      for (const suggestion of added) {
        const isOther = entry.marker === '{' && fileText.includes(`#${suggestion.iata}|`);
        if (!isOther) this._addSuggestion(suggestions, suggestion);
      }
    },
  },
});
