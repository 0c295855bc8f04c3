import type { Callback } from '#types/definitions';
import { defineMembers } from '../global/defineMembers';
import type { MarkupWriter, Section, TemplateContext } from './engineTypes';
import type { RefreshConfiguration } from './RefreshConfiguration';
import type { SectionConfiguration } from './SectionConfiguration';
import type { Widget } from './Widget';

/** New sections, and where to insert them relative to a section that is already in the page. */
export interface AdjacentSections {
  position: 'beforeBegin' | 'afterBegin' | 'beforeEnd' | 'afterEnd';
  refSection: { domElt: HTMLElement; object: Section };
  sections: (SectionConfiguration | string)[];
}

/** The methods that write the markup of a template and its sections, and insert it into the page. */
export const contextSections = defineMembers<TemplateContext>()({
  /**
   * Returns a new section with the markup that the callback writes. Returns null if the template is already writing
   * other markup, or if the callback doesn't write the section named by `filterSection`.
   */
  createSection(
    writerCallback: Callback,
    options?: { filterSection?: string | null; ownIdMap?: boolean },
  ): Section | null {
    if (this._out) {
      this.$logError(this.INVALID_STATE_FOR_REFRESH, [this.tplClasspath]);
      return null;
    }
    const writer = new vanto.templates.MarkupWriter(this, options);
    this.__setMarkupWriter(writer);
    try {
      this.$callback(writerCallback, writer);
      const section = writer.getSection();
      if (section) section.contentWriter = writerCallback;
      return section;
    } finally {
      this.__setMarkupWriter(null);
      writer.$dispose();
    }
  },

  /** Sets the markup writer that the template and its macro libraries write to. */
  __setMarkupWriter(writer: MarkupWriter | null): void {
    this._out = writer;
    for (const library of this._macrolibs) (library as unknown as TemplateContext).__setMarkupWriter(writer);
  },

  /**
   * Writes new markup for the given section, or for the whole template if no section is given. The caller has to insert
   * the returned section into the page.
   */
  getRefreshedSection(cfg: RefreshConfiguration): Section | null {
    vanto.core.JsonValidator.normalize({ json: cfg, beanName: 'vanto.templates.CfgBeans.GetRefreshedSectionCfg' });
    for (const deprecatedOption of ['filterSection', 'outputSection'] as const) {
      if (cfg[deprecatedOption]) this.$logWarn(this.DEPRECATED_FILTER_SECTION, [this.tplClasspath, deprecatedOption]);
    }
    const id = cfg.section || cfg.outputSection || cfg.filterSection;
    if (!id) return this.__renderMainSection(cfg);
    const target = this._mainSection?.getSectionById(id);
    if (!target) {
      this.$logError(this.SECTION_OUTPUT_NOT_FOUND, [this.tplClasspath, id]);
      return null;
    }
    // The deprecated option `filterSection` replaces the section object. Otherwise the object stays and only its
    // content is replaced.
    const shouldReplaceSection = !!cfg.filterSection;
    target.beforeRefresh(cfg);
    target.stopListeners();
    try {
      const renderedSection = this.createSection(this.__getWriterCallback(cfg), { filterSection: cfg.filterSection });
      if (!renderedSection) return null;
      if (shouldReplaceSection) return replaceSection(target, renderedSection);
      target.removeContent();
      target.removeDelegateIdsAndCallbacks();
      renderedSection.moveContentTo(target);
      target.html = renderedSection.html;
      target.contentWriter = renderedSection.contentWriter;
      renderedSection.$dispose();
      return target;
    } finally {
      target.resumeListeners();
    }
  },

  __renderMainSection(cfg: RefreshConfiguration): Section | null {
    const renderedSection = this.createSection(this.__getWriterCallback(cfg), { ownIdMap: true });
    if (!renderedSection) return null;
    this._mainSection?.$dispose();
    this._mainSection = renderedSection;
    return renderedSection;
  },

  __getWriterCallback({ writerCallback, macro }: RefreshConfiguration): Callback {
    return writerCallback ?? { fn: this._callMacro, args: macro, scope: this };
  },

  /**
   * Inserts the markup of a section into the page, unless it is already there, and initialises the section's widgets.
   */
  insertSection(section: Section, alreadyInPage?: boolean): void {
    const cfg = this._cfg;
    if (!cfg) return;
    let target = section.id ? section.getDom() : (cfg.tplDiv as HTMLElement | null);
    if (target) {
      if (!alreadyInPage) target = vanto.utils.Dom.replaceHTML(target, section.html ?? '') as HTMLElement;
      if (!section.id) {
        cfg.tplDiv = target;
        vanto.templates.Layout.setDivSize(target, this._width.value, this._height.value, 'hidden');
        vanto.utils.Delegate.addExpando(target, section.delegateId);
      }
      section.setDom(target);
      this.__waitForDeferredWidgets(section.initWidgets());
    }
    if (!alreadyInPage && this._cfg?.tplDiv) vanto.utils.Dom.refreshDomElt(this._cfg.tplDiv);
  },

  /** Inserts new sections before, after or inside a section that is already in the page. */
  insertAdjacentSections(cfg: AdjacentSections): void {
    const beanName = 'vanto.templates.CfgBeans.InsertAdjacentSectionsCfg';
    if (!vanto.core.JsonValidator.normalize({ json: cfg, beanName })) return;
    const { position, refSection, sections } = cfg;
    const inside = position === 'afterBegin' || position === 'beforeEnd';
    const owner = inside ? refSection.object : (refSection.object.parent as Section);
    const write = (): void => {
      for (const section of sections) {
        this.__$beginSection(null, false, section);
        this.__$endSection();
      }
    };
    let added: Section[];
    vanto.templates.RefreshManager.stop();
    try {
      const renderedSection = this.createSection(write);
      if (!renderedSection) return;
      added = [...renderedSection._content] as Section[];
      vanto.utils.Dom.insertAdjacentHTML(refSection.domElt, position, renderedSection.html ?? '');
      vanto.utils.Dom.refreshDomElt(this._cfg?.tplDiv as HTMLElement);
      const deferredWidgets = renderedSection.moveContentTo(owner);
      renderedSection.$dispose();
      this.__waitForDeferredWidgets(deferredWidgets ?? []);
    } finally {
      vanto.templates.RefreshManager.resume();
    }
    for (const { id } of added) this.afterRefresh({ outputSection: id as string });
  },

  /** Marks the template as ready. If some of its widgets are still loading, waits for them first. */
  __waitForDeferredWidgets(deferredWidgets: Widget[]): void {
    if (deferredWidgets.length === 0) {
      this.__notifyReady();
      return;
    }
    this._differed = deferredWidgets;
    for (const widget of deferredWidgets) {
      widget.$onOnce({ ElementReady: { fn: this.__onElementReady, scope: this, args: widget } });
    }
  },

  __onElementReady(_event: unknown, widget: Widget): void {
    this._differed = this._differed?.filter((other) => other !== widget) ?? null;
    if (!this._differed?.length) this.__notifyReady();
  },

  __notifyReady(): void {
    this._differed = null;
    this._ready = true;
    this.displayReady();
    this.$raiseEvent('Ready');
  },
});

/** Replaces a section in the section tree by a newly written one with the same id. */
function replaceSection(oldSection: Section, renderedSection: Section): Section {
  const parent = oldSection.parent as Section;
  const element = oldSection.getDom();
  if (element) vanto.utils.Delegate.addExpando(element, renderedSection.delegateId);
  oldSection.copyConfigurationTo(renderedSection);
  oldSection.$dispose();
  parent.addSubSection(renderedSection);
  return renderedSection;
}
