import { createFragmentRecorder, idKey } from './history/createFragmentRecorder';
import { createStateRecorder } from './history/createStateRecorder';
import type { HistoryEntry } from './history/HistoryEntry';
import type { HistoryRecorder } from './history/HistoryRecorder';
import type { ExtendedState, StateInfo } from './history/HistoryState';

const page = (): Document => Vanto.$window.document;

function lacksStateSupport(): boolean {
  try {
    const { history } = Vanto.$window;
    return !history?.pushState || history.state === undefined;
  } catch {
    return false;
  }
}

const usesFragment = lacksStateSupport();

/**
 * Creates the history state for the backward compatible mode. In addition to the caller's data, it contains the title
 * and URL of the entry.
 */
function createExtendedState(data: object, { title, id }: StateInfo, url: string): ExtendedState {
  const { origin } = Vanto.$window.location;
  const path = url.slice(origin.length);
  const hash = `${path}${path.includes('?') ? '' : '?'}&_suid=${id}`;
  return { ...data, data, normalized: true, title, id, url, cleanUrl: url, hash, hashedUrl: origin + hash };
}

/** Gives access to the browser's history, and stores a title for each entry. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.History',
  $singleton: true,
  $dependencies: [
    'vanto.storage.LocalStorage',
    'vanto.utils.Event',
    'vanto.utils.Json',
    ...(usesFragment ? (['vanto.utils.HashManager'] as const) : []),
  ],
  $events: {
    onpopstate: { description: 'The user has moved through the history.', properties: { state: 'The current state' } },
  },
  $statics: {
    DEPRECATED_ONPOPSTATE: 'onpopstate event raised after calling pushState and replaceState methods is deprecated.',
    _STORAGE_KEY: 'vt_history',
    ID_KEY: idKey,
    /** How long entries are stored, in seconds. */
    EXPIRATION_TIME: 86400,
  },
  $fields: {} as {
    state: object | null;
    /**
     * Whether the backward compatible mode is on. History states then also contain the title and URL, and `pushState`
     * and `replaceState` raise `onpopstate`, too.
     */
    isBackwardCompatible: boolean;
    _store: vanto.storage.LocalStorage;
    _entries: HistoryEntry[];
    _recorder: HistoryRecorder;
  },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this._store = new vanto.storage.LocalStorage();
    const record = this._store.getItemOrRemoveInvalid<{ states: HistoryEntry[] }>(this._STORAGE_KEY);
    this._entries = Array.isArray(record?.states) ? record.states.filter((entry) => entry?.id) : [];
    vanto.utils.Event.addListener(Vanto.$window, 'unload', { fn: this._saveEntries, scope: this });
    this._recorder = (usesFragment ? createFragmentRecorder : createStateRecorder)(this._entries, () =>
      this._onPopState(),
    );
    this.isBackwardCompatible = false;
    this._applyCurrentEntry();
    this.isBackwardCompatible = true;
  },
  $destructor: function () {
    this._recorder.stop();
    vanto.utils.Event.removeListener(Vanto.$window, 'unload', { fn: this._saveEntries, scope: this });
    this._saveEntries();
    this._store.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    pushState(data?: object | null, title?: string | null, url?: string): void {
      this._writeEntry('pushState', data, title, url);
    },
    replaceState(data?: object | null, title?: string | null, url?: string): void {
      this._writeEntry('replaceState', data, title, url);
    },
    back(): void {
      Vanto.$window.history.back();
    },
    forward(): void {
      Vanto.$window.history.forward();
    },
    go(steps: number): void {
      Vanto.$window.history.go(steps);
    },

    getState(): object | null {
      const { data, info, cleanUrl } = this._recorder.getCurrentEntry();
      return this.isBackwardCompatible && info ? createExtendedState(data ?? {}, info, cleanUrl) : data;
    },
    getUrl(): string {
      return this._recorder.getUrl();
    },
    getTitle(): string {
      return page().title;
    },

    _writeEntry(method: 'pushState' | 'replaceState', data?: object | null, title?: string | null, url?: string): void {
      if (typeof title === 'string') page().title = title;
      const info: StateInfo = { id: String(Date.now()), title: page().title, url };
      this._recorder.write(method, { ...vanto.utils.Json.copy(data) }, info);
      this.state = this.getState();
      if (!this.isBackwardCompatible) return;
      this.$logWarn(this.DEPRECATED_ONPOPSTATE);
      this.$raiseEvent({ name: 'onpopstate', state: this.state });
    },

    _onPopState(): void {
      this._applyCurrentEntry();
      this.$raiseEvent({ name: 'onpopstate', state: this.state });
    },

    /** Updates the state and the page's title from the current history entry. */
    _applyCurrentEntry(): void {
      const { info } = this._recorder.getCurrentEntry();
      this.state = this.getState();
      if (info) page().title = info.title;
    },

    /** Saves the entries that haven't expired. */
    _saveEntries(): void {
      const oldestValidId = String(Date.now() - this.EXPIRATION_TIME * 1000);
      const firstValidIndex = this._entries.findIndex(({ id }) => id > oldestValidId);
      const states = firstValidIndex < 0 ? [] : this._entries.slice(firstValidIndex);
      // The storage may be full. `$callback` logs that error instead of throwing it.
      this.$callback(() => this._store.setItem(this._STORAGE_KEY, { states }));
    },
  },
});
