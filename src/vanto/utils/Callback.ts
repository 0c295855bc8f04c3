import type { AnyFunction, Callback } from '#types/definitions';

interface CallbackFields {
  /**
   * A member that the class system adds to all instances of this class. Other code checks for it to recognise callback
   * objects.
   */
  readonly $Callback: unknown;
  _function: AnyFunction;
  _scope: object | null | undefined;
  _args: unknown;
  _spreadArgs: boolean;
  _resultIndex: number;
}

/** Turns a callback record into an object that can be called and disposed of. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Callback',
  $statics: {
    INVALID_CALLBACK: 'The callback function is invalid or missing or it was called after $dispose.',
  },
  $fields: {} as CallbackFields,
  $constructor: function (callback: Callback) {
    const { fn, scope, args, resIndex = 0, apply } = this.$normCallback(callback);
    const valid = typeof fn === 'function';
    this._function = valid ? fn : this._logInvalidCallback;
    this._scope = valid ? scope : this;
    this._args = args;
    this._spreadArgs = apply === true && Array.isArray(args);
    this._resultIndex = resIndex;
  },
  $destructor: function () {
    this._function = this._logInvalidCallback;
    this._scope = this;
    this._args = null;
    this._spreadArgs = false;
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    // These two methods declare `this` explicitly, because TypeScript mistakes them for the `call` and `apply` methods
    // that every function has.
    call(this: unknown, result?: unknown): unknown {
      const { _function, _scope, _args, _spreadArgs, _resultIndex } = this as CallbackFields;
      if (!_spreadArgs && _resultIndex === 0) return _function.call(_scope, result, _args);
      const args = _spreadArgs ? [...(_args as unknown[])] : [_args];
      if (_resultIndex >= 0) args.splice(_resultIndex, 0, result);
      return _function.apply(_scope, args);
    },
    apply(this: unknown, result?: unknown): void {
      (this as vanto.utils.Callback).call(result);
    },
    _logInvalidCallback(): void {
      this.$logError(this.INVALID_CALLBACK);
    },
  },
});
