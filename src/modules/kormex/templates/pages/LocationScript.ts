import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { addRecentPlace, readRecentPlaces } from '#kormex/js/shared/recentPlaces';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { Labels } from '#kormex/records/ResourceSections';
import type { SearchType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import type { RailSuggestion } from '#kormex/resources/handlers/RailSuggestion';
import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';
import { formatPlaceDetail, type PlaceRow } from '../lib/PlaceRow';

type Suggestion = LocationSuggestion | RailSuggestion;

/** A suggestion or a recently selected place. */
type PlaceEntry = Suggestion | SearchPlace;

/** Passed to `onItemSelected` instead of an entry, to select the typed text itself. */
interface TypedText {
  userInput: boolean;
}

interface PageData {
  /** The id of the page's element. */
  pageID: string;
  suggestions?: Suggestion[] | null;
  /** True while a file with places is loading. There is one such file for each first letter. */
  isLoading?: boolean;
  /** Whether all suggestions are rendered, including those that are visible only after scrolling. */
  areAllShown?: boolean;
}

const handlers = 'modules.kormex.resources.handlers';
const cityTypes: unknown[] = [1, 3, 6, 7];

/** How long to wait before rendering the suggestions that are visible only after scrolling, in milliseconds. */
const remainingRowsDelay = 300;

const getLocationField = (): JQuery<HTMLInputElement> => jQuery<HTMLInputElement>('#writtenLocation');
const readTypedText = (): string => getFieldValue('writtenLocation').trim();

/** Creates a place from the typed text. The search later determines which place is meant. */
function createTypedPlace(typedText: string): SearchPlace {
  const text = typedText.charAt(0).toUpperCase() + typedText.slice(1);
  return { cityName: text, iata: text, locationCode: text, type: 'undefined', exactMatch: false, userInput: false };
}

/**
 * Creates a place from a suggestion or a recently selected place. The name and the code of a suggestion are copied to
 * the fields that a place uses.
 */
function createSearchPlace(entry: PlaceEntry): SearchPlace {
  const place = { ...entry } as SearchPlace;
  if (place.airportName) place.locationName = place.airportName;
  if (place.iata) place.locationCode = place.iata;
  return place;
}

/**
 * Lets the traveller select the departure or the arrival. Also used to select a nearby airport for a town that has
 * none.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.LocationScript',
  $dependencies: ['vanto.utils.Json', `${handlers}.AirResources`, `${handlers}.CitiesResources`],
  $fields: {} as {
    data: PageData;
    labels: Labels<'location'>;
    /**
     * The kind of places to suggest: the type of the search, or "AIR" if the traveller has to select a missing airport.
     */
    searchType?: SearchType | null;
    previousLocations: SearchPlace[];
    focusGiven?: boolean;
    _cancelRemainingRows?: () => void;
    _handler: modules.kormex.resources.handlers.AirResources | modules.kormex.resources.handlers.CitiesResources;
  },
  $destructor: function () {
    this._handler?.$dispose();
  },
  $prototype: {
    $dataReady(): void {
      const { moduleCtrl } = this;
      // Clear the last request for a list of places. Otherwise `getAutocompleteFile` would ignore a new request for the
      // same list, even if the list never arrived.
      moduleCtrl.setControllerData(undefined, 'lastAutoCompleteCall');
      const isAirportMissing = moduleCtrl.isMissingAirport()?.used === false;
      this.searchType = isAirportMissing ? 'AIR' : moduleCtrl.getSearchType();
      this.previousLocations = readRecentPlaces(this.searchType);
      const { AirResources, CitiesResources } = modules.kormex.resources.handlers;
      this._handler = this.searchType === 'AIR' ? new AirResources() : new CitiesResources();
    },

    $displayReady(): void {
      if (this.focusGiven) return;
      this.focusGiven = true;
      this.updatePageTitle();
      this.moduleCtrl.requestFocus('writtenLocation');
    },

    onModuleEvent({ name }: ModuleEvent): void {
      // Update the loading indicator on every event, because a failed download of the places raises no event of its
      // own.
      vanto.utils.Json.setValue(this.data, 'isLoading', this.moduleCtrl.autoCompleteLoading());
      if (name === 'file.received') this.onLocationKeyUp();
      else if (name === 'file.request') this._showSuggestions(null);
      else if (name === 'update') this.reinitializeAC();
    },

    /** Shows in the page title whether the departure or the arrival has no airport. */
    updatePageTitle(): void {
      const missing = this.moduleCtrl.isMissingAirport();
      if (missing?.used !== false) return;
      const title = missing.location === 0 ? this.labels.From : this.labels.To;
      this.moduleCtrl.raiseEvent({ name: 'navigation.updateTitle', arguments: [title] });
      missing.used = true;
    },

    /**
     * Resets the page, so that the traveller can select a second airport. This is needed if neither the departure nor
     * the arrival has one.
     */
    reinitializeAC(): void {
      this.updatePageTitle();
      getLocationField().val('');
      this._showSuggestions(null);
      this.moduleCtrl.requestFocus('writtenLocation');
    },

    getLocationFieldHint(): string {
      const { RailHint, MixedHint, Hint } = this.labels;
      const hints: Partial<Record<SearchType, string>> = { RAIL: RailHint, MIXED: MixedHint };
      return hints[this.moduleCtrl.getSearchType() ?? 'AIR'] ?? Hint;
    },

    onLocationKeyUp(): void {
      attempt('LocationScript', 'onLocationKeyUp', () =>
        this._handler.getSuggestions(readTypedText(), { fn: this._showSuggestions, scope: this }),
      );
    },
    _showSuggestions(suggestions: Suggestion[] | null): void {
      const { data } = this;
      const { Json } = vanto.utils;
      // Typing another letter may leave the suggestions unchanged. Don't refresh the list in that case.
      if (Json.equals(data.suggestions, suggestions)) return;
      this._cancelRemainingRows?.();
      Json.setValue(data, 'areAllShown', false);
      Json.setValue(data, 'suggestions', suggestions);
      if (!suggestions || suggestions.length <= this.visibleRowCount) return;
      this._cancelRemainingRows = this.$wait(remainingRowsDelay, () => Json.setValue(data, 'areAllShown', true));
    },
    /**
     * The number of rows that the tallest phone shows above its keyboard. The rows below them are rendered a moment
     * later.
     */
    visibleRowCount: 12,

    /** Selects the typed text when the traveller presses Enter on the keyboard. */
    onKeyDown(event: vanto.DomEvent): void {
      if (event.keyCode === vanto.DomEvent.KC_ENTER) this.onItemSelected(event, { userInput: true });
    },

    /** Returns the recent places that are not among the suggestions. */
    listOtherRecentPlaces(): SearchPlace[] {
      const suggested = new Set(this.data.suggestions?.map((entry) => createSearchPlace(entry).locationCode));
      return this.previousLocations.filter(({ locationCode }) => !suggested.has(locationCode));
    },

    createPlaceRows(places?: PlaceEntry[] | null): PlaceRow<PlaceEntry>[] {
      return (places ?? []).map((place) => {
        const { type, cityName, airportName, iata } = place as SearchPlace;
        const icon = this.searchType === 'AIR' && cityTypes.includes(type) ? 'city' : this.searchType;
        return { place, icon, name: cityName, detail: formatPlaceDetail(place, airportName, iata) };
      });
    },

    onItemSelected(event: TapEvent, entry: PlaceEntry | TypedText): void {
      stop(event);
      attempt('LocationScript', 'onItemSelected', () => {
        const isTyped = 'userInput' in entry && entry.userInput === true;
        if (isTyped && !readTypedText()) return;
        const location = isTyped ? createTypedPlace(readTypedText()) : createSearchPlace(entry as PlaceEntry);
        if (/<[^>]*>/.test(location.cityName)) {
          getLocationField().addError('350004', this.labels.InvalidFormat);
          return;
        }
        if (!isTyped) {
          // The search form shows the name of a station only if `IATAcode` is set. Some recently selected stations lack
          // this field, so set it here.
          if (this.searchType !== 'AIR') location.IATAcode ??= location.cityName;
          addRecentPlace(this.searchType, location);
        }
        this.moduleCtrl.raiseEvent({ name: 'location.selected', location });
      });
    },
  },
});
