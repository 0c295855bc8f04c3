/** Draws the logos of the sample companies. To run it: npx tsx booking-site/drawLogos.ts */
import { mkdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from 'playwright-core';
import { ensureChromium } from '../build/chromium';
import { root } from '../build/registry';
import { airlines, carCompanies, railCompanies } from './data/companies';
import { chains, sellers } from './data/hotels';

/**
 * The keys select the colour and name the folder of each logo. A code that is both a chain and a
 * seller gets one logo.
 */
const companies = { air: airlines, rail: railCompanies, car: carCompanies, hotel: { ...chains, ...sellers } };
const colours = { air: '#990000', rail: '#404040', car: '#385b6e', hotel: '#6b4a2f' };
/**
 * Serves as viewport size, tile height and line height, so that the tile fills the image and its
 * code is centred vertically.
 */
const size = 80;

const font = readFileSync(join(root, 'node_modules/@fontsource-variable/oswald/files/oswald-latin-wght-normal.woff2'));
const style = `@font-face { font-family: Oswald; src: url(data:font/woff2;base64,${font.toString('base64')}) }
body { margin: 0; background: transparent; font: 600 42px/${size}px Oswald; color: #fff; text-align: center }
div { height: ${size}px; border-radius: 10px }`;

const browser = await chromium.launch({ executablePath: ensureChromium() });
const page = await browser.newPage({ viewport: { width: size, height: size } });
for (const [kind, names] of Object.entries(companies) as [keyof typeof companies, object][]) {
  for (const code of Object.keys(names)) {
    const path = join(root, `src/modules/kormex/img/logos/${kind}/${code}.png`);
    mkdirSync(dirname(path), { recursive: true });
    await page.setContent(`<style>${style}</style><div style="background: ${colours[kind]}">${code}</div>`);
    // Wait for the embedded font, because an earlier screenshot could show the code in a fallback
    // font. Mapping to undefined avoids passing the page's font set back to Node.
    await page.evaluate(() => document.fonts.ready.then(() => undefined));
    // Without `omitBackground`, the area outside the rounded corners would be white instead of
    // transparent.
    await page.screenshot({ path, omitBackground: true });
  }
}
await browser.close();
