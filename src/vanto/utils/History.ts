import type { HistoryEntry } from './HistoryEntry';
import type { ExtendedState, StateInfo } from './HistoryState';

type State = Record<string, unknown>;
type StoredState = State & { __info?: StateInfo };

const page = (): Document => Vanto.$window.document;
const storedState = (): StoredState | null => vanto.utils.Json.copy(Vanto.$window.history.state);

/** The history of the browser, with a title for each entry. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.History',
  $singleton: true,
  $dependencies: ['vanto.storage.LocalStorage', 'vanto.utils.Event', 'vanto.utils.Json'],
  $events: {
    onpopstate: { description: 'The user has moved through the history.', properties: { state: 'The present state' } },
  },
  $statics: {
    DEPRECATED_ONPOPSTATE: 'onpopstate event raised after calling pushState and replaceState methods is deprecated.',
    _STORAGE_KEY: 'vt_history',
    /** Seconds for which found entries are remembered. */
    EXPIRATION_TIME: 86400,
  },
  $fields: {} as {
    state: object | null;
    /** Whether states have the extended form, and changes by the program are told, too. */
    isBackwardCompatible: boolean;
    _store: vanto.storage.LocalStorage;
    _states: HistoryEntry[];
  },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this._store = new vanto.storage.LocalStorage();
    const record = this._store.getItemOrDrop<{ states: HistoryEntry[] }>(this._STORAGE_KEY);
    this._states = Array.isArray(record?.states) ? record.states : [];
    vanto.utils.Event.addListener(Vanto.$window, 'unload', { fn: this._save, scope: this });
    Vanto.$window.onpopstate = ({ state }) => this._onMove(state);
    const info = storedState()?.__info;
    if (info) page().title = info.title;
    else this._addFoundEntry();
    this.isBackwardCompatible = false;
    this.state = this.getState();
    this.isBackwardCompatible = true;
  },
  $destructor: function () {
    Vanto.$window.onpopstate = null;
    vanto.utils.Event.removeListener(Vanto.$window, 'unload', { fn: this._save, scope: this });
    this._save();
    this._store.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    pushState(data?: object | null, title?: string | null, url?: string): void {
      this._write('pushState', data, title, url);
    },
    replaceState(data?: object | null, title?: string | null, url?: string): void {
      this._write('replaceState', data, title, url);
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
      const state = storedState();
      const info = state?.__info ?? this._findEntry();
      delete state?.__info;
      return this.isBackwardCompatible && info ? this._extend(state ?? {}, info) : state;
    },
    getUrl(): string {
      return storedState()?.__info?.url ?? Vanto.$window.location.href;
    },
    getTitle(): string {
      return page().title;
    },

    _write(method: 'pushState' | 'replaceState', data?: object | null, title?: string | null, url?: string): void {
      if (typeof title === 'string') page().title = title;
      const __info: StateInfo = { id: String(Date.now()), title: page().title, url };
      Vanto.$window.history[method]({ ...vanto.utils.Json.copy(data), __info }, __info.title, url);
      this.state = this.getState();
      if (!this.isBackwardCompatible) return;
      this.$logWarn(this.DEPRECATED_ONPOPSTATE);
      this.$raiseEvent({ name: 'onpopstate', state: this.state });
    },

    _onMove(state: StoredState | null): void {
      const info = state?.__info ?? this._findEntry();
      this.state = this.getState();
      if (info) page().title = info.title;
      this.$raiseEvent({ name: 'onpopstate', state: this.state });
    },

    _getCleanUrl(): string {
      const { origin, pathname, search } = Vanto.$window.location;
      return origin + pathname + search;
    },

    _addFoundEntry(): void {
      this._states.push({ url: this._getCleanUrl(), id: String(Date.now()), title: page().title, state: null });
    },

    /** The latest entry found at the present address. */
    _findEntry(): HistoryEntry | undefined {
      const url = this._getCleanUrl();
      return this._states.findLast((entry) => entry.url === url);
    },

    _extend(data: State, { title, id }: StateInfo): State & ExtendedState {
      const url = this._getCleanUrl();
      const { origin } = Vanto.$window.location;
      const path = url.slice(origin.length);
      const hash = `${path}${path.includes('?') ? '' : '?'}&_suid=${id}`;
      return { ...data, data, normalized: true, title, id, url, cleanUrl: url, hash, hashedUrl: origin + hash };
    },

    /** Keeps the entries that are still of use. */
    _save(): void {
      const limit = String(Date.now() - this.EXPIRATION_TIME * 1000);
      const first = this._states.findIndex(({ id }) => id > limit);
      const states = first < 0 ? [] : this._states.slice(first);
      // A full storage is logged and costs only the titles of these entries
      this.$callback(() => this._store.setItem(this._STORAGE_KEY, { states }));
    },
  },
});
