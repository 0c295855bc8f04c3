import type { Callback } from '#types/definitions';
import { decodePercentEncoding } from '../global/decodePercentEncoding';

type HashObject = Record<string, string>;

const invalidSeparatorCharacters = /[#%^[\]{}\\"<>=]/;

/** Reads and writes the hash of the page's URL, which is the part after "#", and reports its changes. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.HashManager',
  $singleton: true,
  $dependencies: ['vanto.utils.Event', 'vanto.utils.Type', 'vanto.utils.VantoWindow'],
  $statics: {
    INVALID_SETHASH_ARGUMENT: 'Invalid argument passed to vanto.utils.HashManager.setHash method.',
    INVALID_SEPARATOR: 'Expression %1 cannot be used as separator.',
    INVALID_HASHPOLLING_TRIGGER: 'Enabling hash polling is allowed only in IE7.',
    INVALID_HASHOBJECT_TYPE: 'Invalid hash object: value corresponding to key %1 is not a string.',
    INVALID_HASHOBJECT_VALUE:
      "Invalid hash object: value '%1' corresponding to key '%2' of the hashObject contains one the non encodable separators '%3'",
    INVALID_HASHOBJECT_KEY:
      "Invalid hash object: key '%1' of the hashObject contains one the non encodable separators '%2'",
  },
  $fields: {} as {
    /**
     * The separators that are accepted between the parameters of the hash. When the hash is written, the first one is
     * used.
     */
    _separators: string[];
    /** The callbacks for changes of the hash. Null while there are none. */
    _callbacks: Callback[] | null;
  },
  $constructor: function (): void {
    this._separators = [',', '&'];
    this._callbacks = null;
    vanto.utils.VantoWindow.$on({ unloadWindow: this._removeHashListener, scope: this });
  },
  $destructor: function (): void {
    this._removeHashListener();
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    getHashString(page: Window = Vanto.$window): string {
      const { href } = page.location;
      return href.includes('#') ? href.slice(href.indexOf('#') + 1) : '';
    },

    getHashObject(page?: Window): HashObject {
      return this._parseHash(this.getHashString(page));
    },

    /** Sets the hash, given as a string or as a record of parameters. */
    setHash(hash?: HashObject | string | null, page: Window = Vanto.$window): void {
      let text = '';
      if (vanto.utils.Type.isObject(hash)) {
        if (!this._isValidHash(hash as HashObject)) return;
        text = this._formatHash(hash as HashObject);
      } else if (typeof hash === 'string') {
        text = hash;
      } else if (hash) {
        this.$logError(this.INVALID_SETHASH_ARGUMENT);
      }
      if (text !== this.getHashString(page)) page.location.hash = text;
    },

    addCallback(callback: Callback): void {
      this._callbacks ??= this._addHashListener();
      this._callbacks.push(callback);
    },

    removeCallback(callback: Callback): void {
      const index = this._callbacks?.indexOf(callback) ?? -1;
      if (index < 0) return;
      this._callbacks?.splice(index, 1);
      if (this._callbacks?.length === 0) this._removeHashListener();
    },

    /** Replaces the separators, and rewrites the current hash with the new ones. */
    setSeparators(separators: string | string[]): void {
      const list = typeof separators === 'string' ? [separators] : separators;
      if (!Array.isArray(list) || list.length === 0 || list.includes('')) return;
      const invalidSeparator = list.find((separator) => invalidSeparatorCharacters.test(separator));
      if (invalidSeparator) {
        this.$logError(this.INVALID_SEPARATOR, [invalidSeparator]);
        return;
      }
      const currentHash = this.getHashObject();
      this._separators = [...list];
      if (Object.keys(currentHash).length > 0) this.setHash(currentHash);
    },

    addSeparators(separators: string | string[]): void {
      this.setSeparators([...new Set(this._separators.concat(separators))]);
    },

    /**
     * Does nothing except log a warning if polling is turned on. Current browsers report changes of the hash without
     * polling.
     */
    setIE7polling(isPolling: boolean): void {
      if (isPolling) this.$logWarn(this.INVALID_HASHPOLLING_TRIGGER);
    },

    _formatHash(hash: HashObject): string {
      const pairs = Object.entries(hash).map((pair) => pair.map(encodeURIComponent).join('='));
      return pairs.join(this._separators[0]);
    },

    _parseHash(text: string): HashObject {
      const hash: HashObject = {};
      if (text === '') return hash;
      let pieces = [text];
      for (const separator of this._separators) pieces = pieces.flatMap((piece) => piece.split(separator));
      pieces.forEach((piece, index) => {
        let parts = piece.split('=').map(decodePercentEncoding);
        if (parts.length !== 2) parts = decodePercentEncoding(piece).split('=');
        const [key, value] = parts.length === 2 ? parts : [`param${index}`, parts[0]];
        hash[key] = value;
      });
      return hash;
    },

    /** Whether a record of parameters can be written and read back unchanged. Logs an error if it can't. */
    _isValidHash(hash: HashObject): boolean {
      const separators = this._separators.filter((separator) => encodeURIComponent(separator) === separator);
      const hasSeparator = (text: string): boolean => separators.some((separator) => text.includes(separator));
      for (const [key, value] of Object.entries(hash)) {
        let problem: [message: string, ...parameters: string[]] | null = null;
        if (hasSeparator(key)) problem = [this.INVALID_HASHOBJECT_KEY, key, separators.join('')];
        else if (typeof value !== 'string') problem = [this.INVALID_HASHOBJECT_TYPE, key];
        else if (hasSeparator(value)) problem = [this.INVALID_HASHOBJECT_VALUE, value, key, separators.join('')];
        if (problem) {
          this.$logError(problem[0], problem.slice(1));
          return false;
        }
      }
      return true;
    },

    _addHashListener(): Callback[] {
      vanto.utils.VantoWindow.attachWindow();
      vanto.utils.Event.addListener(Vanto.$window, 'hashchange', { fn: this._notifyCallbacks, scope: this }, true);
      return [];
    },

    _removeHashListener(): void {
      if (!this._callbacks) return;
      this._callbacks = null;
      vanto.utils.Event.removeListener(Vanto.$window, 'hashchange', { fn: this._notifyCallbacks, scope: this });
      vanto.utils.VantoWindow.detachWindow();
    },

    _notifyCallbacks(): void {
      const hash = this.getHashObject();
      for (const callback of [...(this._callbacks ?? [])]) this.$callback(callback, hash);
    },
  },
});
