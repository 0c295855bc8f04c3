import { readFileSync } from 'node:fs';
import { playwright } from '@vitest/browser-playwright';
import { tsImport } from 'tsx/esm/api';
import { defineConfig } from 'vitest/config';

// Whoever mistakes the phone's clock for that of a place, or of the site, sees it on every machine
process.env.TZ = 'America/Los_Angeles';

// Their imports have no file endings, which the runner's own loader warns about
const load = (path: string) => tsImport(path, import.meta.url);
const { sourceMiddleware }: typeof import('./build/serve') = await load('./build/serve.ts');
const { launchOptions }: typeof import('./test/launchOptions') = await load('./test/launchOptions.ts');
const { testServer, textServer }: typeof import('./test/server') = await load('./test/server.ts');

// A dependency that is found only during a run reloads the tests' pages
const jqueryParts = readFileSync('src/start/library/jquery.ts', 'utf8').match(/jquery\/src\/[^']+/g) ?? [];

export default defineConfig({
  plugins: [
    {
      name: 'sources',
      configureServer(server) {
        server.middlewares.use(sourceMiddleware('/source/'));
        server.middlewares.use(testServer('/server/'));
        server.middlewares.use(textServer('/texts/'));
      },
    },
  ],
  test: {
    testTimeout: 120_000,
    hookTimeout: 120_000,
    expect: { poll: { timeout: 20_000 } },
    projects: [
      {
        extends: true,
        optimizeDeps: { include: [...jqueryParts, 'valibot'] },
        test: {
          name: 'page',
          setupFiles: ['test/setup.ts', 'test/setupPage.ts'],
          include: ['test/*.test.ts', 'test/{vanto,modules,plugins,start}/**/*.test.ts'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
      {
        extends: true,
        test: {
          name: 'node',
          globalSetup: ['test/packageServer.ts'],
          setupFiles: ['test/setup.ts'],
          include: ['test/{build,app,platform,booking-site}/**/*.test.ts'],
        },
      },
    ],
  },
});
