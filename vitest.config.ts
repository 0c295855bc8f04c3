import { playwright } from '@vitest/browser-playwright';
import { defineConfig } from 'vitest/config';
import { findChromium } from './build/chromium';
import { sourceMiddleware } from './build/serve';
import { testServer } from './test/server';

export default defineConfig({
  plugins: [
    {
      name: 'sources',
      configureServer(server) {
        server.middlewares.use(sourceMiddleware('/source/'));
        server.middlewares.use(testServer('/server/'));
      },
    },
  ],
  test: {
    projects: [
      {
        extends: true,
        optimizeDeps: { include: ['jquery'] },
        test: {
          name: 'page',
          include: ['test/*.test.ts', 'test/{vanto,modules,plugins,start}/**/*.test.ts'],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath: findChromium() ?? undefined } }),
            instances: [{ browser: 'chromium' }],
          },
        },
      },
      {
        test: {
          name: 'node',
          include: ['test/{build,app,platform,booking-site}/**/*.test.ts'],
          testTimeout: 60_000,
          hookTimeout: 120_000,
        },
      },
    ],
  },
});
