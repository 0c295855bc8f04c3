import type { AnyFunction, Callback } from '#types/definitions';

interface Fields {
  /** The accessor of the class itself, by which callback objects are recognised. */
  readonly $Callback: unknown;
  _function: AnyFunction;
  _scope: object | null | undefined;
  _args: unknown;
  _spread: boolean;
  _resultIndex: number;
}

/** A callback record as an object that can be called and disposed. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Callback',
  $statics: {
    INVALID_CALLBACK: 'The callback function is invalid or missing or it was called after $dispose.',
  },
  $fields: {} as Fields,
  $constructor: function (callback: Callback) {
    const { fn, scope, args, resIndex = 0, apply } = this.$normCallback(callback);
    const valid = typeof fn === 'function';
    this._function = valid ? fn : this._warn;
    this._scope = valid ? scope : this;
    this._args = args;
    this._spread = apply === true && Array.isArray(args);
    this._resultIndex = resIndex;
  },
  $destructor: function () {
    this._function = this._warn;
    this._scope = this;
    this._args = null;
    this._spread = false;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    // These two state their `this`: by their names the compiler takes them for the methods of functions
    call(this: unknown, result?: unknown): unknown {
      const { _function, _scope, _args, _spread, _resultIndex } = this as Fields;
      if (!_spread && _resultIndex === 0) return _function.call(_scope, result, _args);
      const args = _spread ? [...(_args as unknown[])] : [_args];
      if (_resultIndex >= 0) args.splice(_resultIndex, 0, result);
      return _function.apply(_scope, args);
    },
    apply(this: unknown, result?: unknown): void {
      (this as vanto.utils.Callback).call(result);
    },
    _warn(): void {
      this.$logError(this.INVALID_CALLBACK);
    },
  },
});
