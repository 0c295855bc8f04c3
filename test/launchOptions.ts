import { join } from 'node:path';
import type { LaunchOptions } from 'playwright-core';
import { ensureChromium } from '../build/chromium';
import { root } from '../build/registry';

const disabledFeatures = [
  // With these features, every new window would load the browser's own pages for the address bar, which takes longer
  // than starting the application.
  'WebUIOmniboxPopup',
  'WebUIOmniboxAimPopup',
  'SpareRendererForSitePerProcess',
  // This list replaces the default one of the browser driver. The driver relies on the following entries of its list.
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

/**
 * The launch options for all browsers that run tests. The font configuration gives pages the same layout on every
 * machine.
 */
export const launchOptions = {
  executablePath: ensureChromium(),
  args: [`--disable-features=${disabledFeatures.join(',')}`],
  env: { ...process.env, FONTCONFIG_FILE: join(root, 'test/fonts.conf') },
} satisfies LaunchOptions;
