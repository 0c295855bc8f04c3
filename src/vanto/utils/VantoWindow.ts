/**
 * Counts how many parts of the framework are using the browser window. Raises an event when the first of them starts
 * using the window, when the last one stops, and when all of them must release it.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.VantoWindow',
  $singleton: true,
  $dependencies: ['vanto.utils.Event'],
  $events: {
    attachWindow: 'raised when the first part of the framework starts using the window',
    unloadWindow: 'raised when all parts of the framework must release the window',
    detachWindow: 'raised when the last part of the framework stops using the window',
  },
  $statics: {
    NEGATIVE_WINDOW_USAGES:
      'Calls to attachWindow/detachWindow lead to a negative counter: %1. The counter will be reset to 0.',
    WINDOW_STILL_USED_AFTER_UNLOAD:
      'Counter is not null after raising unloadWindow: %1. The counter will be reset to 0.',
    ALREADY_UNLOADING_WINDOW: 'Vanto.$window is already being unloaded.',
  },
  $destructor: function () {
    this._unloadWindow();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    _windowUsages: 0,
    _isUnloadingWindow: false,

    attachWindow(): void {
      this._windowUsages++;
      if (this._windowUsages > 1) return;
      vanto.utils.Event.addListener(Vanto.$window, 'unload', { fn: this._unloadWindow, scope: this });
      this.$raiseEvent('attachWindow');
    },

    detachWindow(): void {
      this._windowUsages--;
      if (this._windowUsages < 0) {
        this.$logError(this.NEGATIVE_WINDOW_USAGES, [this._windowUsages]);
        this._windowUsages = 0;
      }
      if (this._windowUsages === 0 && !this._isUnloadingWindow) this._releaseWindow();
    },

    isWindowUsed(): boolean {
      return this._windowUsages > 0;
    },

    /** Asks all parts of the framework to release the current window, and then makes `page` the framework's window. */
    setWindow(page: typeof Vanto.$window): void {
      if (page === Vanto.$window) return;
      this._unloadWindow();
      Vanto.$window = page;
    },

    _releaseWindow(): void {
      this.$raiseEvent('detachWindow');
      vanto.utils.Event.removeListener(Vanto.$window, 'unload', { fn: this._unloadWindow, scope: this });
      vanto.utils.Event.reset();
    },

    _unloadWindow(): void {
      if (this._isUnloadingWindow) {
        this.$logError(this.ALREADY_UNLOADING_WINDOW);
        return;
      }
      if (!this.isWindowUsed()) return;
      this._isUnloadingWindow = true;
      try {
        this.$raiseEvent('unloadWindow');
        if (this.isWindowUsed()) {
          this.$logError(this.WINDOW_STILL_USED_AFTER_UNLOAD, [this._windowUsages]);
          this._windowUsages = 0;
        }
        this._releaseWindow();
      } finally {
        this._isUnloadingWindow = false;
      }
    },
  },
});
