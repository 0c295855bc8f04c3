import type { StyleOptions } from './CSSCtxt';
import type { TemplateContext } from './engineTypes';

/**
 * The framework's global style sheets. They are written before the style sheets of widgets, whose rules can therefore
 * override the global ones.
 */
const globalStyles = ['vanto.templates.GlobalStyle', 'vanto.templates.LegacyGeneralStyle', 'vanto.widgets.GlobalStyle'];

/**
 * A loaded style sheet. The record is kept when nothing uses the style sheet any more, so that it has the same number
 * and element when it is loaded again.
 */
interface StyleSheet {
  /** The class paths of the templates and widgets that use this style sheet, with one entry for each use. */
  users: string[];
  /**
   * Determines the order of the style sheets, and is part of the class name, such as "CSS3", that limits the rules to
   * certain templates. Most style sheets that apply to the whole page have no number.
   */
  number?: number;
  /** The name of the style element that contains this style sheet. */
  element?: string;
}

interface LoadedText {
  text: string;
  selectors: number;
}

/** Loads the style sheets of templates and widgets, and writes them into a few style elements. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.CSSMgr',
  $singleton: true,
  $dependencies: ['vanto.templates.CSSCtxtManager', 'vanto.utils.VantoWindow'],
  $events: {
    dependenciesLoaded: {
      description: 'The style sheets of a template are loaded.',
      properties: { templateClasspath: '' },
    },
    dependenciesUnloaded: {
      description: 'A template has released its style sheets.',
      properties: { templateClasspath: '' },
    },
    styleChange: { description: 'A style element was changed.', properties: { templateClasspath: '' } },
  },
  $statics: {
    CSSTEMPLATE_MAX_SELECTORS_REACHED:
      'More than 4000 CSS selectors are loaded at the same time. Please check your CSS Templates',
  },
  $fields: {} as {
    _sheets: Map<string, StyleSheet>;
    _texts: Map<string, LoadedText>;
    _elements: Map<string, HTMLStyleElement>;
    _nextNumber: number;
    _nextPool: number;
    /** For each widget class, the style sheets that it needs, including those of its parent classes. */
    _widgetSheets: Map<string, string[]>;
    /** For each style sheet, the classes that have it in their `$css` list. */
    _classesByStyleSheet: Map<string, string[]>;
    /**
     * Style sheets whose text is outdated because their class was unloaded. Their text is generated again when they are
     * next loaded.
     */
    _invalidSheets: Set<string>;
    _invalidStack: string[];
    _stopped: boolean;
    /** The names of the style elements that have to be written when `resume` is called. */
    _postponedElementNames: Set<string>;
  },
  $constructor: function (): void {
    this._classesByStyleSheet = new Map();
    this._invalidStack = [];
    this._elements = new Map();
    this._stopped = false;
    this.reset();
    vanto.utils.VantoWindow.$on({ unloadWindow: this.reset, scope: this });
  },
  $destructor: function (): void {
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.reset();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Discards all style sheets and removes their style elements from the page. */
    reset(): void {
      for (const element of this._elements.values()) element.remove();
      this._elements = new Map();
      this._sheets = new Map();
      this._texts = new Map();
      this._widgetSheets = new Map();
      this._invalidSheets = new Set();
      this._postponedElementNames = new Set();
      this._nextNumber = 0;
      this._nextPool = 1;
    },

    /**
     * Loads the style sheets of a template. Returns the class names, such as "CSS3", that the template's container must
     * have for the rules to apply to it.
     */
    loadDependencies(context: TemplateContext): string[] {
      const templateClasspath = context.tplClasspath;
      const list = context.getCSSDependencies();
      const { classes, changes } = this.loadClassPathDependencies(templateClasspath, list, { isTemplate: true });
      if (changes) this.$raiseEvent({ name: 'styleChange', templateClasspath });
      this.$raiseEvent({ name: 'dependenciesLoaded', templateClasspath });
      return classes;
    },

    unloadDependencies(context: TemplateContext): void {
      const templateClasspath = context.tplClasspath;
      this.unloadClassPathDependencies(templateClasspath, context.getCSSDependencies());
      this.$raiseEvent({ name: 'dependenciesUnloaded', templateClasspath });
    },

    /** Loads the style sheets of a widget class and of its parent classes. */
    loadWidgetDependencies(classpath: string, list?: readonly string[] | null): void {
      let sheets = this._widgetSheets.get(classpath);
      if (!sheets) {
        const allSheets = new Set(list);
        let parent = Vanto.$classDefinitions[classpath]?.$extends;
        while (parent) {
          const definition = Vanto.$classDefinitions[parent];
          for (const sheet of definition?.$css ?? []) allSheets.add(sheet);
          parent = definition?.$extends;
        }
        sheets = [...allSheets];
        this._widgetSheets.set(classpath, sheets);
      }
      this.loadClassPathDependencies(classpath, sheets, { isWidget: true });
    },

    unloadWidgetDependencies(classpath: string, list?: readonly string[] | null): void {
      this.unloadClassPathDependencies(classpath, this._widgetSheets.get(classpath) ?? list ?? []);
    },

    /**
     * Loads the style sheets in `list` for the template or widget class `user`. `classes` contains the class names,
     * such as "CSS3", that the container must have. `changes` is false if all of the style sheets were already loaded
     * and up to date.
     */
    loadClassPathDependencies(
      user: string,
      list: readonly string[],
      options: StyleOptions,
    ): { classes: string[]; changes: boolean } {
      const changedElements = new Set<string>();
      const classes: string[] = [];
      for (const classpath of list) {
        const element = this.__load(classpath, user, options);
        if (element) changedElements.add(element);
        const number = this._sheets.get(classpath)?.number;
        if (number !== undefined) classes.push(`CSS${number}`);
      }
      if (changedElements.size > 0) this.__writeStyleElements(changedElements);
      return { classes, changes: changedElements.size > 0 };
    },

    /**
     * Called when a template or widget no longer uses the style sheets in `list`. The rules of an unused style sheet
     * stay in the page until the style element around them is next written.
     */
    unloadClassPathDependencies(user: string, list: readonly string[]): void {
      for (const classpath of list) {
        const users = this._sheets.get(classpath)?.users ?? [];
        const index = users.indexOf(user);
        if (index < 0) continue;
        users.splice(index, 1);
        if (users.length === 0) this._texts.delete(classpath);
      }
    },

    /**
     * Loads one style sheet. Returns the name of the style element that has to be written as a result, or null if
     * nothing has changed.
     */
    __load(classpath: string, user: string, options: StyleOptions): string | null {
      const sheet = this._sheets.get(classpath) ?? { users: [] };
      this._sheets.set(classpath, sheet);
      sheet.users.push(user);
      if (sheet.users.length > 1 && !this._invalidSheets.has(classpath)) return null;
      this._invalidSheets.delete(classpath);
      const context = vanto.templates.CSSCtxtManager.getContext(classpath, { ...options });
      const isScoped = context.doPrefixing();
      if (isScoped || globalStyles.includes(classpath)) sheet.number ??= this._nextNumber++;
      if (isScoped) context.prefixText(`CSS${sheet.number}`);
      this._texts.set(classpath, { text: context.getText(), selectors: context.getNumLines() ?? 0 });
      if (!sheet.element) {
        if (context.isTemplate()) sheet.element = 'tpl';
        else sheet.element = context.isWidget() ? 'wgt' : `pool${this._nextPool++}`;
      }
      return sheet.element;
    },

    /**
     * Writes the loaded style sheets into the style elements with the given names. After a call to `stop`, this is
     * postponed until `resume` is called.
     */
    __writeStyleElements(names: Set<string>): void {
      if (this._stopped) {
        for (const name of names) this._postponedElementNames.add(name);
        return;
      }
      const getSheetOrder = (classpath: string): number => this._sheets.get(classpath)?.number ?? Number.MAX_VALUE;
      const texts = new Map<string, string[]>();
      let selectorCount = 0;
      for (const classpath of [...this._texts.keys()].sort(
        (first, second) => getSheetOrder(first) - getSheetOrder(second),
      )) {
        const name = this._sheets.get(classpath)?.element as string;
        if (!names.has(name)) continue;
        const loadedText = this._texts.get(classpath) as LoadedText;
        texts.set(name, [...(texts.get(name) ?? []), '/**', classpath, '**/', loadedText.text]);
        selectorCount += loadedText.selectors;
      }
      if (selectorCount > 4000) this.$logWarn(this.CSSTEMPLATE_MAX_SELECTORS_REACHED);
      for (const [name, lines] of texts) {
        const element = this.__getStyleElement(name);
        const text = lines.join('\n');
        if (element.textContent !== text) element.textContent = text;
      }
    },

    __getStyleElement(name: string): HTMLStyleElement {
      let element = this._elements.get(name);
      if (!element) {
        const { document } = Vanto.$window;
        element = Object.assign(document.createElement('style'), { id: `xCss${name}`, type: 'text/css', media: 'all' });
        document.head.append(element);
        this._elements.set(name, element);
      }
      return element;
    },

    /**
     * Postpones all changes to style elements until `resume` is called. One call to `resume` is enough, even after
     * several calls to `stop`.
     */
    stop(): void {
      this._stopped = true;
    },

    resume(): void {
      this._stopped = false;
      const names = this._postponedElementNames;
      if (names.size === 0) return;
      this._postponedElementNames = new Set();
      this.__writeStyleElements(names);
    },

    /** Records that a class lists these style sheets in its definition. */
    registerDependencies(classpath: string, list: readonly string[]): void {
      for (const sheet of list)
        this._classesByStyleSheet.set(sheet, [...(this._classesByStyleSheet.get(sheet) ?? []), classpath]);
    },

    unregisterDependencies(classpath: string, list: readonly string[], unload?: boolean, bypassCache?: boolean): void {
      for (const sheet of list) {
        const others = (this._classesByStyleSheet.get(sheet) ?? []).filter((other) => other !== classpath);
        this._classesByStyleSheet.set(sheet, others);
        if (!unload) continue;
        vanto.core.ClassMgr.unloadClass(sheet, bypassCache);
        this.invalidate(sheet, others.length > 0);
      }
    },

    /**
     * Discards the object that generates the text of a style sheet. With `markForReload`, the text is generated again
     * when the style sheet is next loaded, even if it is already in use.
     */
    invalidate(classpath: string, markForReload?: boolean): void {
      vanto.templates.CSSCtxtManager.disposeContext(classpath);
      if (!markForReload || this._invalidSheets.has(classpath)) return;
      this._invalidSheets.add(classpath);
      this._invalidStack.push(classpath);
    },

    getInvalidClasspaths(clear?: boolean): string[] {
      const classpaths = this._invalidStack;
      if (clear) this._invalidStack = [];
      return classpaths;
    },
  },
});
