import type { PageId } from '#kormex/cfg/PageId';
import { dayLength, findDay } from '#kormex/js/shared/days';
import { type Markup, markup } from '#kormex/js/shared/markup';
import type { HeaderButton, ModuleEvent } from '#kormex/records/ModuleEvent';
import type { HotelTermsRequest } from '#kormex/records/tripPlan/HotelTermsRequest';
import type { City, HotelList, Start, Terms } from '../records';
import { ask, Refused } from './ask';
import type { Host, Order, State } from './Host';
import { drawCities, drawFilter, drawHotel, drawLeaf, drawList, drawSearch, drawTerms } from './pages';
import { style } from './style';
import { readTexts, type Texts } from './texts';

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
let stayBefore: State | null = null;

/**
 * Returns the date that is the given number of days from today, such as "2027-03-09". Today is the device's local date.
 */
const writeDay = (days: number): string => new Date(findDay() + days * dayLength).toISOString().slice(0, 10);

const find = <Found extends Element = HTMLElement>(selector: string): Found =>
  document.querySelector(`#applicationBody ${selector}`) as Found;

/**
 * Returns the hidden field that holds the shopper's state as JSON. The application preserves it when the page changes.
 */
const findStore = (): HTMLInputElement => document.querySelector('[name=persistedData]') as HTMLInputElement;

const proposeNight = () => ({ checkIn: writeDay(1), checkOut: writeDay(2), proposalDay: writeDay(0) });

function readState(): State {
  const { value } = findStore();
  const state: State = value ? JSON.parse(value) : { city: null, ...proposeNight() };
  // Keep the dates unless the check-in date has passed. The application may have been open for days.
  if (state.checkIn >= writeDay(0)) return state;
  const checkIn = writeDay(1);
  return { ...state, checkIn, checkOut: state.checkOut > checkIn ? state.checkOut : writeDay(2) };
}

function keep(changes: Partial<State>): void {
  findStore().value = JSON.stringify({ ...readState(), ...changes });
}

const raise = (event: ModuleEvent): void => host.moduleCtrl.raiseEvent(event);
/**
 * Opens a page of the hotel shopper. If the application is embedded in a mail client, it can't use the browser's
 * history, so it adds the step in `hcs` to a history of its own.
 */
const open = (pageId: PageId): void =>
  raise({ name: 'navigate', page: { pageId, data: { hcs: { state: { pageId } } } } });

function draw(content: Markup): void {
  const body = document.getElementById('applicationBody') as HTMLElement;
  body.innerHTML = content.text;
}

/**
 * Sends a request to the site and shows the response, or an error message if the request fails. The application covers
 * the page until then.
 */
async function load<Answer>(
  name: string,
  input: Record<string, string>,
  show: (answer: Answer) => void,
): Promise<void> {
  raise({ name: 'hotelShopper.loading' });
  try {
    show(await ask<Answer>(host, name, input));
    raise({ name: 'hotelShopper.loaded' });
  } catch (error) {
    const localizedMessage = error instanceof Refused ? error.message : texts.failed;
    raise({ name: 'hotelShopper.error.display', messages: [{ localizedMessage, code: 'xxx', type: 'E' }] });
  }
}

async function suggest(text: string): Promise<void> {
  keep({ city: null });
  const answer = await ask<{ cities: City[] }>(host, 'cities', { text }).catch(() => ({ cities: [] }));
  // Ignore the response if the text has changed since the request. The new text has a request of its own.
  if (find<HTMLInputElement>('[name=city]')?.value !== text) return;
  cities = answer.cities;
  find('.hspCities').innerHTML = drawCities(cities).text;
}

/** Proposes new dates if the current ones were proposed on an earlier day and the traveller hasn't changed them. */
function renewProposal(): void {
  const { proposalDay } = readState();
  if (proposalDay && proposalDay < writeDay(0)) keep(proposeNight());
}

const showSearch = (): void => draw(drawSearch(readState(), writeDay(0), texts));

/**
 * Updates the dates in the search form without replacing the input elements, because the device's date picker may still
 * be open.
 */
function showDays(): void {
  const state = readState();
  for (const name of ['checkIn', 'checkOut'] as const) {
    const field = find<HTMLInputElement>(`[name=${name}]`);
    if (field.value !== state[name]) field.value = state[name];
    (field.previousElementSibling as Element).innerHTML = drawLeaf(state[name]).text;
  }
}

/**
 * Fills the search form with the place and dates of the current trip plan, or else with those that the application
 * suggests. Does nothing if the traveller has already entered something.
 */
async function proposeStay(): Promise<void> {
  if (findStore().value) return;
  const given = Object.entries(host.moduleCtrl.getHotelSearchParams()).filter(([, value]) => value);
  const start = await ask<Start>(host, 'start', Object.fromEntries(given)).catch(() => null);
  const field = find<HTMLInputElement>('[name=city]');
  if (!start || findStore().value || !field) return;
  // Leave the city empty while its field has the focus: the traveller may be about to type.
  const city = field === document.activeElement ? null : start.city;
  keep({ ...start, city, ...(start.checkIn && { proposalDay: undefined }) });
  field.value = city?.name ?? '';
  showDays();
}

function search(): void {
  const { city, checkIn, checkOut } = readState();
  const areDaysRight = checkOut > checkIn;
  find('#hspCityError').textContent = city ? '' : texts.missingCity;
  find('#hspDaysError').textContent = areDaysRight ? '' : texts.wrongDates;
  if (!city || !areDaysRight) return;
  void load<HotelList>('hotels', { city: city.code, checkIn, checkOut }, (list) => {
    keep({ list });
    open('kormex/hotel/multi');
  });
}

/**
 * Passes the selected room to the application, which also asks the traveller for a reason if the room is out of policy.
 */
function choose(room: number): void {
  const { list, hotel = 0 } = readState();
  const { stars, picture } = (list as HotelList).hotels[hotel];
  raise({ name: 'hotelShopper.loading' });
  raise({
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
  draw(markup``);
  const input = { property: terms.PROPERTY_CODE, room: terms.GDS_ROOM_TYPE };
  void load<Terms>('terms', input, (answer) => draw(drawTerms(answer)));
}

const setTitle = (title = '', button?: HeaderButton): void =>
  raise({ name: 'navigation.updateTitle', arguments: [title, { button }] });

const openFilter = (): void => open('kormex/hotel/filterSort');

const pages: Partial<Record<PageId, () => void>> = {
  'kormex/search'() {
    renewProposal();
    showSearch();
    void proposeStay();
  },
  'kormex/hotel/multi'() {
    const state = readState();
    draw(drawList(state, host.staticFolder, texts));
    setTitle(state.list?.city, { icon: null, action: openFilter, scope: null });
  },
  'kormex/hotel/filterSort'() {
    draw(drawFilter(readState(), texts));
    setTitle(texts.filter);
  },
  'kormex/hotel/single'() {
    const { list, hotel = 0 } = readState();
    const opened = list?.hotels[hotel];
    if (opened) draw(drawHotel(opened, host.staticFolder, texts));
    setTitle(opened?.name);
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
    keep({ city: cities[Number(city)] });
    showSearch();
  } else if (hotel) {
    keep({ hotel: Number(hotel) });
    open('kormex/hotel/single');
  } else if (room) {
    choose(Number(room));
  }
}

function onInput({ target }: Event): void {
  const { name, value, checked } = target as HTMLInputElement;
  if (name === 'city') {
    void suggest(value);
  } else if (name === 'order') {
    keep({ order: value as Order });
  } else if (name === 'isRightOnly') {
    keep({ isRightOnly: checked });
  } else if (value >= writeDay(0)) {
    // Values before today are ignored. They usually mean that the date is still incomplete: the field is empty, or the
    // last digits of the year are missing.
    stayBefore ??= readState();
    const { checkOut } = stayBefore;
    const next = new Date(Date.parse(value) + dayLength).toISOString().slice(0, 10);
    keep({ checkOut: checkOut > value ? checkOut : next, [name]: value, proposalDay: undefined });
    showDays();
  }
}

/**
 * Handles events from the application's pages. Starts the search when its button is tapped, and discards the previous
 * search when the traveller wants to add a hotel to a trip plan.
 */
function onEvent({ name }: ModuleEvent): void {
  if (name === 'kormex.search.hotel.submit') search();
  if (name === 'summary.addHotel') findStore().value = '';
}

function listen(body: HTMLElement): void {
  if (body.dataset.listens) return;
  body.dataset.listens = 'true';
  body.addEventListener('click', onClick);
  body.addEventListener('input', onInput);
  body.addEventListener('focusin', () => {
    stayBefore = null;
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
      loadShopper(given: Host): void {
        host = given;
        texts = readTexts(host.moduleCtrl.getLanguage());
        listen(document.getElementById('applicationBody') as HTMLElement);
        const user = host.moduleCtrl.getUser()?.userId;
        if (user !== traveller) findStore().value = '';
        traveller = user;
        pages[host.moduleCtrl.getCurrentLayout()]?.();
        raise({ name: 'hotelShopper.loaded' });
      },
    },
  },
  hsp: {
    servicing: {
      displayHotelTermsPopUp({ PROPERTY_CODE, GDS_ROOM_TYPE }: HotelTermsRequest): void {
        keep({ terms: { PROPERTY_CODE, GDS_ROOM_TYPE } });
        open('kormex/hotel/rateDetails');
      },
    },
  },
});
