import type { Callback } from '#types/definitions';
import type { IOResponse } from '#vanto/core/IOResponse';

/**
 * Loads lists of texts, such as error messages, in the traveller's language. On a phone, the lists are part of the
 * installed application. Otherwise they are requested from the booking site.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.resources.providers.GlobalListProvider',
  $extends: 'vanto.resources.providers.DXKGlobalListProvider',
  $prototype: {
    _downloadResources(callback?: Callback | null, caller?: string | null, names?: string[]): void {
      const { plugins } = globalThis;
      if (!plugins?.resources) {
        this.$DXKGlobalListProvider._downloadResources.call(this, callback, caller, names);
        return;
      }
      const onResponse = (response: unknown): void => {
        const responseText = typeof response === 'string' ? response : JSON.stringify(response);
        this.__fetchDataCB({ responseText } as IOResponse, { callback, caller });
      };
      plugins.resources.get({ name: this._handler, locale: locale.selectedLanguage }, onResponse, onResponse);
    },
  },
});
