import type { Callback } from '#types/definitions';
import type { FileReadyEvent } from '#vanto/core/FileReadyEvent';
import { decodePercentEncoding } from '#vanto/global/decodePercentEncoding';
import { removeAccents } from '#vanto/global/removeAccents';
import type { Area, LocationSuggestion } from './LocationSuggestion';

/**
 * The name of a city or airport in the location data file. `area` is empty unless the name is followed by a state or
 * country.
 */
interface NameField {
  name: string;
  area: Partial<Area>;
  /** The position in the data file at which the name and its area end. */
  end: number;
}

interface FoundEntry {
  /** The position of the "#" that starts the entry in the data file. */
  start: number;
  /** The position of the searched text in the data file. */
  position: number;
  iata: string;
  marker: string;
  /** The first name in the entry. An entry can have several names. */
  nameField: NameField;
  /** The state and country under which the data file lists the entry. */
  block: Area;
}

/** The characters that mark an entry of the location data file as a city. */
const CITY_MARKERS = ['{', '+', '-'];

/**
 * Returns the text from a position up to the first match of the pattern, or all the remaining text if there is no
 * match.
 */
function readUntil(text: string, position: number, endPattern: RegExp): string {
  const remainingText = text.slice(position);
  const length = remainingText.search(endPattern);
  return length < 0 ? remainingText : remainingText.slice(0, length);
}

/**
 * The file that was searched last, cached because each key press searches it again. `unaccentedText` is its text
 * without accents, and `lowerCaseText` is that text in lower case.
 */
let last = { text: '', unaccentedText: '', lowerCaseText: '' };

/**
 * Suggests airports and cities that match the typed text.
 *
 * There is one compact data file for each region and first letter. In the file, "[" starts a country and "]" starts a
 * state. An entry consists of "#", the location code, a marker, the number of airports that follow (only for cities),
 * and one or more names, each after a comma.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.resources.handlers.AIRResourcesHandler',
  $dependencies: [
    'vanto.core.DownloadMgr',
    'vanto.core.environment.Environment',
    'vanto.resources.handlers.AIRResourcesHandlerBean',
  ],
  $statics: {
    SUGGESTION_BEAN: 'vanto.resources.handlers.AIRResourcesHandlerBean.Suggestion',
    LATIN_CHAR_REGEXP: /^[a-z]/i,
  },
  $fields: {} as {
    /** The minimum number of characters for a search. */
    threshold: number;
  },
  $constructor: function () {
    this.threshold = 3;
  },
  $prototype: {
    /** The folder that contains the data files. */
    _folder: 'AIR',

    getDefaultTemplate(): string {
      return 'vanto.widgets.form.list.templates.AIRList';
    },

    /** Returns the text that the field shows after a suggestion is selected. */
    suggestionToLabel({ cityName, airportName, iata }: LocationSuggestion): string {
      if (!cityName) return iata;
      return `${cityName}${airportName ? `,${airportName}` : ''} (${iata})`;
    },

    /**
     * Calls back with the suggestions. Calls back with null if the text is too short or doesn't start with a letter, or
     * if the data file can't be loaded.
     */
    getSuggestions(text: string, callback: Callback): void {
      const first = text ? text[0].toUpperCase() : '';
      const isLatin = this.LATIN_CHAR_REGEXP.test(first);
      if (!isLatin && !(first.charCodeAt(0) >= 128)) {
        this.$callback(callback, null);
        return;
      }
      const region = vanto.core.environment.Environment.getRegion();
      const file = `${region === 'KR' ? 'KO' : region}/${isLatin ? first : first.charCodeAt(0)}.txt`;
      const logicalPath = `${Vanto.FRAMEWORK_RESOURCES}${this._folder}/${file}`;
      const search = ({ downloadFailed }: FileReadyEvent): void => {
        const fileText = vanto.core.DownloadMgr.getFileContent(logicalPath);
        this.$callback(callback, downloadFailed ? null : this._getSuggestions(text, fileText));
      };
      vanto.core.DownloadMgr.loadFile(logicalPath, { fn: search, scope: this });
    },

    /**
     * Returns the locations whose code matches the text, followed by the locations whose name matches it. Returns null
     * if the text is too short.
     */
    _getSuggestions(text: string, fileText?: string | null): LocationSuggestion[] | null {
      if (text.length < this.threshold) return null;
      const suggestions: LocationSuggestion[] = [];
      if (!fileText) return suggestions;
      const normalisedText = removeAccents(decodePercentEncoding(text)).toLowerCase();
      if (normalisedText.length < 4) {
        this._searchSuggestion(fileText, `#${normalisedText}`, suggestions);
        if (normalisedText.length === 3) for (const suggestion of suggestions) suggestion.exactMatch = true;
      }
      this._searchSuggestion(fileText, `,${normalisedText}`, suggestions);
      return suggestions;
    },

    _searchSuggestion(fileText: string, searchText: string, suggestions: LocationSuggestion[]): void {
      for (const entry of this._findLocationEntries(fileText, searchText)) {
        if (entry.marker === ')') this._addAirport(fileText, entry, suggestions);
        else if (CITY_MARKERS.includes(entry.marker)) this._addCity(fileText, entry, suggestions);
      }
    },

    /**
     * Returns the text of the file without accents. `unaccentedText` has the original capitals, and `lowerCaseText` is
     * in lower case.
     */
    _getUnaccentedText(text: string): { unaccentedText: string; lowerCaseText: string } {
      if (last.text !== text) {
        const unaccentedText = removeAccents(text);
        last = { text, unaccentedText, lowerCaseText: unaccentedText.toLowerCase() };
      }
      return last;
    },

    /**
     * Returns the entries that contain the search text, ignoring case and any accents in the file. An entry is
     * repeated for each occurrence of the text.
     */
    _findLocationEntries(fileText: string, searchText: string): FoundEntry[] {
      const entries: FoundEntry[] = [];
      const { lowerCaseText } = this._getUnaccentedText(fileText);
      const lowerCaseSearchText = searchText.toLowerCase();
      let position = lowerCaseText.indexOf(lowerCaseSearchText);
      while (position >= 0) {
        const start = fileText.lastIndexOf('#', position);
        entries.push({
          start,
          position,
          iata: fileText.slice(start + 1, start + 4),
          marker: fileText.charAt(start + 4),
          nameField: this._getCityName(fileText, fileText.indexOf(',', start) + 1),
          block: this._getArea(fileText, start),
        });
        position = lowerCaseText.indexOf(lowerCaseSearchText, position + 1);
      }
      return entries;
    },

    _getArea(fileText: string, position: number): Area {
      const countryStart = fileText.lastIndexOf('[', position) + 1;
      // In most countries, entries aren't grouped by state. `stateOffset` is then 0.
      const stateOffset = fileText.slice(countryStart, position).lastIndexOf(']') + 1;
      const areaText = fileText.slice(countryStart + stateOffset);
      return {
        countryCode: fileText.slice(countryStart, countryStart + 2),
        countryName: this._getCountryName(fileText, countryStart + 2),
        stateCode: stateOffset > 0 ? areaText.slice(0, 2) : '',
        stateName: stateOffset > 0 ? readUntil(areaText, 2, /#/) : '',
      };
    },

    _getCountryName(fileText: string, position: number): string {
      return readUntil(fileText, position, /[#\]]/);
    },

    /**
     * Reads the name at a position in the data file, with the state or country that can follow it. "%" introduces a
     * state, and "~" a country.
     */
    _getCityName(fileText: string, position: number): NameField {
      const field = readUntil(fileText, position, /[,#[\]]/);
      const [name, marker, code, areaName] = field.split(/([%~])(..)/);
      let area: Partial<Area> = {};
      if (marker === '%') area = { stateCode: code, stateName: areaName };
      else if (marker === '~') area = { countryCode: code, countryName: areaName };
      return { name, area, end: position + field.length };
    },

    /** Returns how many airports are listed after a city. In the data file, this number is at the given position. */
    _getNbOfIATAAirportsInMultiCity(fileText: string, position: number): number {
      return Number.parseInt(readUntil(fileText, position, /,/), 10) || 0;
    },

    /**
     * Adds an airport whose own code or name matches the search, unless there is already a suggestion with its code.
     */
    _addAirport(
      fileText: string,
      { start, iata, nameField, block }: FoundEntry,
      suggestions: LocationSuggestion[],
    ): void {
      let cityStart = start;
      do cityStart = cityStart > 0 ? fileText.lastIndexOf('#', cityStart - 1) : -1;
      while (cityStart >= 0 && !CITY_MARKERS.includes(fileText.charAt(cityStart + 4)));
      if (cityStart < 0 || suggestions.some((suggestion) => suggestion.iata === iata)) return;
      const city = this._getCityName(fileText, fileText.indexOf(',', cityStart) + 1);
      const area = { ...block, ...city.area, ...nameField.area };
      this._addSuggestion(suggestions, { type: 4, iata, cityName: city.name, airportName: nameField.name, ...area });
    },

    /** Adds a city and its airports. */
    _addCity(fileText: string, entry: FoundEntry, suggestions: LocationSuggestion[]): void {
      const { start, iata, marker, nameField } = entry;
      const city = { iata, cityName: nameField.name, ...entry.block, ...nameField.area };
      const airportCount = this._getNbOfIATAAirportsInMultiCity(fileText, start + 5);
      if (marker === '{') {
        this._addSuggestion(suggestions, { type: 1, ...city, airportName: null });
      } else {
        const hasAirportName = marker === '+' && fileText.charAt(nameField.end) === ',';
        const { name, area } = hasAirportName ? this._getCityName(fileText, nameField.end + 1) : nameField;
        const airport = { ...city, airportName: name, ...area };
        this._addSuggestion(suggestions, { type: airportCount > 0 ? 7 : 5, ...airport });
        if (airportCount > 0) this._addSuggestion(suggestions, { type: 2, ...airport });
      }
      // "{" marks a city that isn't an airport itself. The names of its airports are shown without accents.
      const nameSource = marker === '{' ? this._getUnaccentedText(fileText).unaccentedText : fileText;
      let airportStart = start;
      for (let index = 0; index < airportCount; index++) {
        airportStart = fileText.indexOf('#', airportStart + 1);
        if (airportStart < 0) return;
        const { name, area } = this._getCityName(nameSource, airportStart + 6);
        const airportCode = fileText.slice(airportStart + 1, airportStart + 4);
        this._addSuggestion(suggestions, { type: 2, ...city, iata: airportCode, airportName: name, ...area });
      }
    },

    _addSuggestion(suggestions: LocationSuggestion[], added: LocationSuggestion): void {
      if (!suggestions.some(({ iata, type }) => iata === added.iata && type === added.type)) suggestions.push(added);
    },
  },
});
