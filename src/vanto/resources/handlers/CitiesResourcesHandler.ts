import type { LocationSuggestion } from './LocationSuggestion';

/** Suggests cities, from files of the same form as those of the airports. */
export default Vanto.classDefinition({
  $classpath: 'vanto.resources.handlers.CitiesResourcesHandler',
  $extends: 'vanto.resources.handlers.AIRResourcesHandler',
  $dependencies: ['vanto.resources.handlers.CitiesResourcesHandlerBean'],
  $statics: {
    SUGGESTION_BEAN: 'vanto.resources.handlers.CitiesResourcesHandlerBean.Suggestion',
  },
  $prototype: {
    _folder: 'IATANonIATACities',

    getDefaultTemplate(): string {
      return 'vanto.widgets.form.list.templates.CitiesList';
    },

    _searchSuggestion(fileText: string, searched: string, suggestions: LocationSuggestion[]): void {
      for (const { iata, marker, own, block, position } of this._findEntries(fileText, searched)) {
        if (marker !== '(') continue;
        // A search by name takes the name that was found, which need not be the first
        const { name, area } = searched.startsWith(',') ? this._getCityName(fileText, position + 1) : own;
        this._addSuggestion(suggestions, { iata, cityName: name, ...block, ...area });
      }
    },
  },
});
