import type { TemplateContext } from './engineTypes';

/** Keeps track of all existing template contexts, and of the root templates, which aren't inside another template. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.TemplateCtxtManager',
  $singleton: true,
  $extends: 'vanto.utils.Store',
  $dependencies: ['vanto.utils.VantoWindow'],
  $fields: {} as { _rootContexts: TemplateContext[] },
  $constructor: function (): void {
    this.$Store.constructor.call(this);
    this._rootContexts = [];
    Vanto.rootTemplates = this._rootContexts;
    vanto.utils.VantoWindow.$on({ unloadWindow: this.__disposeRootTemplates, scope: this });
  },
  $destructor: function (): void {
    vanto.utils.VantoWindow.$unregisterListeners(this);
    Vanto.rootTemplates = null;
    this.$Store.$destructor.call(this);
  },
  $prototype: {
    add(context: TemplateContext): void {
      if (context._cfg?.isRootTemplate) {
        this._rootContexts.push(context);
        vanto.utils.VantoWindow.attachWindow();
      }
      this.$Store.add.call(this, context);
    },

    remove(context: TemplateContext): boolean {
      const index = this._rootContexts.indexOf(context);
      if (index >= 0) {
        this._rootContexts.splice(index, 1);
        vanto.utils.VantoWindow.detachWindow();
      }
      return this.$Store.remove.call(this, context);
    },

    /** Returns the template context that has this element as its container. */
    getFromDom(element: Element | null): TemplateContext | null {
      // A template that is still being prepared has no container yet, so a missing element would match it.
      if (!element) return null;
      return this.getMatch(
        (context: TemplateContext) => context.getContainerDiv() === element,
      ) as TemplateContext | null;
    },

    /** Disposes of the template in this element. Returns false if the element doesn't contain one. */
    disposeFromDom(element: Element | null): boolean {
      const context = this.getFromDom(element);
      context?.$dispose();
      return !!context;
    },

    getRootCtxts(): TemplateContext[] {
      return this._rootContexts;
    },

    __disposeRootTemplates(): void {
      for (const context of [...this._rootContexts].reverse()) context.$dispose();
    },
  },
});
