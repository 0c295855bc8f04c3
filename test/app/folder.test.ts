import type { AddressInfo } from 'node:net';
import { expect, test } from 'vitest';
import { serve, serveFiles } from '#build/server';
import { createTestSite } from '../booking-site/testSite';
import { launchBrowser, openPage } from '../browser';
import { readPackage } from '../package';

test('the package starts from any folder, and again on its own address', async () => {
  const folder = 'some/folder/';
  const findFile = serveFiles((path) => (path.startsWith(folder) ? readPackage(path.slice(folder.length)) : undefined));
  const server = await serve(0, createTestSite().handle, findFile);
  const browser = await launchBrowser();
  const page = await openPage(browser);
  const problems: string[] = [];
  page.on('pageerror', ({ message }) => problems.push(message));
  page.on('console', (message) => {
    if (message.type() !== 'log') problems.push(message.text());
  });

  await page.goto(`http://localhost:${(server.address() as AddressInfo).port}/${folder}`);
  await page.waitForSelector('#page-title');
  expect(page.url()).toMatch(/\/some\/folder\/#kormex\/login$/);
  await page.reload();
  await page.waitForSelector('#page-title');
  await page.waitForLoadState('networkidle');
  expect(problems).toEqual([]);
  await browser.close();
  server.closeAllConnections();
  server.close();
});
