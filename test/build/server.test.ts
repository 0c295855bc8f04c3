import { utimesSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { expect, test } from 'vitest';
import { source } from '#build/registry';
import { serve, serveChanges } from '#build/server';
import { launchBrowser, openPage } from '../browser';

test('an open page loads again by itself when a source has changed', async () => {
  const server = await serve(0, serveChanges());
  const browser = await launchBrowser();
  // There is no booking site here, and the reload cuts off whatever the start is doing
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
