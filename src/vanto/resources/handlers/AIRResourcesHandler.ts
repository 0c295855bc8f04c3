import type { Callback } from '#types/definitions';
import type { FileReadyEvent } from '#vanto/core/FileReadyEvent';
import { decode } from '#vanto/global/decode';
import { withoutAccents } from '#vanto/global/withoutAccents';
import type { Area, LocationSuggestion } from './LocationSuggestion';

/** A name in the data file, with the state or country that it gives for itself. */
interface NameField {
  name: string;
  area: Partial<Area>;
  /** Position after the field. */
  end: number;
}

interface FoundEntry {
  /** Position of the entry's "#". */
  start: number;
  /** Where the searched text was found. */
  position: number;
  iata: string;
  marker: string;
  /** The entry's first name. */
  own: NameField;
  /** The state and country in whose block the entry stands. */
  block: Area;
}

/** Markers of the entries that are cities. */
const CITY_MARKERS = ['{', '+', '-'];

/** The text from a position up to the first character that the pattern matches. */
function readUntil(text: string, position: number, end: RegExp): string {
  const rest = text.slice(position);
  const length = rest.search(end);
  return length < 0 ? rest : rest.slice(0, length);
}

/** Every key press searches the same file. */
let last = { text: '', plain: '', small: '' };

/**
 * Suggests airports and their cities for the first letters typed, from one compact data file for each first letter:
 * "[" opens a country, "]" a state, and each entry is "#", its code, a marker, for cities the number of airports that
 * follow, and names separated by ",".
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
    /** The least number of characters that is looked up. */
    threshold: number;
  },
  $constructor: function () {
    this.threshold = 3;
  },
  $prototype: {
    /** Folder of the data files. */
    _folder: 'AIR',

    getDefaultTemplate(): string {
      return 'vanto.widgets.form.list.templates.AIRList';
    },

    /** The text for the field when the suggestion is taken. */
    suggestionToLabel({ cityName, airportName, iata }: LocationSuggestion): string {
      if (!cityName) return iata;
      return `${cityName}${airportName ? `,${airportName}` : ''} (${iata})`;
    },

    /** Calls back with the suggestions, or with null when the text can have none. */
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

    /** Matches of the code first, then those of a name; null for a text that is too short. */
    _getSuggestions(text: string, fileText?: string | null): LocationSuggestion[] | null {
      if (text.length < this.threshold) return null;
      const suggestions: LocationSuggestion[] = [];
      if (!fileText) return suggestions;
      const typed = withoutAccents(decode(text)).toLowerCase();
      if (typed.length < 4) {
        this._searchSuggestion(fileText, `#${typed}`, suggestions);
        if (typed.length === 3) for (const suggestion of suggestions) suggestion.exactMatch = true;
      }
      this._searchSuggestion(fileText, `,${typed}`, suggestions);
      return suggestions;
    },

    /** Adds what the entries stand for in which the searched text occurs, itself in small letters. */
    _searchSuggestion(fileText: string, searched: string, suggestions: LocationSuggestion[]): void {
      for (const entry of this._findEntries(fileText, searched)) {
        if (entry.marker === ')') this._addAirport(fileText, entry, suggestions);
        else if (CITY_MARKERS.includes(entry.marker)) this._addCity(fileText, entry, suggestions);
      }
    },

    /** The file without accents, from which some names are read; and in small letters, for the search. */
    _findPlainText(text: string): { plain: string; small: string } {
      if (last.text !== text) {
        const plain = withoutAccents(text);
        last = { text, plain, small: plain.toLowerCase() };
      }
      return last;
    },

    /** The entries in which the text occurs, accents and capitals aside, once for each occurrence. */
    _findEntries(fileText: string, searched: string): FoundEntry[] {
      const entries: FoundEntry[] = [];
      const { small } = this._findPlainText(fileText);
      let position = small.indexOf(searched);
      while (position >= 0) {
        const start = fileText.lastIndexOf('#', position);
        entries.push({
          start,
          position,
          iata: fileText.slice(start + 1, start + 4),
          marker: fileText.charAt(start + 4),
          own: this._getCityName(fileText, fileText.indexOf(',', start) + 1),
          block: this._getArea(fileText, start),
        });
        position = small.indexOf(searched, position + 1);
      }
      return entries;
    },

    _getArea(fileText: string, position: number): Area {
      const country = fileText.lastIndexOf('[', position) + 1;
      // Most countries have none
      const state = fileText.slice(country, position).lastIndexOf(']') + 1;
      const block = fileText.slice(country + state);
      return {
        countryCode: fileText.slice(country, country + 2),
        countryName: this._getCountryName(fileText, country + 2),
        stateCode: state > 0 ? block.slice(0, 2) : '',
        stateName: state > 0 ? readUntil(block, 2, /#/) : '',
      };
    },

    _getCountryName(fileText: string, position: number): string {
      return readUntil(fileText, position, /[#\]]/);
    },

    /** The name that begins at a position; "%" and "~" in it lead to a state and a country of its own. */
    _getCityName(fileText: string, position: number): NameField {
      const field = readUntil(fileText, position, /[,#[\]]/);
      const [name, marker, code, areaName] = field.split(/([%~])(..)/);
      let area: Partial<Area> = {};
      if (marker === '%') area = { stateCode: code, stateName: areaName };
      else if (marker === '~') area = { countryCode: code, countryName: areaName };
      return { name, area, end: position + field.length };
    },

    /** The number between a position and the next ",": how many airports follow a city. */
    _getNbOfIATAAirportsInMultiCity(fileText: string, position: number): number {
      return Number.parseInt(readUntil(fileText, position, /,/), 10) || 0;
    },

    /** Adds an airport that was found by itself, unless its city has brought it already. */
    _addAirport(fileText: string, { start, iata, own, block }: FoundEntry, suggestions: LocationSuggestion[]): void {
      let cityStart = start;
      do cityStart = cityStart > 0 ? fileText.lastIndexOf('#', cityStart - 1) : -1;
      while (cityStart >= 0 && !CITY_MARKERS.includes(fileText.charAt(cityStart + 4)));
      if (cityStart < 0 || suggestions.some((suggestion) => suggestion.iata === iata)) return;
      const city = this._getCityName(fileText, fileText.indexOf(',', cityStart) + 1);
      const area = { ...block, ...city.area, ...own.area };
      this._addSuggestion(suggestions, { type: 4, iata, cityName: city.name, airportName: own.name, ...area });
    },

    /** Adds a city and its airports. */
    _addCity(fileText: string, entry: FoundEntry, suggestions: LocationSuggestion[]): void {
      const { start, iata, marker, own } = entry;
      const city = { iata, cityName: own.name, ...entry.block, ...own.area };
      const count = this._getNbOfIATAAirportsInMultiCity(fileText, start + 5);
      if (marker === '{') {
        this._addSuggestion(suggestions, { type: 1, ...city, airportName: null });
      } else {
        const hasOtherName = marker === '+' && fileText.charAt(own.end) === ',';
        const { name, area } = hasOtherName ? this._getCityName(fileText, own.end + 1) : own;
        const airport = { ...city, airportName: name, ...area };
        this._addSuggestion(suggestions, { type: count > 0 ? 7 : 5, ...airport });
        if (count > 0) this._addSuggestion(suggestions, { type: 2, ...airport });
      }
      // The airports of a city that is none itself are named without accents
      const names = marker === '{' ? this._findPlainText(fileText).plain : fileText;
      let next = start;
      for (let index = 0; index < count; index++) {
        next = fileText.indexOf('#', next + 1);
        if (next < 0) return;
        const { name, area } = this._getCityName(names, next + 6);
        const code = fileText.slice(next + 1, next + 4);
        this._addSuggestion(suggestions, { type: 2, ...city, iata: code, airportName: name, ...area });
      }
    },

    _addSuggestion(suggestions: LocationSuggestion[], added: LocationSuggestion): void {
      if (!suggestions.some(({ iata, type }) => iata === added.iata && type === added.type)) suggestions.push(added);
    },
  },
});
