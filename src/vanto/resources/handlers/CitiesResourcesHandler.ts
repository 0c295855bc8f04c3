import type { LocationSuggestion } from './LocationSuggestion';

/** Suggests cities that match the typed text. The data files have the same format as those for airports. */
export default Vanto.classDefinition({
  $classpath: 'vanto.resources.handlers.CitiesResourcesHandler',
  $extends: 'vanto.resources.handlers.AIRResourcesHandler',
  $dependencies: ['vanto.resources.handlers.CitiesResourcesHandlerBean'],
  $statics: {
    SUGGESTION_BEAN: 'vanto.resources.handlers.CitiesResourcesHandlerBean.Suggestion',
    // Repeated from the parent class, because only instances inherit static members, not the class itself.
    LATIN_CHAR_REGEXP: /^[a-z]/i,
  },
  $prototype: {
    _folder: 'IATANonIATACities',

    getDefaultTemplate(): string {
      return 'vanto.widgets.form.list.templates.CitiesList';
    },

    _searchSuggestion(fileText: string, searchText: string, suggestions: LocationSuggestion[]): void {
      for (const { iata, marker, nameField, block, position } of this._findLocationEntries(fileText, searchText)) {
        if (marker !== '(') continue;
        // In a search by name, `searchText` starts with a comma. Use the name that matched, which may not be the first
        // name of the entry.
        const { name, area } = searchText.startsWith(',') ? this._getCityName(fileText, position + 1) : nameField;
        this._addSuggestion(suggestions, { iata, cityName: name, ...block, ...area });
      }
    },
  },
});
