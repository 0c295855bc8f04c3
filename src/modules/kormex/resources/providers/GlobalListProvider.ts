import type { Callback } from '#types/definitions';
import type { IOResponse } from '#vanto/core/IOResponse';

/** Reads lists from the packaged files of the traveller's language; without a phone's shell, from the booking site. */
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
      const receive = (answer: unknown): void => {
        const responseText = typeof answer === 'string' ? answer : JSON.stringify(answer);
        this.__fetchDataCB({ responseText } as IOResponse, { callback, caller });
      };
      plugins.resources.get({ name: this._handler, locale: locale.selectedLanguage }, receive, receive);
    },
  },
});
