/*
 * Sends the typed text to the booking site as an autocomplete request, then converts each station
 * in the response to a `RailSuggestion` and passes the list to the callback. No state is kept
 * between calls.
 */
import type { Callback } from '#types/definitions';
import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import type { RailSuggestion } from './RailSuggestion';

interface Station {
  alias: string;
  city: string;
  country: { code: string; name: string };
  iata: string;
  /** The station. Its `name` has the markers "<@" and "@>" around the part that matches the typed text. */
  location: { code: string; name: string };
  state: string;
}

type StationsResponse = ProcessedResponse<{ model?: { content?: { locationList?: Station[] } } }>;

/**
 * Compared when the response arrives: "Pa" gives an empty list, "Par" gives the stations found.
 */
const minTextLength = 3;

/** Suggests stations that match the typed text. The booking site searches for them. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.resources.handlers.RailResources',
  $dependencies: ['vanto.modules.RequestMgr'],
  $prototype: {
    getSuggestions(text: string, callback: Callback): void {
      const { language, site } = JSONData;
      const input = { term: text, lang: language, site, railProviderList: ['SJ', 'FRR'], product: 'RAIL' };
      const onResponse = ({ response }: StationsResponse): void => {
        // If any level of the response is missing, the callback still receives an array, which is
        // then empty.
        const stations = response?.model?.content?.locationList ?? [];
        // `map` calls `_createSuggestion` without its object, so that method must not use `this`.
        this.$callback(callback, text.length < minTextLength ? [] : stations.map(this._createSuggestion));
      };
      const action = { moduleName: 'modules.airrail.search', actionName: 'autocomplete' };
      vanto.modules.RequestMgr.submitJsonRequest(action, input, { fn: onResponse, scope: this });
    },

    _createSuggestion({ alias, city, country, iata, location, state }: Station): RailSuggestion {
      return {
        type: 'rail',
        airportName: '',
        alias,
        cityName: city,
        locationCode: location.code,
        locationName: location.name.replace(/<@|@>/g, ''),
        countryCode: country.code,
        countryName: country.name,
        iata,
        stateCode: null,
        stateName: state,
      };
    },
  },
});
