// Hands a request to the native HotelShopperPlugin; `callback` receives both success and failure.
shell.define('com.veltrix.plugin.HotelShopperPlugin.HotelShopperPlugin', () => {
  globalThis.plugins ??= {};
  globalThis.plugins.nativeHotelShopperHttpRequest ??= {
    send(callback, request) {
      shell.exec(callback, callback, 'HotelShopperPlugin', '', [request]);
    },
  };
});
