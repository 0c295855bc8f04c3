/*
 * Exposes actions of the native NativeControlsPlugin, each sent by its name and without arguments.
 * The splash screen methods take no callback, so callers don't learn the outcome. The others use
 * one callback for success and failure.
 */
import type { ResponseCallback } from '#types/phone';

shell.define('com.veltrix.plugin.NativeControlsPlugin.NativeControlsPlugin', () => {
  const executeAction = (action: string, callback?: ResponseCallback): void => {
    shell.exec(callback, callback, 'NativeControlsPlugin', action, []);
  };
  globalThis.plugins ??= {};
  globalThis.plugins.nativeControls ??= {
    showSplashScreen: () => executeAction('showSplashScreen'),
    hideSplashScreen: () => executeAction('hideSplashScreen'),
    requestFocus: (callback) => executeAction('requestFocus', callback),
    hideKeyboard: (callback) => executeAction('hideKeyboard', callback),
    getAppInfo: (callback) => executeAction('getAppInfo', callback),
  };
});
