/*
 * A temporary HTTP server offers the framework's sources and an empty page, and Chromium opens
 * that page, renders the icons in it and saves a screenshot. The steps depend on their order: the
 * global `Vanto` exists before the framework script is added, and the icon template is loaded
 * before its macros are called. The browser and the server are closed even if a step fails.
 */
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { chromium } from 'playwright-core';
import { findChromium } from './chromium';
import { createSourceMiddleware } from './sourceMiddleware';

/**
 * Draws the icons whose names match a pattern into one image. Each icon is shown in three sizes, on white and on the
 * application's red. Usage:
 * npx tsx build/iconSheet.ts sheet.png '^icon_hotel'
 */
const [target = 'icons.png', pattern = ''] = process.argv.slice(2);

/**
 * The second block of each figure gets the red background through `div + div`.
 */
const style = `
  body { margin: 0; font: 14px sans-serif; display: flex; flex-wrap: wrap }
  figure { width: 178px; margin: 3px; overflow: hidden }
  figure div { display: flex; align-items: center; gap: 12px; height: 72px; padding: 4px 10px }
  figure div + div { background: #900; fill: #fff }
  .large svg { width: 63px; height: 63px }
  .small svg { width: 28px; height: 28px }
  .xsmall svg { width: 20px; height: 20px }
  .st0 { fill: #eee }
  figcaption { font-size: 11px }`;

/**
 * Runs in the page, not in Node. Playwright sends only the source of the function, so it can't use
 * variables of this module and gets the pattern as an argument.
 */
function renderMatchingIcons(pattern: string): void {
  const library = Vanto.getClassInstance('modules.kormex.templates.lib.SvgResources') as vanto.templates.Template;
  let markup = '';
  // Collects what the macros write, so that the loop below can wrap it in its own elements.
  library.__$write = (text) => {
    markup += text;
  };
  library.__$initTemplate();
  for (const member in library) {
    // The member `macro_icon_hotel` gives the name `icon_hotel`. Names that begin with one of the
    // three excluded words are skipped.
    const name = /^macro_(?!setEnv|fallBack|newSvg)(.*)/.exec(member)?.[1];
    if (!name || !new RegExp(pattern).test(name)) continue;
    const argument = /_message$|sliderUp/.test(name) ? '#ef4045' : '2';
    markup = '<div>';
    for (const size of ['large', 'small', 'xsmall']) {
      markup += `<span class="${size}">`;
      (library[member as keyof typeof library] as (...args: string[]) => void)(
        name === 'ico_stops_empty2' ? argument : size,
        argument,
      );
      markup += '</span>';
    }
    markup += '</div>';
    // The same markup is inserted twice, once for each background.
    document.body.insertAdjacentHTML(
      'beforeend',
      `<figure>${markup}${markup}<figcaption>${name}</figcaption></figure>`,
    );
  }
}

/**
 * Requests that the middleware passes on get the empty page. Without a port, `listen` takes any
 * free one, which is read from the server later.
 */
const serveSources = createSourceMiddleware('/source/');
const server = createServer((request, response) => {
  serveSources(request, response, () => response.setHeader('Content-Type', 'text/html').end('<!doctype html>'));
}).listen();
const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
try {
  const page = await browser.newPage({ viewport: { width: 1120, height: 100 } });
  page.on('console', (message) => console.log(message.text()));
  await page.goto(`http://localhost:${(server.address() as AddressInfo).port}/`);
  await page.addStyleTag({ content: style });
  await page.evaluate("Vanto = { rootFolderPath: '/source/' }");
  await page.addScriptTag({ url: '/source/vanto-templates-core.js' });
  // The promise resolves when the framework calls `oncomplete`, so the macros are not called too
  // early.
  await page.evaluate(
    () => new Promise((oncomplete) => Vanto.load({ tml: ['modules.kormex.templates.lib.SvgResources'], oncomplete })),
  );
  await page.evaluate(renderMatchingIcons, pattern);
  await page.screenshot({ path: target, fullPage: true });
} finally {
  await browser.close();
  server.close();
}
