import type { Content } from './Content';

type Provider = vanto.embed.IContentProvider;

/**
 * Collects the content of placeholders from the registered content providers, and notifies the placeholders when their
 * content changes.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.embed.PlaceholderManager',
  $singleton: true,
  $dependencies: ['vanto.embed.IContentProvider', 'vanto.utils.Array'],
  $events: {
    contentChange: {
      description: 'The content of placeholders has changed.',
      properties: { placeholderPaths: 'The paths of those placeholders' },
    },
  },
  $statics: {
    PLACEHOLDER_PATH_NOT_FOUND: "No content has been found for the placeholder path '%1'",
  },
  $fields: {} as { _providers: Provider[] },
  $constructor: function () {
    this.$JsObject.constructor.call(this);
    this._providers = [];
  },
  $destructor: function () {
    this.unregisterAll();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Returns the contents that all providers have for a placeholder, in the order of their registration. */
    getContent(placeholderPath: string): Content[] {
      const contents = this._providers.flatMap((provider) => provider.getContent(placeholderPath) ?? []);
      if (contents.length === 0) this.$logWarn(this.PLACEHOLDER_PATH_NOT_FOUND, [placeholderPath]);
      return contents;
    },

    register(provider: Provider): void {
      if (this._providers.includes(provider)) return;
      this._providers.push(provider);
      provider.$on({ contentChange: this._onContentChange, scope: this });
    },

    unregister(provider: Provider): void {
      if (vanto.utils.Array.remove(this._providers, provider)) provider.$unregisterListeners(this);
    },

    unregisterAll(): void {
      while (this._providers.length > 0) this.unregister(this._providers[0]);
    },

    _onContentChange({ contentPaths }: { contentPaths: string[] }): void {
      this.$raiseEvent({ name: 'contentChange', placeholderPaths: contentPaths });
    },
  },
});
