import type { Callback } from '#types/definitions';

/** Raises an event when the document of the framework window has been loaded. */
export default Vanto.classDefinition({
  $classpath: 'vanto.dom.DomReady',
  $singleton: true,
  $events: { ready: 'raised once, when the document has been loaded' },
  $prototype: {
    isReady: false,
    _isListening: false,
    _listenersToRemove: [] as (() => void)[],

    /** Calls back at once if the document is ready, and otherwise when it becomes ready. */
    onReady(callback: Callback): void {
      if (!this._isListening) this._startListening();
      if (this.isReady) this.$callback(callback);
      else this.$on({ ready: callback, scope: this });
    },

    _startListening(): void {
      this._isListening = true;
      const pageWindow = Vanto.$frameworkWindow;
      if (!pageWindow || pageWindow.document.readyState === 'complete') {
        this._setReady();
        return;
      }
      const onReady = (): void => this._setReady();
      const sources: [EventTarget, string][] = [
        [pageWindow.document, 'DOMContentLoaded'],
        [pageWindow, 'load'],
      ];
      this._listenersToRemove = sources.map(([source, event]) => {
        source.addEventListener(event, onReady);
        return () => source.removeEventListener(event, onReady);
      });
    },

    _setReady(): void {
      this.isReady = true;
      for (const remove of this._listenersToRemove.splice(0)) remove();
      this.$raiseEvent('ready');
      this.$unregisterListeners();
    },
  },
});
