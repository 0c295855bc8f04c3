/*
 * Renders the pages of the hotel shopper as markup, from its stored state, the site's responses
 * and the texts of the current language. The functions neither change the state nor handle events.
 * Instead, the component that displays the markup recognises controls by their `data-city`,
 * `data-hotel` and `data-room` attributes and by the names of the input fields, so these must stay
 * the same on both sides. The data attributes hold indexes into the lists that the site returned.
 */
import { type Markup, markup } from '#kormex/js/shared/markup';
import { calendar, pin } from '#kormex/templates/lib/outlines';
import type { City, HotelOffer, RoomOffer, Terms } from '../records';
import type { SortOrder, State } from './Host';
import type { Texts } from './texts';

/**
 * The outline is path data for a square of 500 by 500 units. Screen readers skip the icon, as it
 * only decorates.
 */
const renderIcon = (outline: string): Markup =>
  markup`<svg viewBox="0 0 500 500" aria-hidden="true"><path d="${outline}"/></svg>`;

/**
 * These names are also keys of the state and of the texts, and the names of the input elements.
 */
type DateFieldName = 'checkIn' | 'checkOut';

/** Renders a date like the application's template `CardDate`: weekday, month and day of the month. */
export function renderDate(day: string): Markup {
  // With a time but no zone, the date is read as local time. A date alone would be read as UTC and
  // would show the previous day west of Greenwich.
  const date = new Date(`${day}T00:00`);
  // An empty `lang` attribute falls back to the browser's language. The full stop of abbreviations
  // such as the French "lun." is removed.
  const format = (options: Intl.DateTimeFormatOptions): string =>
    date.toLocaleDateString(document.documentElement.lang || undefined, options).replace('.', '');
  // In English, "2027-03-05" gives "Fri", "Mar" and "05".
  return markup`<span class="hspMonth"><span>${format({ weekday: 'short' })}</span><b>${format({ month: 'short' })}</b></span>
    <b class="hspDate">${format({ day: '2-digit' })}</b>`;
}

/**
 * Renders a date field. An invisible date input covers the displayed date, so that a tap opens the device's date
 * picker.
 */
const renderDateField = (
  name: DateFieldName,
  day: string,
  today: string,
  texts: Texts,
): Markup => markup`<label class="hspDay">
    ${renderIcon(calendar)}
    <span class="hspCaption">${texts[name]}</span>
    <span class="hspLeaf">${renderDate(day)}</span>
    <input type="date" name="${name}" value="${day}" min="${today}" required>
  </label>`;

/**
 * `novalidate` keeps the browser from blocking the submission with messages of its own. The search
 * checks the input itself and writes to the two error elements, which are found by their IDs. The
 * empty `hspCities` element is filled while the traveller types.
 */
export const renderSearchForm = ({ city, checkIn, checkOut }: State, today: string, texts: Texts): Markup => markup`
  <form class="hspSearch" novalidate>
    <div class="OnerowInput cardcols">
      <div>${renderIcon(pin)}</div>
      <div><input name="city" value="${city?.name}" placeholder="${texts.city}" aria-label="${texts.city}" autocomplete="off" enterkeyhint="search"></div>
    </div>
    <div class="hspError" id="hspCityError" role="alert"></div>
    <div class="hspCities"></div>
    <div class="hspDays">${renderDateField('checkIn', checkIn, today, texts)}${renderDateField('checkOut', checkOut, today, texts)}</div>
    <div class="hspError" id="hspDaysError" role="alert"></div>
  </form>`;

/**
 * The index refers to the list of cities that the component keeps, so both must come from the same
 * response.
 */
export const renderCitySuggestions = (cities: City[]): Markup =>
  markup`${cities.map(({ name }, index) => markup`<button type="button" data-city="${index}">${name}</button>`)}`;

/**
 * The label gives screen readers the number of stars, as the symbols alone would be read poorly or
 * not at all.
 */
const renderStars = (stars: number, texts: Texts): Markup =>
  markup`<span class="hspStars" role="img" aria-label="${stars} ${texts.starCount}">${'★'.repeat(stars)}</span>`;

/**
 * Shared by the list and the details. The picture has an empty `alt` because the hotel's name
 * follows it.
 */
const renderHotelHeader = (
  { name, stars, address, picture }: HotelOffer,
  folder: string,
  texts: Texts,
): Markup => markup`
  <img src="${folder}/${picture}" alt="">
  <span class="hspHead"><b>${name}</b>${renderStars(stars, texts)}<span class="hspSmall">${address}</span></span>`;

const isRoomInPolicy = ({ isInPolicy }: RoomOffer): boolean => isInPolicy;

/** Returns the hotels that match the filter, in the selected order. Each has its index in the site's list. */
function filterAndSortHotels({ list, order, isInPolicyOnly }: State): { hotel: HotelOffer; index: number }[] {
  // The index is attached before filtering and sorting, because the site knows a hotel only by its
  // position in the full list. If the first of three hotels is filtered out, the others keep 1 and
  // 2. `map` and `filter` create new arrays, so sorting leaves the state as it is, and hotels with
  // equally many stars stay in order of price.
  const hotels = (list?.hotels ?? [])
    .map((hotel, index) => ({ hotel, index }))
    .filter(({ hotel }) => !isInPolicyOnly || hotel.rooms.some(isRoomInPolicy));
  // The site returns the cheapest hotel first, so the list needs no sorting by price.
  return order === 'stars' ? hotels.sort((one, other) => other.hotel.stars - one.hotel.stars) : hotels;
}

export function renderHotelList(state: State, folder: string, texts: Texts): Markup {
  const hotels = filterAndSortHotels(state);
  // Appears both when the city has no hotels and when the policy filter removes all of them.
  if (hotels.length === 0) return markup`<p class="hspEmpty">${texts.noHotels}</p>`;
  // The warning appears only if not a single room is within the policy. One suitable room is
  // enough to omit it.
  return markup`${hotels.map(
    ({ hotel, index }) => markup`<button type="button" class="hspCard hspHotel" data-hotel="${index}">
      ${renderHotelHeader(hotel, folder, texts)}
      <span class="hspPrice">
        <span class="hspSmall">${texts.from}</span><b>${hotel.from}</b>
        ${hotel.rooms.some(isRoomInPolicy) ? '' : markup`<span class="hspWarning">${texts.outOfPolicy}</span>`}
      </span>
    </button>`,
  )}`;
}

/**
 * The default matches `filterAndSortHotels`, which treats a missing order like "price".
 */
export function renderFilter({ order = 'price', isInPolicyOnly }: State, texts: Texts): Markup {
  const orders: SortOrder[] = ['price', 'stars'];
  // The value is stored in the state as it is, and it is also the key of the label's text.
  const renderOrderOption = (name: SortOrder): Markup =>
    markup`<label><input type="radio" name="order" value="${name}" ${name === order ? 'checked' : ''}>${texts[name]}</label>`;
  return markup`<fieldset class="hspCard hspFilter"><legend>${texts.sort}</legend>${orders.map(renderOrderOption)}</fieldset>
    <div class="hspCard hspFilter">
      <label><input type="checkbox" name="isInPolicyOnly" ${isInPolicyOnly ? 'checked' : ''}>${texts.onlyInPolicy}</label>
    </div>`;
}

/**
 * `data-room` is the room's position in the site's response, which is passed on when the room is
 * chosen. The seller's line is left out if `seller` is null.
 */
const renderRoom = (room: RoomOffer, index: number, texts: Texts): Markup => markup`<div class="hspCard hspRoom">
  <div>
    <b>${room.name}</b>
    <span class="hspSmall">${room.conditions}</span>
    ${room.seller && markup`<span class="hspSmall">${texts.soldBy} ${room.seller}</span>`}
    ${room.isInPolicy ? '' : markup`<span class="hspWarning">${texts.outOfPolicy}</span>`}
  </div>
  <div class="hspPrice">
    <b>${room.night}</b><span class="hspSmall">${texts.perNight}</span>
    <span class="hspSmall">${room.total} ${texts.total}</span>
  </div>
  <button type="button" class="hspChoose" data-room="${index}">${texts.choose}</button>
</div>`;

/**
 * Rooms must stay in the order of the response, because their index identifies them in the
 * selection.
 */
export const renderHotelDetails = (hotel: HotelOffer, folder: string, texts: Texts): Markup => markup`
  <div class="hspCard hspHotel">${renderHotelHeader(hotel, folder, texts)}</div>
  <p class="hspFacilities">${hotel.facilities.join(' · ')}</p>
  ${hotel.rooms.map((room, index) => renderRoom(room, index, texts))}`;

/**
 * Each line becomes a paragraph of its own, in the order in which the site sends them.
 */
export const renderTerms = ({ title, lines }: Terms): Markup =>
  markup`<div class="hspCard hspTerms"><b>${title}</b>${lines.map((line) => markup`<p>${line}</p>`)}</div>`;
