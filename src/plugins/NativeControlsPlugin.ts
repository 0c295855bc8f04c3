import type { Answer } from '#types/phone';

shell.define('com.veltrix.plugin.NativeControlsPlugin.NativeControlsPlugin', () => {
  const run = (action: string, callback?: Answer): void => {
    shell.exec(callback, callback, 'NativeControlsPlugin', action, []);
  };
  globalThis.plugins ??= {};
  globalThis.plugins.nativeControls ??= {
    showSplashScreen: () => run('showSplashScreen'),
    hideSplashScreen: () => run('hideSplashScreen'),
    requestFocus: (callback) => run('requestFocus', callback),
    hideKeyboard: (callback) => run('hideKeyboard', callback),
    getAppInfo: (callback) => run('getAppInfo', callback),
  };
});
