import { isDeepStrictEqual } from 'node:util';
import type { CDPSession } from 'playwright-core';
import { expect, test } from 'vitest';
import { createTestApplication } from './application';
import { transports } from './variants';

const application = createTestApplication();

/** The activation code of an approver, who can open all of the pages below. */
const activationCode = 'Q2MB6ZYH9K';

/** The pages that the test opens again and again, in this order. The first one follows the login. */
const pages = [
  'kormex/approverPnrsList',
  'kormex/pnrsList',
  'kormex/settings',
  'kormex/hotel/multi',
  'kormex/login',
] as const;

/** The time to wait before measuring, in milliseconds. It is longer than any timer that a page leaves running. */
const settlingDelay = 1500;

async function countInstances(tools: CDPSession, classpath: string): Promise<number> {
  const { result } = await tools.send('Runtime.evaluate', { expression: `${classpath}.prototype` });
  const { objects } = await tools.send('Runtime.queryObjects', { prototypeObjectId: result.objectId as string });
  const question = { functionDeclaration: 'function () { return this.length }', returnByValue: true };
  const { result: count } = await tools.send('Runtime.callFunctionOn', { objectId: objects.objectId, ...question });
  await tools.send('Runtime.releaseObject', { objectId: objects.objectId as string });
  return count.value;
}

/** Measures the memory, and counts the objects, listeners and elements that pages can leave behind. */
async function measure(tools: CDPSession) {
  const { page } = application;
  await page.waitForTimeout(settlingDelay);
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

/** Repeats the measurement until the counts no longer change, so that work in progress isn't mistaken for a leak. */
async function measureWhenStable(tools: CDPSession) {
  let last = await measure(tools);
  for (;;) {
    const next = await measure(tools);
    if (isDeepStrictEqual(next.counts, last.counts)) return next;
    last = next;
  }
}

test.each(transports)(
  'with requests sent by %s, a hundred page changes leave no more objects behind than ten',
  async (_name, setupScript) => {
    const { page } = application;
    await application.start();
    await page.evaluate(setupScript);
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
        // The login page ends the session, so wait until the traveller is logged out.
        if (pageId === 'kormex/login') await page.waitForFunction('!kormex.appCtrl.getCtrl().getUser()');
      }
    }
    await change(10);
    const tenth = await measureWhenStable(tools);
    await change(90);
    const hundredth = await measureWhenStable(tools);
    expect(hundredth.counts).toEqual(tenth.counts);
    // Part of the memory belongs to the JavaScript engine, which compiles code that runs often.
    expect(hundredth.memory).toBeLessThan(tenth.memory * 1.1);
  },
  300_000,
);
