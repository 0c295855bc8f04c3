import type { StyleOptions } from './CSSCtxt';

/** Creates and stores a `CSSCtxt` object for each CSS template. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.CSSCtxtManager',
  $singleton: true,
  $dependencies: ['vanto.templates.CSSCtxt'],
  $fields: {} as { _contexts: Map<string, vanto.templates.CSSCtxt> },
  $constructor: function (): void {
    this._contexts = new Map();
  },
  $destructor: function (): void {
    this.reset();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Returns the context of a style sheet. The first call creates the context. Later calls ignore the options. */
    getContext(classpath: string, options?: StyleOptions): vanto.templates.CSSCtxt {
      let context = this._contexts.get(classpath);
      if (!context) {
        context = new vanto.templates.CSSCtxt();
        context.initTemplate({ ...options, classpath });
        this._contexts.set(classpath, context);
      }
      return context;
    },

    disposeContext(classpath: string): void {
      this._contexts.get(classpath)?.$dispose();
      this._contexts.delete(classpath);
    },

    /** Disposes of all contexts, and returns the class paths of their style sheets. */
    reset(): string[] {
      const classpaths = [...this._contexts.keys()];
      for (const classpath of classpaths) this.disposeContext(classpath);
      return classpaths;
    },
  },
});
