import { utimesSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { source } from '#build/registry';
import { createDevelopmentHandler, startLoopbackServer } from '#build/server';
import { launchBrowser, openPage } from '../browser';

test('an open page reloads when a source file has changed', async () => {
  const server = await startLoopbackServer(0, createDevelopmentHandler());
  const browser = await launchBrowser();
  // Ignore the errors of the page: there is no booking site in this test, and the reload interrupts the start of the
  // application.
  const page = await openPage(browser, {}, () => {});
  await page.goto(`http://localhost:${(server.address() as AddressInfo).port}/`);
  await page.evaluate('isOld = true');
  const now = new Date();
  utimesSync(join(source, 'start/index.html'), now, now);
  await page.waitForFunction('!globalThis.isOld');
  expect(await page.title()).toBe('KoRM Mobile');
  await browser.close();
  server.closeAllConnections();
  server.close();
});
