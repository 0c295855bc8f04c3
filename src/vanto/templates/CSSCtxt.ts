/*
 * Turns a CSS template into text by running its `main` macro once and caching the result.
 * `initTemplate` has to come first: it creates the template, connects it to this context and loads
 * its libraries. During the macro, written values collect in `_out`, which are then joined into
 * `__text`. `prefixText` derives a second, scoped copy from that text, and `getText` chooses
 * between the two.
 */
import { linkTemplateToContext, unlinkTemplateFromContext } from './contextLink';
import { scopeSelectors } from './scopeSelectors';

/**
 * Specifies whether a style sheet belongs to a template or to a widget. The style sheet of a widget applies to the
 * whole page.
 */
export interface StyleOptions {
  isTemplate?: boolean;
  isWidget?: boolean;
  widgetName?: string;
}

interface StyleConfiguration extends StyleOptions {
  classpath: string;
}

/** Generates the text of a style sheet from a CSS template, and stores it. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.CSSCtxt',
  $extends: 'vanto.templates.BaseCtxt',
  $implements: ['vanto.templates.ICSS'],
  $dependencies: ['vanto.core.JsonValidator', 'vanto.templates.CfgBeans'],
  $statics: { MEDIA_RULE: /@media\b/ },
  $fields: {} as {
    _cfg: StyleConfiguration | null;
    _out: unknown[] | null;
    tplClasspath: string;
    prefix: string | null;
    __text: string | null;
    __prefixed: { text: string; selectors: number } | null;
  },
  $constructor: function (): void {
    this.$BaseCtxt.constructor.call(this);
    this._out = null;
    this.prefix = null;
    this.__text = null;
    this.__prefixed = null;
  },
  $destructor: function (): void {
    const template = this._tpl;
    // Cleared before the template is disposed of, so this context no longer refers to it during
    // that step. An error in the template's destructor is logged, and the libraries are still
    // released afterwards.
    this._tpl = null;
    if (template) {
      unlinkTemplateFromContext(template, vanto.templates.ICSS);
      try {
        template.$dispose();
      } catch (error) {
        this.$logError(this.TEMPLATE_DESTR_ERROR, [this.tplClasspath], error);
      }
    }
    this.$BaseCtxt.$destructor.call(this);
  },
  $prototype: {
    initTemplate(configuration: StyleConfiguration): boolean {
      const beanName = 'vanto.templates.CfgBeans.InitCSSTemplateCfg';
      if (!vanto.core.JsonValidator.normalize({ json: configuration, beanName })) return false;
      const { classpath } = configuration;
      this._cfg = configuration;
      this.tplClasspath = classpath;
      const template = this.__createTemplate(classpath);
      if (!template) return false;
      linkTemplateToContext(template, this, vanto.templates.ICSS);
      // Must be set before `__loadLibs`, which copies this function to the libraries. What they
      // write is then collected in this context's `_out`, not in that of their own context.
      template.__$write = (value: unknown): void => this.__$write(value);
      if (!template.__$initTemplate()) return false;
      this.__loadLibs(template.__$csslibs, 'csslibs');
      return true;
    },

    __$write(value: unknown): void {
      // Outside of `__getCssText` there is no buffer, and written values are dropped.
      this._out?.push(value);
    },

    isWidget(): boolean {
      // The configuration is null in the context of a library, because `__loadLibs` sets up that
      // context without calling `initTemplate`.
      return !!this._cfg?.isWidget;
    },

    isTemplate(): boolean {
      return !!this._cfg?.isTemplate;
    },

    /** Whether the selectors apply only inside the templates that use the style sheet. */
    doPrefixing(): boolean {
      return !!this._tpl?.__$prefix && !this.isWidget();
    },

    prefixText(prefix: string): void {
      if (prefix === this.prefix) return;
      this.prefix = prefix;
      // The prefix is a class name without the dot: "CSS3" gives the selector ".CSS3". The scoped
      // copy is made from the plain text, so a new prefix replaces the old one instead of being
      // added to it.
      this.__prefixed = scopeSelectors(this.__getCssText(), `.${prefix}`);
    },

    getText(): string {
      // Falls back to the plain text as long as `prefixText` has not been called.
      return (this.doPrefixing() && this.__prefixed?.text) || this.__getCssText();
    },

    /** Returns the number of selectors to which the prefix was added. */
    getNumLines(): number | undefined {
      return this.__prefixed?.selectors;
    },

    __getCssText(): string {
      // Compares with null so that an empty style sheet counts as generated, too.
      if (this.__text === null) {
        this._out = [];
        // `_callMacro` logs errors instead of throwing them. If the macro fails halfway, the text
        // written up to then is kept and cached.
        if (this._tpl) this._callMacro(null, 'main');
        // Values of other types become text here: "a{width:", 5 and "px}" give "a{width:5px}",
        // while null and undefined add nothing.
        this.__text = this._out.join('');
        this._out = null;
      }
      return this.__text;
    },
  },
});
