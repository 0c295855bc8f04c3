import { readField } from '#kormex/js/page/readField';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { keepRecentPlace, readRecentPlaces } from '#kormex/js/shared/recentPlaces';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { Labels } from '#kormex/records/ResourceSections';
import type { SearchType } from '#kormex/records/search/SearchInput';
import type { SearchPlace } from '#kormex/records/search/SearchPlace';
import type { RailSuggestion } from '#kormex/resources/handlers/RailSuggestion';
import type { LocationSuggestion } from '#vanto/resources/handlers/LocationSuggestion';
import { describePlace, type PlaceRow } from '../lib/PlaceRow';

type Suggestion = LocationSuggestion | RailSuggestion;

/** A suggestion, or a place that was chosen before. */
type Entry = Suggestion | SearchPlace;

/** Asks for the text that was typed itself. */
interface TypedText {
  userInput: boolean;
}

interface PageData {
  /** Id of the page's element. */
  pageID: string;
  suggestions?: Suggestion[] | null;
  /** The places that begin with the typed letter are on their way. */
  isLoading?: boolean;
  /** The list has all its places, also those that are seen only when it is scrolled. */
  areAllShown?: boolean;
}

const handlers = 'modules.kormex.resources.handlers';
const cityTypes: unknown[] = [1, 3, 6, 7];

/** Whoever types on has pressed the next key by then, in milliseconds. */
const typingPause = 300;

const findField = (): JQuery<HTMLInputElement> => jQuery<HTMLInputElement>('#writtenLocation');
const readTyped = (): string => readField('writtenLocation').trim();

/** Whoever searches finds out which place it is. */
function createTypedPlace(typed: string): SearchPlace {
  const text = typed.charAt(0).toUpperCase() + typed.slice(1);
  return { cityName: text, iata: text, locationCode: text, type: 'undefined', exactMatch: false, userInput: false };
}

/** A suggestion has its code and its name elsewhere than a place. */
function createPlace(entry: Entry): SearchPlace {
  const place = { ...entry } as SearchPlace;
  if (place.airportName) place.locationName = place.airportName;
  if (place.iata) place.locationCode = place.iata;
  return place;
}

/** The pickers for the departure and the arrival, and for the airport of a town that has none. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.LocationScript',
  $dependencies: ['vanto.utils.Json', `${handlers}.AirResources`, `${handlers}.CitiesResources`],
  $fields: {} as {
    data: PageData;
    labels: Labels<'location'>;
    /** What kind of places the page offers; the search itself may be of another one. */
    searchType?: SearchType | null;
    previousLocations: SearchPlace[];
    focusGiven?: boolean;
    _cancelFurther?: () => void;
    _handler: modules.kormex.resources.handlers.AirResources | modules.kormex.resources.handlers.CitiesResources;
  },
  $destructor: function () {
    this._handler?.$dispose();
  },
  $prototype: {
    $dataReady(): void {
      const { moduleCtrl } = this;
      // A file that has not come is asked for again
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
      // When the places can't be had, it is the message that tells so
      vanto.utils.Json.setValue(this.data, 'isLoading', this.moduleCtrl.autoCompleteLoading());
      if (name === 'file.received') this.onLocationKeyUp();
      else if (name === 'file.request') this._suggest(null);
      else if (name === 'update') this.reinitializeAC();
    },

    /** Says for which end of the trip an airport is missing. */
    updatePageTitle(): void {
      const missing = this.moduleCtrl.isMissingAirport();
      if (missing?.used !== false) return;
      const title = missing.location === 0 ? this.labels.From : this.labels.To;
      this.moduleCtrl.raiseEvent({ name: 'navigation.updateTitle', arguments: [title] });
      missing.used = true;
    },

    /** The same page is to ask for the other end. */
    reinitializeAC(): void {
      this.updatePageTitle();
      findField().val('');
      this._suggest(null);
      this.moduleCtrl.requestFocus('writtenLocation');
    },

    findHint(): string {
      const { RailHint, MixedHint, Hint } = this.labels;
      const hints: Partial<Record<SearchType, string>> = { RAIL: RailHint, MIXED: MixedHint };
      return hints[this.moduleCtrl.getSearchType() ?? 'AIR'] ?? Hint;
    },

    onLocationKeyUp(): void {
      attempt('LocationScript', 'onLocationKeyUp', () =>
        this._handler.getSuggestions(readTyped(), { fn: this._suggest, scope: this }),
      );
    },
    _suggest(suggestions: Suggestion[] | null): void {
      const { data } = this;
      const { Json } = vanto.utils;
      // Most letters after the third change nothing
      if (Json.equals(data.suggestions, suggestions)) return;
      this._cancelFurther?.();
      Json.setValue(data, 'areAllShown', false);
      Json.setValue(data, 'suggestions', suggestions);
      if (!suggestions || suggestions.length <= this.rowsInSight) return;
      this._cancelFurther = this.$wait(typingPause, () => Json.setValue(data, 'areAllShown', true));
    },
    /** As many rows as the highest phone shows above its keyboard. Those below follow when the typing pauses. */
    rowsInSight: 12,

    /** The keyboard's own button takes what was typed. */
    onKeyDown(event: vanto.DomEvent): void {
      if (event.keyCode === vanto.DomEvent.KC_ENTER) this.onItemSelected(event, { userInput: true });
    },

    /** The recent places, without those that are suggested. */
    listOtherRecentPlaces(): SearchPlace[] {
      const suggested = new Set(this.data.suggestions?.map((entry) => createPlace(entry).locationCode));
      return this.previousLocations.filter(({ locationCode }) => !suggested.has(locationCode));
    },

    describePlaces(places?: Entry[] | null): PlaceRow<Entry>[] {
      return (places ?? []).map((place) => {
        const { type, cityName, airportName, iata } = place as SearchPlace;
        const icon = this.searchType === 'AIR' && cityTypes.includes(type) ? 'city' : this.searchType;
        return { place, icon, name: cityName, detail: describePlace(place, airportName, iata) };
      });
    },

    onItemSelected(event: TapEvent, entry: Entry | TypedText): void {
      stop(event);
      attempt('LocationScript', 'onItemSelected', () => {
        const isTyped = 'userInput' in entry && entry.userInput === true;
        if (isTyped && !readTyped()) return;
        const location = isTyped ? createTypedPlace(readTyped()) : createPlace(entry as Entry);
        if (/<[^>]*>/.test(location.cityName)) {
          findField().addError('350004', this.labels.InvalidFormat);
          return;
        }
        if (!isTyped) {
          // A station is shown by its name, also one that the site had offered to choose
          if (this.searchType !== 'AIR') location.IATAcode ??= location.cityName;
          keepRecentPlace(this.searchType, location);
        }
        this.moduleCtrl.raiseEvent({ name: 'location.selected', location });
      });
    },
  },
});
