import { readFileSync } from 'node:fs';
import { playwright } from '@vitest/browser-playwright';
import { tsImport } from 'tsx/esm/api';
import { defineConfig } from 'vitest/config';

// All machines run the tests in the same time zone. Code that confuses the device's time with the local time of a
// place, or with that of the booking site, then fails everywhere.
process.env.TZ = 'America/Los_Angeles';

// Loads modules of this project. They import files without an extension, which would cause warnings from Vitest's own
// loader.
const load = (path: string) => tsImport(path, import.meta.url);
const { createSourceMiddleware }: typeof import('./build/sourceMiddleware') = await load('./build/sourceMiddleware.ts');
const { launchOptions }: typeof import('./test/launchOptions') = await load('./test/launchOptions.ts');
const { testServer, textServer }: typeof import('./test/server') = await load('./test/server.ts');

// The parts of jQuery that the application uses. They are listed in advance, because Vitest reloads the pages of the
// tests when it discovers a dependency during a run.
const jqueryParts = readFileSync('src/start/library/jquery.ts', 'utf8').match(/jquery\/src\/[^']+/g) ?? [];

export default defineConfig({
  plugins: [
    {
      name: 'sources',
      configureServer(server) {
        server.middlewares.use(createSourceMiddleware('/source/'));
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
