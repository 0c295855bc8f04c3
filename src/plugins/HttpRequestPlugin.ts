// Offers GET and POST through the native HttpRequestPlugin. The same callback receives success and
// failure, so it must tell them apart itself.
shell.define('com.veltrix.plugin.HttpRequestPlugin.HttpRequestPlugin', () => {
  const service = 'HttpRequestPlugin';
  globalThis.plugins ??= {};
  globalThis.plugins.nativeHttpRequest ??= {
    post(request, input, callback) {
      shell.exec(callback, callback, service, 'POST', [request, input]);
    },
    get(request, callback) {
      shell.exec(callback, callback, service, 'GET', [request]);
    },
  };
});
