import type { AddressInfo } from 'node:net';
import { gzipSync } from 'node:zlib';
import { type Browser, type CDPSession, chromium } from 'playwright-core';
import { createSite } from '../booking-site/site';
import { ensureChromium } from '../build/chromium';
import { createFileHandler, startLoopbackServer } from '../build/server';
import { listPackageFiles } from '../build/www';
import { median } from './measure';
import { openPhone } from './phone';

const rounds = 10;
const slowdown = 4;
const firstPageScript = 'first-page.js';

/**
 * Runs in the page and logs the time to the console when the first page has been painted. Polling the page from outside
 * would slow it down.
 */
function logFirstPageTime(): void {
  const { appCtrl } = globalThis.kormex ?? {};
  if (appCtrl?.pageEngine?.currentPageId && !appCtrl._updatingLayout) {
    setTimeout(() => {
      console.log(performance.now());
    });
  } else requestAnimationFrame(logFirstPageTime);
}

/**
 * Maps function names to the phase that their time counts towards. Functions that they call count towards the same
 * phase, unless they are listed here themselves.
 */
const phases: Record<string, keyof PhaseTimes> = {
  '(root)': 'evaluation',
  '(idle)': 'download',
  '(program)': 'browser',
  '(garbage collector)': 'browser',
  loadClass: 'evaluation',
  _runClassDefinition: 'evaluation',
  _runEndCallback: 'drawing',
  _reportResult: 'drawing',
};

/**
 * The initial times, in milliseconds. `framework` is the part of `evaluation` and `drawing` that is spent in the
 * framework.
 */
const initialTimes = { total: 0, download: 0, evaluation: 0, drawing: 0, browser: 0, framework: 0 };
type PhaseTimes = typeof initialTimes;

const stopProfiler = async (client: CDPSession) => (await client.send('Profiler.stop')).profile;
type Profile = Awaited<ReturnType<typeof stopProfiler>>;
type Frame = Profile['nodes'][number]['callFrame'];

/** Adds up how much time each phase takes in a profile, between two timestamps. */
function sumPhaseTimes(profile: Profile, from: number, to: number, isFramework: (frame: Frame) => boolean): PhaseTimes {
  const nodes = new Map(profile.nodes.map((node) => [node.id, { ...node, phase: phases['(root)'], framework: false }]));
  for (const node of nodes.values()) {
    node.phase = phases[node.callFrame.functionName] ?? node.phase;
    // Built-in functions of the browser have no URL. Their time counts towards the function that calls them.
    if (node.callFrame.url) node.framework = isFramework(node.callFrame);
    const { phase, framework } = node;
    for (const child of node.children ?? []) Object.assign(nodes.get(child) as object, { phase, framework });
  }
  const times = { ...initialTimes, total: (to - from) / 1000 };
  let timestamp = profile.startTime;
  for (const [index, id] of (profile.samples ?? []).entries()) {
    timestamp += profile.timeDeltas?.[index] ?? 0;
    const node = nodes.get(id);
    if (!node || timestamp < from || timestamp > to) continue;
    const time = (profile.timeDeltas?.[index + 1] ?? 0) / 1000;
    times[node.phase] += time;
    if (node.framework) times.framework += time;
  }
  return times;
}

/**
 * Starts the application on an emulated slow phone. The returned `total` is the time until the first page is shown, in
 * milliseconds.
 */
async function start(browser: Browser, address: string, beforeLoad?: (client: CDPSession) => Promise<unknown>) {
  const page = await openPhone(browser);
  const context = page.context();
  await page.addInitScript(logFirstPageTime);
  const client = await context.newCDPSession(page);
  await client.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
  await beforeLoad?.(client);
  const [message] = await Promise.all([page.waitForEvent('console'), page.goto(address)]);
  return { context, client, total: Number(message.text()) };
}

async function measureFirstPageTime(browser: Browser, address: string): Promise<number> {
  const { context, total } = await start(browser, address);
  await context.close();
  return total;
}

/**
 * Measures how much time each phase of the start takes. The profiler slows the start down, so the times are longer than
 * usual.
 */
async function measurePhases(
  browser: Browser,
  address: string,
  isFramework: (frame: Frame) => boolean,
): Promise<PhaseTimes> {
  const { context, client, total } = await start(browser, address, async (session) => {
    await session.send('Performance.enable');
    await session.send('Profiler.enable');
    await session.send('Profiler.start');
  });
  const profile = await stopProfiler(client);
  const { metrics } = await client.send('Performance.getMetrics');
  const from = (metrics.find(({ name }) => name === 'NavigationStart')?.value ?? 0) * 1e6;
  await context.close();
  return sumPhaseTimes(profile, from, from + total * 1000, isFramework);
}

/** Prints how long the first page takes to appear on a slow phone, and how much has to be downloaded for it. */
export async function measureStart(): Promise<void> {
  const files = new Map<string, string | Buffer>();
  for (const [path, make] of await listPackageFiles({ minify: true })) files.set(path, await make());
  const requestedPaths = new Set<string>();
  const fileHandler = createFileHandler((path) => {
    requestedPaths.add(path);
    return files.get(path);
  });
  const server = await startLoopbackServer(0, createSite({ report: console.error }).handle, fileHandler);
  const address = `http://localhost:${(server.address() as AddressInfo).port}/`;

  const countLines = (text: string): number => text.split('\n').length - 1;
  const [before] = String(files.get('start.js')).split(String(files.get('vanto-templates-core.js')));
  const coreStart = countLines(before);
  const coreEnd = coreStart + countLines(String(files.get('vanto-templates-core.js')));
  // In the script of the first page, each file begins on a new line with its path.
  const firstPageLines = String(files.get(firstPageScript)).split('\n');
  const isFramework = ({ url, lineNumber }: Frame): boolean => {
    if (url.endsWith('/start.js')) return lineNumber >= coreStart && lineNumber < coreEnd;
    if (!url.endsWith(firstPageScript)) return false;
    const moduleHeader = firstPageLines.slice(0, lineNumber + 1).findLast((line) => /^"\w+\//.test(line));
    return moduleHeader?.startsWith('"vanto/') ?? false;
  };

  const browser = await chromium.launch({ executablePath: ensureChromium() });
  const totals: number[] = [];
  const runs: PhaseTimes[] = [];
  for (let round = 0; round < rounds; round++) {
    totals.push(await measureFirstPageTime(browser, address));
    runs.push(await measurePhases(browser, address, isFramework));
  }
  await browser.close();
  server.closeAllConnections();
  server.close();

  const formatMedian = (name: keyof PhaseTimes): string => median(runs.map((times) => times[name])).toFixed(0);
  const size = [...requestedPaths].reduce((sum, path) => sum + gzipSync(files.get(path) ?? '').length, 0);
  console.log(`first page after ${median(totals).toFixed(0)} ms, median of ${rounds}, CPU ${slowdown} times slower`);
  console.log(
    `  with a profiler ${formatMedian('total')} ms: waiting for downloads ${formatMedian('download')} ms, ` +
      `evaluation ${formatMedian('evaluation')} ms, rendering ${formatMedian('drawing')} ms, the browser's own work ${formatMedian('browser')} ms`,
  );
  const share = median(runs.map(({ framework, total }) => (100 * framework) / total));
  console.log(`  in the framework ${formatMedian('framework')} ms, ${share.toFixed(0)} % of the time`);
  console.log(`  ${(size / 1000).toFixed(0)} KB compressed in ${requestedPaths.size} files`);
}
