/*
 * Measures how quickly place suggestions react to a key press on a throttled phone page. After the
 * login, a generated file of places is put into `localStorage` and the page with the location
 * field is opened. Each round then fills in two letters and presses the key for a third one. The
 * global variable `keyTime` hands the time from the listener in the page to the loop outside.
 */
import type { AddressInfo } from 'node:net';
import { chromium } from 'playwright-core';
import { activationCode } from '../booking-site/data/travellers';
import { createSite } from '../booking-site/site';
import { ensureChromium } from '../build/chromium';
import { createFileHandler, startLoopbackServer } from '../build/server';
import { listPackageFiles } from '../build/www';
import { median } from './measure';
import { openPhone } from './phone';

const slowdown = 4;
/**
 * With an even number of rounds, `median` returns the upper of the two middle values, here the
 * fifth of eight.
 */
const rounds = 8;

const vowels = ['a', 'e', 'i', 'o', 'u'];
const consonants = ['l', 'n', 'r', 's', 't'];
const endings = ['burg', 'ville', 'ton', 'stad', 'município', 'ford', 'holm', 'bach'];

/** Creates a file with 1,000 places that begin with "M", 40 for each combination of the first three letters. */
function createPlacesFile(): string {
  const places = Array.from({ length: 1000 }, (_place, index) => {
    // The vowel changes with each index and the consonant with every fifth, so the 25 combinations
    // repeat after 25 places. Index 7 gives "Min" and the name "Minobach 0".
    const start = `M${vowels[index % 5]}${consonants[Math.floor(index / 5) % 5]}`;
    const name = `${start}${vowels[index % 4]}${endings[index % 8]} ${Math.floor(index / 25)}`;
    // The index in base 36, so the codes are unique. The highest one, 999, becomes "0RR", so two
    // digits are enough for the country code below. Index 50 starts a new country with "[1ECountry
    // 1".
    const code = index.toString(36).padStart(3, '0').toUpperCase();
    return `${index % 50 === 0 ? `[${code.slice(1)}Country ${index / 50}` : ''}#${code}+,${name},Aéroport ${name}`;
  });
  return places.join('');
}

/**
 * Runs in the page. After each key press, stores in the global variable `keyTime` how many milliseconds it took until
 * the page was painted.
 */
function recordKeyTimes(): void {
  const setKeyTime = (keyTime: number | null) => Object.assign(globalThis, { keyTime });
  const onKey = ({ timeStamp }: KeyboardEvent): void => {
    setKeyTime(null);
    // `timeStamp` is the time of the event itself, so the result includes any wait before this
    // listener ran. The timeout within the frame callback runs after the painting.
    requestAnimationFrame(() => setTimeout(() => setKeyTime(performance.now() - timeStamp)));
  };
  // Capturing on the window makes this listener run before those of the elements, even if one of
  // them stops the event.
  addEventListener('keydown', onKey, { capture: true });
}

/** Prints how long place suggestions take to appear after a key press on a slow phone. */
export async function measureSuggestions(): Promise<void> {
  const files = await listPackageFiles({ minify: true });
  const server = await startLoopbackServer(
    0,
    createSite({ report: console.error }).handle,
    createFileHandler((path) => files.get(path)?.()),
  );
  const browser = await chromium.launch({ executablePath: ensureChromium() });
  const page = await openPhone(browser, 844);
  await page.goto(`http://localhost:${(server.address() as AddressInfo).port}/`);
  await page.fill('#kormex-login-activationCode', activationCode);
  await page.tap('.footerLayout button');
  await page.waitForFunction(`kormex.appCtrl.pageEngine?.currentPageId === 'kormex/search'`);
  await page.waitForFunction('!kormex.appCtrl._updatingLayout');
  await page.evaluate((file) => localStorage.setObject('AIRCAR_GB_M', file), createPlacesFile());
  await page.evaluate(() => kormex.appCtrl.load('kormex/from'));
  await page.waitForFunction(`document.activeElement.id === 'writtenLocation'`);
  await page.evaluate(recordKeyTimes);
  await (await page.context().newCDPSession(page)).send('Emulation.setCPUThrottlingRate', { rate: slowdown });

  const times: number[] = [];
  for (let round = 0; round < rounds; round++) {
    // `fill` sets the text without key presses, so the listener doesn't record it. Rounds 5 to 7
    // repeat the letters of rounds 0 to 2.
    await page.fill('#writtenLocation', `M${vowels[round % 5]}`);
    // Clears the time of the previous round, which the wait below would otherwise accept at once.
    await page.evaluate('keyTime = null');
    await page.keyboard.press(consonants[round % 5]);
    times.push(Number(await (await page.waitForFunction('keyTime')).jsonValue()));
  }
  const count = await page.locator('.placeRows .OnerowInput').count();
  await browser.close();
  server.closeAllConnections();
  server.close();
  console.log(
    `The first ${count} suggestions out of 1,000 places appear ${median(times).toFixed(0)} ms after a key press, the slowest after ` +
      `${Math.max(...times).toFixed(0)} ms, CPU ${slowdown} times slower`,
  );
}
