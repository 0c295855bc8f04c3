import { isDeepStrictEqual } from 'node:util';
import type { CDPSession } from 'playwright-core';
import { expect, test } from 'vitest';
import { useApplication } from './application';
import { transports } from './variants';

const application = useApplication();

/** An approver, who has every page that there is. */
const activationCode = 'Q2MB6ZYH9K';

/** From the login on, in a circle. */
const pages = [
  'kormex/approverPnrsList',
  'kormex/pnrsList',
  'kormex/settings',
  'kormex/hotel/multi',
  'kormex/login',
] as const;

/** Longer than any timer that a page leaves to the next one, in milliseconds. */
const rest = 1500;

async function countInstances(tools: CDPSession, classpath: string): Promise<number> {
  const { result } = await tools.send('Runtime.evaluate', { expression: `${classpath}.prototype` });
  const { objects } = await tools.send('Runtime.queryObjects', { prototypeObjectId: result.objectId as string });
  const question = { functionDeclaration: 'function () { return this.length }', returnByValue: true };
  const { result: count } = await tools.send('Runtime.callFunctionOn', { objectId: objects.objectId, ...question });
  await tools.send('Runtime.releaseObject', { objectId: objects.objectId as string });
  return count.value;
}

/** What pages can leave behind. */
async function measure(tools: CDPSession) {
  const { page } = application;
  await page.waitForTimeout(rest);
  await application.waitForStore();
  await tools.send('HeapProfiler.collectGarbage');
  const { metrics } = await tools.send('Performance.getMetrics');
  const { JSHeapUsedSize, JSEventListeners, Nodes } = Object.fromEntries(
    metrics.map(({ name, value }) => [name, value]),
  );
  const counts = {
    contexts: await countInstances(tools, 'vanto.templates.TemplateCtxt'),
    objects: await countInstances(tools, 'vanto.core.JsObject'),
    listeners: JSEventListeners,
    nodes: Nodes,
    styleElements: await page.locator('style').count(),
    styleRules: await page.evaluate('[...document.styleSheets].flatMap(({ cssRules }) => [...cssRules]).length'),
  };
  return { counts, memory: JSHeapUsedSize };
}

/** Work that is still going on is not left behind: measures until the counts stand still. */
async function measureAtRest(tools: CDPSession) {
  let last = await measure(tools);
  for (;;) {
    const next = await measure(tools);
    if (isDeepStrictEqual(next.counts, last.counts)) return next;
    last = next;
  }
}

test.each(transports)(
  'with requests of %s a hundred page changes leave no more behind than ten',
  async (_name, prepare) => {
    const { page } = application;
    await application.start();
    await page.evaluate(prepare);
    await page.fill('#kormex-login-activationCode', activationCode);
    await page.tap('.footerLayout button');
    await application.waitForPage(pages[0]);
    const tools = await page.context().newCDPSession(page);
    await tools.send('Performance.enable');

    async function change(times: number): Promise<void> {
      for (let step = 1; step <= times; step++) {
        const pageId = pages[step % pages.length];
        const isFirst = pageId === pages[0];
        await page.evaluate(
          isFirst ? 'kormex.appCtrl.getCtrl().chooseLoginMethod()' : `kormex.appCtrl.load('${pageId}')`,
        );
        await application.waitForPage(pageId);
        // The login page ends the session
        if (pageId === 'kormex/login') await page.waitForFunction('!kormex.appCtrl.getCtrl().getUser()');
      }
    }
    await change(10);
    const tenth = await measureAtRest(tools);
    await change(90);
    const hundredth = await measureAtRest(tools);
    expect(hundredth.counts).toEqual(tenth.counts);
    // Some of it is the engine's own, which compiles what runs often
    expect(hundredth.memory).toBeLessThan(tenth.memory * 1.1);
  },
  300_000,
);
