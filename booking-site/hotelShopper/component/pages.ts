import { type Markup, markup } from '#kormex/js/shared/markup';
import { calendar, pin } from '#kormex/templates/lib/outlines';
import type { City, HotelOffer, RoomOffer, Terms } from '../records';
import type { Order, State } from './Host';
import type { Texts } from './texts';

const drawIcon = (outline: string): Markup =>
  markup`<svg viewBox="0 0 500 500" aria-hidden="true"><path d="${outline}"/></svg>`;

type DayName = 'checkIn' | 'checkOut';

/** Renders a date like the application's template `CardDate`: weekday, month and day of the month. */
export function drawLeaf(day: string): Markup {
  const date = new Date(`${day}T00:00`);
  const write = (options: Intl.DateTimeFormatOptions): string =>
    date.toLocaleDateString(document.documentElement.lang || undefined, options).replace('.', '');
  return markup`<span class="hspMonth"><span>${write({ weekday: 'short' })}</span><b>${write({ month: 'short' })}</b></span>
    <b class="hspDate">${write({ day: '2-digit' })}</b>`;
}

/**
 * Renders a date field. An invisible date input covers the displayed date, so that a tap opens the device's date
 * picker.
 */
const drawDay = (name: DayName, day: string, today: string, texts: Texts): Markup => markup`<label class="hspDay">
    ${drawIcon(calendar)}
    <span class="hspCaption">${texts[name]}</span>
    <span class="hspLeaf">${drawLeaf(day)}</span>
    <input type="date" name="${name}" value="${day}" min="${today}" required>
  </label>`;

export const drawSearch = ({ city, checkIn, checkOut }: State, today: string, texts: Texts): Markup => markup`
  <form class="hspSearch" novalidate>
    <div class="OnerowInput cardcols">
      <div>${drawIcon(pin)}</div>
      <div><input name="city" value="${city?.name}" placeholder="${texts.city}" aria-label="${texts.city}" autocomplete="off" enterkeyhint="search"></div>
    </div>
    <div class="hspError" id="hspCityError" role="alert"></div>
    <div class="hspCities"></div>
    <div class="hspDays">${drawDay('checkIn', checkIn, today, texts)}${drawDay('checkOut', checkOut, today, texts)}</div>
    <div class="hspError" id="hspDaysError" role="alert"></div>
  </form>`;

export const drawCities = (cities: City[]): Markup =>
  markup`${cities.map(({ name }, index) => markup`<button type="button" data-city="${index}">${name}</button>`)}`;

const drawStars = (stars: number, texts: Texts): Markup =>
  markup`<span class="hspStars" role="img" aria-label="${stars} ${texts.starCount}">${'★'.repeat(stars)}</span>`;

const drawHead = ({ name, stars, address, picture }: HotelOffer, folder: string, texts: Texts): Markup => markup`
  <img src="${folder}/${picture}" alt="">
  <span class="hspHead"><b>${name}</b>${drawStars(stars, texts)}<span class="hspSmall">${address}</span></span>`;

const isRight = ({ isInPolicy }: RoomOffer): boolean => isInPolicy;

/** Returns the hotels that match the filter, in the selected order. Each has its index in the site's list. */
function sortHotels({ list, order, isRightOnly }: State): { hotel: HotelOffer; place: number }[] {
  const hotels = (list?.hotels ?? [])
    .map((hotel, place) => ({ hotel, place }))
    .filter(({ hotel }) => !isRightOnly || hotel.rooms.some(isRight));
  // The site returns the cheapest hotel first, so the list needs no sorting by price.
  return order === 'stars' ? hotels.sort((one, other) => other.hotel.stars - one.hotel.stars) : hotels;
}

export function drawList(state: State, folder: string, texts: Texts): Markup {
  const hotels = sortHotels(state);
  if (hotels.length === 0) return markup`<p class="hspEmpty">${texts.nothing}</p>`;
  return markup`${hotels.map(
    ({ hotel, place }) => markup`<button type="button" class="hspCard hspHotel" data-hotel="${place}">
      ${drawHead(hotel, folder, texts)}
      <span class="hspPrice">
        <span class="hspSmall">${texts.from}</span><b>${hotel.from}</b>
        ${hotel.rooms.some(isRight) ? '' : markup`<span class="hspWarning">${texts.outOfPolicy}</span>`}
      </span>
    </button>`,
  )}`;
}

export function drawFilter({ order = 'price', isRightOnly }: State, texts: Texts): Markup {
  const orders: Order[] = ['price', 'stars'];
  const drawOrder = (name: Order): Markup =>
    markup`<label><input type="radio" name="order" value="${name}" ${name === order ? 'checked' : ''}>${texts[name]}</label>`;
  return markup`<fieldset class="hspCard hspFilter"><legend>${texts.sort}</legend>${orders.map(drawOrder)}</fieldset>
    <div class="hspCard hspFilter">
      <label><input type="checkbox" name="isRightOnly" ${isRightOnly ? 'checked' : ''}>${texts.onlyRight}</label>
    </div>`;
}

const drawRoom = (room: RoomOffer, index: number, texts: Texts): Markup => markup`<div class="hspCard hspRoom">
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

export const drawHotel = (hotel: HotelOffer, folder: string, texts: Texts): Markup => markup`
  <div class="hspCard hspHotel">${drawHead(hotel, folder, texts)}</div>
  <p class="hspFacilities">${hotel.facilities.join(' · ')}</p>
  ${hotel.rooms.map((room, index) => drawRoom(room, index, texts))}`;

export const drawTerms = ({ title, lines }: Terms): Markup =>
  markup`<div class="hspCard hspTerms"><b>${title}</b>${lines.map((line) => markup`<p>${line}</p>`)}</div>`;
