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
/** Whose search is kept. */
let traveller: string | undefined;
/** The cities that are offered for what is typed. */
let cities: City[] = [];
/** The stay before the traveller began to change a day. On its way to the wanted day a field may hold others. */
let stayBefore: State | null = null;

/** By the phone's own calendar. */
const writeDay = (days: number): string => new Date(findDay() + days * dayLength).toISOString().slice(0, 10);

const find = <Found extends Element = HTMLElement>(selector: string): Found =>
  document.querySelector(`#applicationBody ${selector}`) as Found;

/** The application keeps this field from page to page. */
const findStore = (): HTMLInputElement => document.querySelector('[name=persistedData]') as HTMLInputElement;

const proposeNight = () => ({ checkIn: writeDay(1), checkOut: writeDay(2), proposalDay: writeDay(0) });

function readState(): State {
  const { value } = findStore();
  const state: State = value ? JSON.parse(value) : { city: null, ...proposeNight() };
  // The application may have stayed open for days
  if (state.checkIn >= writeDay(0)) return state;
  const checkIn = writeDay(1);
  return { ...state, checkIn, checkOut: state.checkOut > checkIn ? state.checkOut : writeDay(2) };
}

function keep(changes: Partial<State>): void {
  findStore().value = JSON.stringify({ ...readState(), ...changes });
}

const raise = (event: ModuleEvent): void => host.moduleCtrl.raiseEvent(event);
/** The application keeps the way back, by `hcs`, where the browser's own can't be used. */
const open = (pageId: PageId): void =>
  raise({ name: 'navigate', page: { pageId, data: { hcs: { state: { pageId } } } } });

function draw(content: Markup): void {
  const body = document.getElementById('applicationBody') as HTMLElement;
  body.innerHTML = content.text;
}

/** Covers the page until the site has answered; without an answer the traveller reads why. */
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
  // What was typed since then has an answer of its own
  if (find<HTMLInputElement>('[name=city]')?.value !== text) return;
  cities = answer.cities;
  find('.hspCities').innerHTML = drawCities(cities).text;
}

/** What was only proposed holds for that day. */
function renewProposal(): void {
  const { proposalDay } = readState();
  if (proposalDay && proposalDay < writeDay(0)) keep(proposeNight());
}

const showSearch = (): void => draw(drawSearch(readState(), writeDay(0), texts));

/** Leaves the fields in place, as the phone's picker may still be open on one. */
function showDays(): void {
  const state = readState();
  for (const name of ['checkIn', 'checkOut'] as const) {
    const field = find<HTMLInputElement>(`[name=${name}]`);
    if (field.value !== state[name]) field.value = state[name];
    (field.previousElementSibling as Element).innerHTML = drawLeaf(state[name]).text;
  }
}

/** What the application or the trip so far proposes, as long as the traveller has chosen nothing. */
async function proposeStay(): Promise<void> {
  if (findStore().value) return;
  const given = Object.entries(host.moduleCtrl.getHotelSearchParams()).filter(([, value]) => value);
  const start = await ask<Start>(host, 'start', Object.fromEntries(given)).catch(() => null);
  const field = find<HTMLInputElement>('[name=city]');
  if (!start || findStore().value || !field) return;
  // The traveller may be about to type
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

/** The plan may need a reason for the room; that is for the application to ask. */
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
    // Less is no day yet, or a year whose last digits are still to come
    stayBefore ??= readState();
    const { checkOut } = stayBefore;
    const next = new Date(Date.parse(value) + dayLength).toISOString().slice(0, 10);
    keep({ checkOut: checkOut > value ? checkOut : next, [name]: value, proposalDay: undefined });
    showDays();
  }
}

/** What the application's pages tell: the button of the search form, and a hotel for another trip. */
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
