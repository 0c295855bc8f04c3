import { join } from 'node:path';
import type { LaunchOptions } from 'playwright-core';
import { requireChromium } from '../build/chromium';
import { root } from '../build/registry';

const disabledFeatures = [
  // Every new window would load the address bar's own pages, at a greater cost than the application's start
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'SpareRendererForSitePerProcess',
  // The list replaces the driver's own; these are the entries that it relies on
  'AvoidUnnecessaryBeforeUnloadCheckSync',
  'AvoidCorsURLLoaderRestartOnRedirect',
  'DestroyProfileOnBrowserClose',
  'HttpsUpgrades',
  'HttpsFirstBalancedModeAutoEnable',
  'PaintHolding',
  'ThirdPartyStoragePartitioning',
  'TcpPortRandomizationWin',
  'AimEnabled',
  'LensOverlay',
  'MediaRouter',
  'NetworkTimeServiceQuerying',
  'OptimizationHints',
  'PreconnectToSearch',
];

/** For every browser that runs tests, so that a page is laid out alike on every machine. */
export const launchOptions = {
  executablePath: requireChromium(),
  args: [`--disable-features=${disabledFeatures.join(',')}`],
  env: { ...process.env, FONTCONFIG_FILE: join(root, 'test/fonts.conf') },
} satisfies LaunchOptions;
