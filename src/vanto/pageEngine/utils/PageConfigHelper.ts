import { getCommonModuleName } from '../getCommonModuleName';
import type { PageDefinition, PlaceholderValue } from '../PageDefinition';
import type { PageDependencies } from '../PageDependencies';
import type { PageModule } from '../PageModule';
import type { PlaceholderEntry } from '../PlaceholderEntry';

/** Reads the menus, modules and dependencies from a page definition. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.PageConfigHelper',
  $dependencies: ['vanto.pageEngine.utils.PageEngineUtils', 'vanto.utils.Json'],
  $fields: {} as { _definition: PageDefinition; _modules: Record<string, PageModule> },
  $constructor: function (definition: PageDefinition) {
    this.$JsObject.constructor.call(this);
    this._definition = definition;
    this._modules = vanto.utils.Json.copy(definition.pageComposition.modules ?? {});
    vanto.pageEngine.utils.PageEngineUtils.addKeyAsProperty(this._modules, 'refpath');
  },
  $prototype: {
    getMenus(): Record<string, object> | null | undefined {
      const { contents } = this._definition;
      return contents ? contents.menus : null;
    },

    /**
     * Returns the resources that have to be loaded before the page is shown. If `isLazy` is true, returns those of the
     * lazy contents instead, which are loaded afterwards.
     */
    getPageDependencies(isLazy = false): PageDependencies {
      const utils = vanto.pageEngine.utils.PageEngineUtils;
      const { template, css, placeholders } = this._definition.pageComposition;
      const templates: string[] = isLazy ? [] : [template];
      const classes: string[] = [];
      const modules = { page: [] as string[], common: [] as string[] };
      const styleSheets: string[] = [];
      if (!isLazy) utils.wiseConcat(styleSheets, css ?? []);
      for (const entry of Object.values(placeholders).flatMap((value) => this._getPlaceholderEntries(value))) {
        if (!entry.lazy === isLazy) continue;
        const { module = '' } = entry;
        utils.addIfMissing(getCommonModuleName(module), modules.common);
        if (this._modules[module]) {
          utils.addIfMissing(this._modules[module].classpath, classes);
          utils.addIfMissing(module, modules.page);
        }
        utils.addIfMissing(entry.template, templates);
        utils.wiseConcat(styleSheets, entry.css ?? []);
      }
      return { templates, classes, modules, css: styleSheets };
    },

    /** Returns the descriptions of the modules with the given names, or of all modules of the page. */
    getPageModulesDescriptions(references?: readonly string[]): PageModule[] {
      return (references ?? Object.keys(this._modules)).flatMap((reference) => this._modules[reference] ?? []);
    },

    /** Returns the names of the placeholders with lazy contents, which are loaded after the page is shown. */
    getLazyPlaceholdersIds(): string[] {
      const { placeholders } = this._definition.pageComposition;
      return Object.keys(placeholders).filter((name) =>
        this._getPlaceholderEntries(placeholders[name]).some(({ lazy }) => lazy),
      );
    },

    _getPlaceholderEntries(value: PlaceholderValue): PlaceholderEntry[] {
      return [value].flat().filter((entry) => typeof entry === 'object');
    },
  },
});
