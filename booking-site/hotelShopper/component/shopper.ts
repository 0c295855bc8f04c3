import type { PageId } from '#kormex/cfg/PageId';
import { addDays, dayLength, getCalendarDay } from '#kormex/js/dates/days';
import { type Markup, markup } from '#kormex/js/shared/markup';
import type { HeaderButton, ModuleEvent } from '#kormex/records/ModuleEvent';
import type { HotelTermsRequest } from '#kormex/records/tripPlan/HotelTermsRequest';
import type { City, HotelList, Start, Terms } from '../records';
import type { Host, SortOrder, State } from './Host';
import {
  renderCitySuggestions,
  renderDate,
  renderFilter,
  renderHotelDetails,
  renderHotelList,
  renderSearchForm,
  renderTerms,
} from './pages';
import { SiteError, sendRequest } from './sendRequest';
import { style } from './style';
import { getTexts, type Texts } from './texts';

let host: Host;
let texts: Texts;
/** The user ID of the traveller whose search is stored. */
let traveller: string | undefined;
/** The cities that are suggested for the typed text. */
let cities: City[] = [];
/**
 * The state before the traveller began to edit a date. While a date is being typed, the field can briefly contain other
 * valid dates. The check-out date is computed from this state, so that those dates don't affect it.
 */
let stateBeforeEdit: State | null = null;

/**
 * Returns the date that is the given number of days from today, such as "2027-03-09". Today is the device's local date.
 */
const getDateInDays = (days: number): string =>
  new Date(Number(addDays(getCalendarDay(), days))).toISOString().slice(0, 10);

const findElement = <Found extends Element = HTMLElement>(selector: string): Found =>
  document.querySelector(`#applicationBody ${selector}`) as Found;

/**
 * Returns the hidden field that holds the shopper's state as JSON. The application preserves it when the page changes.
 */
const getStateField = (): HTMLInputElement => document.querySelector('[name=persistedData]') as HTMLInputElement;

const getProposedDates = () => ({
  checkIn: getDateInDays(1),
  checkOut: getDateInDays(2),
  proposalDay: getDateInDays(0),
});

function readState(): State {
  const { value } = getStateField();
  const state: State = value ? JSON.parse(value) : { city: null, ...getProposedDates() };
  // Keep the dates unless the check-in date has passed. The application may have been open for days.
  if (state.checkIn >= getDateInDays(0)) return state;
  const checkIn = getDateInDays(1);
  return { ...state, checkIn, checkOut: state.checkOut > checkIn ? state.checkOut : getDateInDays(2) };
}

function updateState(changes: Partial<State>): void {
  getStateField().value = JSON.stringify({ ...readState(), ...changes });
}

const raiseEvent = (event: ModuleEvent): void => host.moduleCtrl.raiseEvent(event);
/**
 * Opens a page of the hotel shopper. If the application is embedded in a mail client, it can't use the browser's
 * history, so it adds the step in `hcs` to a history of its own.
 */
const open = (pageId: PageId): void =>
  raiseEvent({ name: 'navigate', page: { pageId, data: { hcs: { state: { pageId } } } } });

function showContent(content: Markup): void {
  const body = document.getElementById('applicationBody') as HTMLElement;
  body.innerHTML = content.text;
}

/**
 * Sends a request to the site and shows the response, or an error message if the request fails. The application covers
 * the page until then.
 */
async function load<Result>(
  name: string,
  input: Record<string, string>,
  show: (response: Result) => void,
): Promise<void> {
  raiseEvent({ name: 'hotelShopper.loading' });
  try {
    show(await sendRequest<Result>(host, name, input));
    raiseEvent({ name: 'hotelShopper.loaded' });
  } catch (error) {
    const localizedMessage = error instanceof SiteError ? error.message : texts.failed;
    raiseEvent({ name: 'hotelShopper.error.display', messages: [{ localizedMessage, code: 'xxx', type: 'E' }] });
  }
}

async function suggestCities(text: string): Promise<void> {
  updateState({ city: null });
  const response = await sendRequest<{ cities: City[] }>(host, 'cities', { text }).catch(() => ({ cities: [] }));
  // Ignore the response if the text has changed since the request. The new text has a request of its own.
  if (findElement<HTMLInputElement>('[name=city]')?.value !== text) return;
  cities = response.cities;
  findElement('.hspCities').innerHTML = renderCitySuggestions(cities).text;
}

/** Proposes new dates if the current ones were proposed on an earlier day and the traveller hasn't changed them. */
function renewProposedDates(): void {
  const { proposalDay } = readState();
  if (proposalDay && proposalDay < getDateInDays(0)) updateState(getProposedDates());
}

const showSearchForm = (): void => showContent(renderSearchForm(readState(), getDateInDays(0), texts));

/**
 * Updates the dates in the search form without replacing the input elements, because the device's date picker may still
 * be open.
 */
function updateDateFields(): void {
  const state = readState();
  for (const name of ['checkIn', 'checkOut'] as const) {
    const field = findElement<HTMLInputElement>(`[name=${name}]`);
    if (field.value !== state[name]) field.value = state[name];
    (field.previousElementSibling as Element).innerHTML = renderDate(state[name]).text;
  }
}

/**
 * Fills the search form with the place and dates of the current trip plan, or else with those that the application
 * suggests. Does nothing if the traveller has already entered something.
 */
async function prefillSearchForm(): Promise<void> {
  if (getStateField().value) return;
  const parameters = Object.entries(host.moduleCtrl.getHotelSearchParams()).filter(([, value]) => value);
  const start = await sendRequest<Start>(host, 'start', Object.fromEntries(parameters)).catch(() => null);
  const field = findElement<HTMLInputElement>('[name=city]');
  if (!start || getStateField().value || !field) return;
  // Leave the city empty while its field has the focus: the traveller may be about to type.
  const city = field === document.activeElement ? null : start.city;
  updateState({ ...start, city, ...(start.checkIn && { proposalDay: undefined }) });
  field.value = city?.name ?? '';
  updateDateFields();
}

function search(): void {
  const { city, checkIn, checkOut } = readState();
  const areDatesValid = checkOut > checkIn;
  findElement('#hspCityError').textContent = city ? '' : texts.missingCity;
  findElement('#hspDaysError').textContent = areDatesValid ? '' : texts.wrongDates;
  if (!city || !areDatesValid) return;
  void load<HotelList>('hotels', { city: city.code, checkIn, checkOut }, (list) => {
    updateState({ list });
    open('kormex/hotel/multi');
  });
}

/**
 * Passes the selected room to the application, which also asks the traveller for a reason if the room is out of policy.
 */
function selectRoom(room: number): void {
  const { list, hotel = 0 } = readState();
  const { stars, picture } = (list as HotelList).hotels[hotel];
  raiseEvent({ name: 'hotelShopper.loading' });
  raiseEvent({
    name: 'hotelShopper.result',
    input: {
      type: 'hotel',
      pageTicket: host.moduleCtrl.getPageTicket(),
      hotel,
      room,
      thumbnailUrl: `${host.staticFolder}/${picture}`,
      awards: [{ provider: 'Local Star Rating', rating: stars, symbol: '*' }],
    },
  });
}

function showTerms(): void {
  const { terms } = readState();
  if (!terms) return;
  showContent(markup``);
  const input = { property: terms.PROPERTY_CODE, room: terms.GDS_ROOM_TYPE };
  void load<Terms>('terms', input, (response) => showContent(renderTerms(response)));
}

const setTitle = (title = '', button?: HeaderButton): void =>
  raiseEvent({ name: 'navigation.updateTitle', arguments: [title, { button }] });

const openFilterPage = (): void => open('kormex/hotel/filterSort');

const pages: Partial<Record<PageId, () => void>> = {
  'kormex/search'() {
    renewProposedDates();
    showSearchForm();
    void prefillSearchForm();
  },
  'kormex/hotel/multi'() {
    const state = readState();
    showContent(renderHotelList(state, host.staticFolder, texts));
    setTitle(state.list?.city, { icon: null, action: openFilterPage, scope: null });
  },
  'kormex/hotel/filterSort'() {
    showContent(renderFilter(readState(), texts));
    setTitle(texts.filter);
  },
  'kormex/hotel/single'() {
    const { list, hotel = 0 } = readState();
    const selectedHotel = list?.hotels[hotel];
    if (selectedHotel) showContent(renderHotelDetails(selectedHotel, host.staticFolder, texts));
    setTitle(selectedHotel?.name);
  },
  'kormex/hotel/rateDetails'() {
    setTitle(texts.conditions);
    showTerms();
  },
};

function onClick({ target }: Event): void {
  const control = (target as Element).closest<HTMLElement>('[data-city], [data-hotel], [data-room]');
  const { city, hotel, room } = control?.dataset ?? {};
  if (city) {
    updateState({ city: cities[Number(city)] });
    showSearchForm();
  } else if (hotel) {
    updateState({ hotel: Number(hotel) });
    open('kormex/hotel/single');
  } else if (room) {
    selectRoom(Number(room));
  }
}

function onInput({ target }: Event): void {
  const { name, value, checked } = target as HTMLInputElement;
  if (name === 'city') {
    void suggestCities(value);
  } else if (name === 'order') {
    updateState({ order: value as SortOrder });
  } else if (name === 'isInPolicyOnly') {
    updateState({ isInPolicyOnly: checked });
  } else if (value >= getDateInDays(0)) {
    // Values before today are ignored. They usually mean that the date is still incomplete: the field is empty, or the
    // last digits of the year are missing.
    stateBeforeEdit ??= readState();
    const { checkOut } = stateBeforeEdit;
    const nextDay = new Date(Date.parse(value) + dayLength).toISOString().slice(0, 10);
    updateState({ checkOut: checkOut > value ? checkOut : nextDay, [name]: value, proposalDay: undefined });
    updateDateFields();
  }
}

/**
 * Handles events from the application's pages. Starts the search when its button is tapped, and discards the previous
 * search when the traveller wants to add a hotel to a trip plan.
 */
function onEvent({ name }: ModuleEvent): void {
  if (name === 'kormex.search.hotel.submit') search();
  if (name === 'summary.addHotel') getStateField().value = '';
}

function listen(body: HTMLElement): void {
  if (body.dataset.listens) return;
  body.dataset.listens = 'true';
  body.addEventListener('click', onClick);
  body.addEventListener('input', onInput);
  body.addEventListener('focusin', () => {
    stateBeforeEdit = null;
  });
  body.addEventListener('submit', (event) => {
    event.preventDefault();
    search();
  });
  host.moduleCtrl.addExternalEventManager({ raiseEvent: onEvent });
  document.head.insertAdjacentHTML('beforeend', `<style>${style}</style>`);
}

Object.assign(globalThis, {
  custom: {
    hotel: {
      loadShopper(shopperHost: Host): void {
        host = shopperHost;
        texts = getTexts(host.moduleCtrl.getLanguage());
        listen(document.getElementById('applicationBody') as HTMLElement);
        const user = host.moduleCtrl.getUser()?.userId;
        if (user !== traveller) getStateField().value = '';
        traveller = user;
        pages[host.moduleCtrl.getCurrentLayout()]?.();
        raiseEvent({ name: 'hotelShopper.loaded' });
      },
    },
  },
  hsp: {
    servicing: {
      displayHotelTermsPopUp({ PROPERTY_CODE, GDS_ROOM_TYPE }: HotelTermsRequest): void {
        updateState({ terms: { PROPERTY_CODE, GDS_ROOM_TYPE } });
        open('kormex/hotel/rateDetails');
      },
    },
  },
});
