import type { CallbackRecord } from '#types/definitions';
import type { Section, TemplateContext } from './engineTypes';
import type { Macro } from './Macro';
import type { SectionConfiguration } from './SectionConfiguration';
import type { Widget } from './Widget';

type SectionClass = typeof vanto.templates.Section;
type Callbacks = Record<string, vanto.utils.Callback>;

/** Handles an event with the callback that the element has for this type of event, if any. */
function handleDelegatedEvent(event: vanto.DomEvent, callbacks: Callbacks): unknown {
  const callback = callbacks[event.type];
  if (!callback) return true;
  const wrapper = new vanto.templates.DomEventWrapper(event);
  try {
    return callback.call(wrapper);
  } finally {
    wrapper.$dispose();
  }
}

/** Collects the markup of a template or section while it is rendered, and builds the tree of its sections. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.MarkupWriter',
  $dependencies: [
    'vanto.templates.Section',
    'vanto.templates.DomEventWrapper',
    'vanto.utils.Callback',
    'vanto.utils.Delegate',
  ],
  $statics: {
    SECTION_SEARCHING: 0,
    SECTION_KEEP: 1,
    SECTION_SKIP: 2,
    SECTION_FILTER_NOT_FOUND: "Error while refreshing template '%1': filter section '%2' was not found.",
  },
  $fields: {} as {
    tplCtxt: TemplateContext;
    /**
     * One of the `SECTION_` constants, which says whether markup is currently kept or discarded. If only the section
     * `_filterSection` is refreshed, the markup outside that section is discarded.
     */
    sectionState: number;
    /** Set to true by a widget that encloses other markup if that markup should be omitted. */
    skipContent: boolean;
    _out: unknown[];
    _filterSection: string | null;
    _topSection: Section | null;
    _currentSection: Section | null;
    /**
     * The parent of each invalid section that hasn't ended yet. `endSection` uses this list to distinguish the end of
     * an invalid section from the end of its parent.
     */
    _invalidSectionParents: (Section | null)[] | null;
    _ctrlStack: Widget[] | null;
    /** Widgets that were written outside any section. The writer itself has to dispose of them. */
    _widgetsWithoutSection: Widget[] | null;
    /** The event callbacks of the element whose opening tag is being written, by event name. */
    _delegateMap: Callbacks | null;
    /**
     * The state of an unfinished tag: the opening quote inside a quoted attribute value, "=" inside an unquoted value,
     * otherwise an empty string.
     */
    _valueDelimiter: string;
  },
  $constructor: function (
    tplCtxt: TemplateContext,
    options?: { filterSection?: string | null; ownIdMap?: boolean },
  ): void {
    const { filterSection = null, ownIdMap } = options ?? {};
    this.tplCtxt = tplCtxt;
    this.sectionState = filterSection ? this.SECTION_SEARCHING : this.SECTION_KEEP;
    this.skipContent = false;
    this._out = [];
    this._filterSection = filterSection;
    this._topSection = filterSection ? null : new vanto.templates.Section(tplCtxt, null, { isRoot: true, ownIdMap });
    this._currentSection = this._topSection;
    this._invalidSectionParents = null;
    this._ctrlStack = null;
    this._widgetsWithoutSection = null;
    this._delegateMap = null;
    this._valueDelimiter = '';
  },
  $destructor: function (): void {
    this._topSection?.$dispose();
    for (const widget of this._widgetsWithoutSection ?? []) widget.$dispose();
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    write(text: unknown): void {
      if (this.sectionState !== this.SECTION_KEEP) return;
      this._out.push(this._delegateMap && text ? this.__insertDelegateAttribute(String(text)) : text);
    },

    /**
     * If the current tag ends in this text, returns the text with an additional attribute, which connects the element
     * with its event callbacks. Otherwise returns the text unchanged.
     */
    __insertDelegateAttribute(markup: string): string {
      const tagEnd = this.__findTagEnd(markup);
      if (tagEnd < 0) return markup;
      const callbacks = this._delegateMap as Callbacks;
      this._delegateMap = null;
      this._valueDelimiter = '';
      const delegateId = vanto.utils.Delegate.add({ fn: handleDelegatedEvent, args: callbacks });
      this._currentSection?.addDelegate(delegateId);
      return `${markup.slice(0, tagEnd)} ${vanto.utils.Delegate.getMarkup(delegateId)}${markup.slice(tagEnd)}`;
    },

    /**
     * Returns the position of the ">" or "/>" that ends the current tag, or -1 if the tag doesn't end in this text.
     * After an unquoted attribute value, the "/" belongs to the value.
     */
    __findTagEnd(markup: string): number {
      for (const { 0: character, index } of markup.matchAll(/[>"'=\s]/g)) {
        if (this._valueDelimiter === '"' || this._valueDelimiter === "'") {
          if (character === this._valueDelimiter) this._valueDelimiter = '';
        } else if (character === '>') {
          return !this._valueDelimiter && markup[index - 1] === '/' ? index - 1 : index;
        } else {
          this._valueDelimiter = character.trim();
        }
      }
      return -1;
    },

    /** Registers a callback for an event of the element whose tag is being written. */
    pushDelegate(event: string, record: CallbackRecord): void {
      const section = this._currentSection;
      if (!section || this.sectionState !== this.SECTION_KEEP) return;
      if (!vanto.utils.Delegate.isDelegated(event)) {
        const id = vanto.utils.Delegate.add(record);
        section.addDelegate(id);
        this._out.push(vanto.utils.Delegate.getFallbackMarkup(event, id, true));
        return;
      }
      const callback = new vanto.utils.Callback(record);
      section.addDelegate(null, callback);
      this._delegateMap ??= {};
      this._delegateMap[event] = callback;
    },

    beginSection(cfg: SectionConfiguration, sectionClass: SectionClass = vanto.templates.Section): void {
      const searching = this.sectionState === this.SECTION_SEARCHING;
      // Convert the id to a string, since a template may specify it as a number.
      if (this.sectionState === this.SECTION_SKIP || (searching && String(cfg.id) !== this._filterSection)) return;
      const section = new sectionClass(this.tplCtxt, cfg);
      if (!section.cfgOk) {
        section.$dispose();
        if (!searching) this._invalidSectionParents = [...(this._invalidSectionParents ?? []), this._currentSection];
        return;
      }
      if (searching) {
        this.sectionState = this.SECTION_KEEP;
        this._topSection = section;
      } else {
        this._currentSection?.addSubSection(section);
        section.writeBegin(this);
      }
      this._currentSection = section;
      section.writeContent(this);
    },

    endSection(): void {
      const section = this._currentSection;
      if (!section || this.sectionState !== this.SECTION_KEEP) return;
      if (this._invalidSectionParents?.at(-1) === section) {
        this._invalidSectionParents.pop();
      } else if (this._filterSection && section === this._topSection) {
        this.sectionState = this.SECTION_SKIP;
        this._currentSection = null;
      } else {
        section.writeEnd(this);
        this._currentSection = section.parent;
      }
    },

    repeater(cfg: SectionConfiguration): void {
      const repeaterClass = Vanto.getClassRef('vanto.templates.Repeater') as SectionClass | undefined;
      if (!repeaterClass) {
        this.$logError(Vanto.INSTANCE_OF_UNKNOWN_CLASS, ['vanto.templates.Repeater']);
        return;
      }
      this.beginSection(cfg, repeaterClass);
      this.endSection();
    },

    /**
     * Adds a widget to the current section, which disposes of it later. If there is no current section, this writer
     * disposes of the widget.
     */
    registerBehavior(widget: Widget): void {
      if (this._currentSection) this._currentSection.addBehavior(widget);
      else this._widgetsWithoutSection = [...(this._widgetsWithoutSection ?? []), widget];
    },

    addToCtrlStack(widget: Widget): void {
      this._ctrlStack = [...(this._ctrlStack ?? []), widget];
    },

    removeFromCtrlStack(): Widget | undefined {
      return this._ctrlStack?.pop();
    },

    callMacro(macro: Macro): void {
      this.tplCtxt._callMacro(this, macro);
    },

    /**
     * Returns the written section with its markup. The caller has to dispose of it. Returns null if only the section
     * `_filterSection` was to be written and it wasn't found.
     */
    getSection(): Section | null {
      const section = this._topSection;
      if (section) section.html = this._out.join('');
      else this.$logError(this.SECTION_FILTER_NOT_FOUND, [this.tplCtxt.tplClasspath, this._filterSection]);
      this._out = [];
      this._topSection = null;
      return section;
    },
  },
});
