/*
 * Checks what the framework's browser detection derives from the user agent and the document mode.
 * `detectBrowser` overrides the user agent, runs the detection again and flattens the result into
 * one string, so that an unexpected flag fails a test just as an absent one does. The overrides
 * are removed after each test, which makes the browser's own values visible again.
 */
import { afterEach, beforeAll, expect, test } from 'vitest';
import { startFramework } from '#test/framework';

beforeAll(() => startFramework());
afterEach(() => {
  // The override is a property of the `navigator` object itself, so deleting it uncovers the
  // getter of the prototype. This works only because the property was defined as configurable.
  Reflect.deleteProperty(navigator, 'userAgent');
  Reflect.deleteProperty(document, 'documentMode');
});

type Browser = typeof vanto.core.Browser;

/**
 * Returns what the framework detects for a user agent: the names of the flags that are true, followed by the values of
 * the given fields.
 */
function detectBrowser(userAgent: string, ...texts: (keyof Browser)[]): string {
  Object.defineProperty(navigator, 'userAgent', { configurable: true, value: userAgent });
  // `vanto.core.Browser` is an instance whose detection has already run. Its constructor is
  // reached through that instance to detect the browser afresh.
  const browser = new (vanto.core.Browser.constructor as new () => Browser)();
  const flags = Object.entries(browser).filter(([, value]) => value === true);
  // Flags are sorted by name, whereas the texts keep the order of the arguments. An empty text
  // still adds its separator, so spaces at the end or in a row in the expected strings are
  // significant.
  return [...flags.map(([name]) => name).sort(), ...texts.map((name) => browser[name])].join(' ');
}

const webkit = 'AppleWebKit/537.36 (KHTML, like Gecko)';

test('detects the engine and version of a browser', () => {
  const texts = ['name', 'version', 'majorVersion', 'environment'] as const;
  expect(
    detectBrowser(`Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15) ${webkit} Version/16.4 Safari/605`, ...texts),
  ).toBe('isMac isSafari isWebkit Safari 16.4 16 MacOS');
  expect(detectBrowser('Mozilla/5.0 (X11; Linux x86_64; rv:115.0) Gecko/20100101 Firefox/115.0', ...texts)).toBe(
    'isFirefox isGecko Firefox 115.0 115 ',
  );
  expect(detectBrowser('Mozilla/5.0 (Windows NT 10.0; Trident/7.0; rv:11.0) like Gecko', ...texts)).toBe(
    'isIE isModernIE isPhone isWindows isWindowsPhone IE 11.0 11 Windows',
  );
  expect(detectBrowser('', 'name', 'version', 'osName', 'browserType', 'deviceName')).toBe('    ');
});

test('uses the document mode as the browser version', () => {
  Object.defineProperty(document, 'documentMode', { configurable: true, value: 8 });
  // The user agent claims version 9.0, but document mode 8 wins and gives version 8.0 along with
  // the flag for IE 8.
  expect(detectBrowser('compatible; MSIE 9.0', 'version')).toBe('isIE isIE8 isOldIE 8.0');
});

test('detects the system, browser and device of a phone or tablet', () => {
  const texts = ['osName', 'osVersion', 'browserType', 'browserVersion', 'deviceName'] as const;
  // Underscores in a system version become points: 17_5_1 is reported as 17.5.1. Without the word
  // Mobile, the Android device counts as a tablet. It has no browser type, browser version or
  // device name, so its expected string ends with three spaces.
  const cases = [
    [
      `Mozilla/5.0 (Linux; U; Android 4.4; de; GT-I9505 Build/X) ${webkit} Version/4.0 Mobile Safari/534.30`,
      'isAndroid isAndroidBrowser isPhone isSafari isWebkit Android 4.4 mobile safari 534.30 gt-i9505',
    ],
    [
      `Mozilla/5.0 (Linux; Android 14; Pixel 8) ${webkit} Chrome/126.0.0.0 Mobile Safari/537.36`,
      'isAndroid isChrome isPhone isWebkit Android 14 Chrome 126.0.0.0 ',
    ],
    [`Mozilla/5.0 (Linux; Android 3.1; Xoom) ${webkit}`, 'isAndroid isSafari isTablet isWebkit Android 3.1   '],
    [
      `Mozilla/5.0 (iPhone; CPU iPhone OS 7_0 like Mac OS X) ${webkit} Version/7.0 Mobile/11A465 Safari/9537.53`,
      'isIOS isPhone isSafari isSafariMobile isWebkit IOS 7.0 Mobile Safari 9537.53 iphone',
    ],
    [
      `Mozilla/5.0 (iPad; CPU OS 17_5_1 like Mac OS X) ${webkit} CriOS/126.0 Mobile/15E148 Safari/604.1`,
      'isChrome isIOS isSafari isTablet isWebkit IOS 17.5.1 Chrome 126.0 ipad',
    ],
    [
      'Mozilla/5.0 (compatible; MSIE 9.0; Windows Phone OS 7.5; Trident/5.0; IEMobile/9.0; ZuneWP7)',
      'DesktopView isIE isIE7 isIEMobile isOldIE isPhone isWindows isWindowsPhone Windows 7.5 iemobile 9.0 ',
    ],
    [
      'Opera/9.80 (S60; SymbOS; Opera Mobi/23.3; U; en)',
      'isOpera isOperaMobile isPhone isSymbian Symbian  opera mobi 23.3 ',
    ],
  ];
  for (const [userAgent, expected] of cases) expect(detectBrowser(userAgent, ...texts)).toBe(expected);
});
