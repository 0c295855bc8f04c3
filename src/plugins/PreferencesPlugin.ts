// Reads and writes preferences through the native PreferencesPlugin, with each entry sent as a
// JSON string of its own.
shell.define('com.veltrix.plugin.PreferencesPlugin.PreferencesPlugin', () => {
  const service = 'PreferencesPlugin';
  globalThis.plugins ??= {};
  globalThis.plugins.preferences ??= {
    get(names, success, failure) {
      const requests = names.map((entry) => {
        // An entry can be a bare name: "a" is sent as {"name":"a","type":"String"}.
        const { name, type = 'String' } = typeof entry === 'string' ? { name: entry } : entry;
        return JSON.stringify({ name, type });
      });
      shell.exec(success, failure, service, 'get', requests);
    },

    set(preferences, success, failure) {
      const values = preferences.map((preference) => {
        // The default is written into the caller's own object, not into a copy.
        preference.type ??= 'string';
        const { name, value, type } = preference;
        return JSON.stringify({ name, value, type });
      });
      shell.exec(success, failure, service, 'set', values);
    },
  };
});
