/*
 * Renders macros of a template library, each inside a small template made for the call, and
 * compares the resulting text, markup or tap behaviour. `write` builds that template, shows it and
 * returns its paragraph, which the tests then read.
 */
import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';
import { defineTemplate, show } from '#test/vanto/templates/screen';
import { prepareScreen, touch } from '#test/vanto/touch/fingers';

beforeAll(async () => {
  await prepareScreen();
  await startMainController();
  createMainController();
});
afterEach(() => {
  document.body.innerHTML = '';
});

/**
 * Binds the library to the alias `common`, through which the templates of these tests call its
 * macros.
 */
const libraries = ', $macrolibs: { common: "modules.kormex.templates.lib.Common" }';
const images = 'modules/kormex/img/';
let templates = 0;

/** Calls a macro of the library, and returns the element that contains its output. The call can refer to `data`. */
async function write(call: string, data: object = {}): Promise<HTMLElement> {
  // The counter gives each call a classpath of its own, test.Common0, test.Common1 and so on, so
  // that no call gets the template of an earlier one.
  const classpath = `test.Common${templates++}`;
  defineTemplate(classpath, `{macro main()}<p>{call common.${call}/}</p>{/macro}`, libraries);
  return (await show(classpath, { data })).div.querySelector('p') as HTMLElement;
}

// An empty provider code is treated like a missing one and leads to the default logo of the type.
// With the code AF, the file name is built from the code.
test.each<[provider: unknown, type: string, address: string]>([
  ['DEFAULT', 'AIR', 'icons/default_provider.png'],
  [undefined, 'HOTEL', 'icons/default_hotelIcon.png'],
  [undefined, 'WEB_FARE', 'logos/nologo.png'],
  [{ code: 'AF' }, 'WEB_FARE', 'logos/air/AF.png'],
  [{ code: '' }, 'RAIL', 'icons/rail_default_logo.png'],
])('shows the logo of the provider %o for the type %s', async (provider, type, address) => {
  expect((await write('providerLogo(data.provider, data.type)', { provider, type })).textContent).toBe(
    images + address,
  );
});

test('formats durations, lines and places, and shows the spinner', async () => {
  expect((await write('getDuration("2:35")')).textContent).toBe('2h35m');
  // Three spellings of the line break become real ones, while other markup is escaped and remains
  // visible.
  expect((await write('lines("a<br/>b<br>c<br />d <i>")')).innerHTML).toBe('a<br>b<br>c<br>d &lt;i&gt;');
  // The spinner is read as the sibling after the paragraph, because it does not end up inside it.
  const spinner = (await write('loader("ios")')).nextElementSibling as HTMLElement;
  expect(spinner.style.backgroundImage).toBe(`url("${images}ios/loading.gif")`);
  // The country name is a single space, which counts as missing, so the country code takes its
  // place: "Paris, FR".
  const place = { cityName: 'Paris', countryName: ' ', countryCode: 'FR' };
  expect((await write('city(data)', place)).textContent).toBe('Paris, FR');
  Object.assign(globalThis, { mapUrl: 'https://map.example/?q=' });
  expect((await write('geocode(data)', { ...place, cityName: '', cityCode: 'PAR' })).textContent).toBe(
    'https://map.example/?q=PAR FR',
  );
});

// The expected text joins the parts with a bar: code, name, then name with country. If the name
// merely repeats the code, it appears once. Without a code or country, the name fills both
// remaining parts.
test.each([
  ['a city', { cityName: 'Paris', iata: 'PAR', locationCode: 'PAR', countryName: 'France' }, 'PAR|Paris|Paris, France'],
  ['a code alone', { cityName: 'PAR', iata: 'PAR' }, 'PAR'],
  ['a name alone', { cityName: 'Paris' }, 'Paris|Paris'],
  ['a station', { cityName: 'Paris Nord', IATAcode: 'Paris Nord', iata: 'XPG' }, 'Paris Nord'],
  ['no location', null, ''],
])('shows the name, code and country of a location: %s', async (_what, place, expected) => {
  const element = await write('location(data.place)', { place });
  // The search starts at the parent because the HTML parser ends an open paragraph before a div,
  // which makes the divs siblings of the paragraph.
  const texts = [...(element.parentElement as HTMLElement).querySelectorAll('div[class]')].map(({ textContent }) =>
    textContent?.trim(),
  );
  expect(texts.join('|')).toBe(expected);
});

test('a tap calls a method of the scope with the event and the argument', async () => {
  // The mock returns the event type, so the test can check through the return value what the event
  // was during the call.
  const scope = { choose: vi.fn((event: { type: string }) => event.type) };
  defineTemplate(
    'test.Tapped',
    '{macro main()}<button {call common.chooseTouchAction("choose", data.scope, 7)/}>Go</button>{/macro}',
    libraries,
  );
  const { div } = await show('test.Tapped', { data: { scope } });
  const { x, y } = (div.querySelector('button') as HTMLElement).getBoundingClientRect();
  await touch('touchStart', [x + 5, y + 5]);
  await touch('touchEnd');
  expect(scope.choose.mock.calls).toEqual([[expect.anything(), 7]]);
  expect(scope.choose).toHaveReturnedWith('tap');
  await touch('touchStart', [x + 5, y + 5]);
  // The finger moves 35 pixels down before it is lifted, so the gesture is no tap and the number
  // of calls stays at one.
  await touch('touchMove', [x + 5, y + 40]);
  await touch('touchEnd');
  expect(scope.choose).toHaveBeenCalledOnce();
});
