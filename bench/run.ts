/*
 * Runs the benchmarks that are named on the command line, one after the other. A name in
 * `applicationBenchmarks` selects a function that measures the application and prints its own
 * results. Any other name is taken as a file in the `bench` directory, which is bundled and run in
 * a page with the framework. Such a file must export `run`, which returns the rows to print.
 */
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { build } from 'esbuild';
import { chromium } from 'playwright-core';
import { ensureChromium } from '../build/chromium';
import { root } from '../build/registry';
import { startSourceServer } from '../build/server';
import type { BenchmarkResult } from './measure';
import { measurePages } from './pages';
import { measureResultLists } from './results';
import { measureStart } from './start';
import { measureSuggestions } from './suggestions';

/**
 * Runs the benchmarks of a file in a page that has loaded the framework. Prints the median times, each with its ratio
 * to the time of the plain code.
 */
async function runBenchmarksInPage(name: string): Promise<void> {
  const server = await startSourceServer(0, { minify: true });
  const browser = await chromium.launch({ executablePath: ensureChromium() });
  const page = await browser.newPage();
  page.on('pageerror', (error) => console.error(error));
  page.on('console', (message) => console.log(message.text()));
  const address = `http://localhost:${(server.address() as AddressInfo).port}/`;
  // Must be registered before `goto`. The page gets the address of the server, so that its
  // relative script paths lead there.
  await page.route(`${address}bench.html`, (route) =>
    route.fulfill({
      contentType: 'text/html',
      // `performance.now()` is more precise in a cross-origin isolated page.
      headers: { 'Cross-Origin-Opener-Policy': 'same-origin', 'Cross-Origin-Embedder-Policy': 'require-corp' },
      body: '<!doctype html><script src="vanto-templates-core.js"></script><script src="kormex-statics.js"></script>',
    }),
  );
  await page.goto(`${address}bench.html`);
  // Bundles the file in memory as a script that assigns its exports to the global variable
  // `bench`, so that `bench.run()` can be called below.
  const { outputFiles } = await build({
    entryPoints: [join(root, 'bench', `${name}.ts`)],
    bundle: true,
    write: false,
    format: 'iife',
    globalName: 'bench',
    target: 'es2022',
  });
  await page.addScriptTag({ content: outputFiles[0].text });
  // Also waits for the result if `run` returns a promise.
  const rows = (await page.evaluate('bench.run()')) as BenchmarkResult[];
  for (const { name: title, times } of rows) {
    // The first contender is the base. With 20 ms for `plain` and 30 ms for `framework`, the
    // ratios are 1.00 and 1.50.
    const base = Object.values(times)[0];
    const cells = Object.entries(times).map(
      ([contender, time]) => `${contender} ${time.toFixed(2)} ms (${(time / base).toFixed(2)})`,
    );
    console.log(`${title}: ${cells.join(', ')}`);
  }
  await browser.close();
  server.close();
}

const applicationBenchmarks: Record<string, (() => Promise<void>) | undefined> = {
  pages: measurePages,
  results: measureResultLists,
  start: measureStart,
  suggestions: measureSuggestions,
};
// Waits for each benchmark, so that two of them never compete for the processor.
for (const name of process.argv.slice(2)) await (applicationBenchmarks[name] ?? (() => runBenchmarksInPage(name)))();
