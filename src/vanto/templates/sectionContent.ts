import { members } from '../global/members';
import type { Section } from './engineTypes';
import type { Widget, WidgetEntry } from './Widget';

export type Item = Section | WidgetEntry;

/** Tells sections from widget entries. */
export function isSection(item: Item | undefined): item is Section {
  return item?.type === 0;
}

/** The sections and widgets inside a section: how they are known in its tree, come to life and go. */
export const sectionContent = members<Section>()({
  addSubSection(section: Section): void {
    this.__addItem(section);
  },

  removeSubSection(section: Section): void {
    const index = this._content.indexOf(section);
    if (index >= 0) this._content.splice(index, 1);
  },

  addBehavior(widget: Widget): void {
    this.__addItem({ type: 1, behavior: widget, section: this, id: widget.getId?.() || null });
  },

  __addItem(item: Item): void {
    if (isSection(item)) item.parent = this;
    else item.section = this;
    this._content.push(item);
    if (this.idMap) this.__updateIdMap(item, this.idMap);
  },

  /** Makes an item, and all inside it, known in the tree; of two with one id the earlier stays. */
  __updateIdMap(item: Item, idMap: Map<string, Item>): void {
    const { id } = item;
    if (id) {
      if ((isSection(item) && item._takesDomId) || !idMap.has(id)) idMap.set(id, item);
      else if (isSection(item)) this.$logError(this.SECTION_ALREADY_EXISTS, [this.tplCtxt.tplClasspath, id]);
      else {
        this.$logError(this.WIDGET_ID_NOT_UNIQUE, [item.behavior.$class, id]);
        item.id = null;
      }
    }
    if (!isSection(item)) return;
    item.idMap = idMap;
    for (const inner of item._content) this.__updateIdMap(inner, idMap);
  },

  getSectionById(id: string): Section | null {
    const item = this.idMap?.get(id);
    return isSection(item) ? item : null;
  },

  getBehaviorById(id: string): Widget | null {
    const item = this.idMap?.get(id);
    return item && !isSection(item) ? item.behavior : null;
  },

  /** Brings the content to life once its markup is in the page; gives the widgets that are not displayed yet. */
  initWidgets(): Widget[] {
    const deferred: Widget[] = [];
    this.__initContent(deferred);
    return deferred;
  },

  __initContent(deferred: Widget[]): void {
    if (this._initWidgetsDone) return;
    this._initWidgetsDone = true;
    if (this.html) this.html = null;
    const content = this._content;
    for (const item of content) {
      if (isSection(item)) item.__initContent(deferred);
      else this.__initWidget(item.behavior, deferred);
      // A widget may have had this section redrawn
      if (this._content !== content) return;
    }
    if (this._boundAttributes) this.__onAttributesChange();
    this.refreshProcessingIndicator();
  },

  __initWidget(widget: Widget, deferred: Widget[]): void {
    try {
      widget.initWidget?.();
    } catch (error) {
      this.$logError(this.WIDGETCALL_ERROR, [widget.$classpath, 'initWidget'], error);
    }
    if (widget.isDiffered) deferred.push(widget);
  },

  removeContent(): void {
    this.$raiseEvent('beforeRemoveContent');
    const content = this._content;
    this._removingContent = true;
    for (const item of content) {
      if (isSection(item)) item.$dispose();
      else {
        if (item.id) this.idMap?.delete(item.id);
        item.behavior.$dispose();
      }
    }
    if (content.length > 0) this._content = [];
    this._removingContent = false;
    this._initWidgetsDone = false;
    this.$raiseEvent('afterRemoveContent');
  },

  /** Hands everything inside to another section; gives the deferred widgets when that one is live already. */
  moveContentTo(target: Section): Widget[] | null {
    const items = this._content;
    this._content = [];
    for (const item of items) target.__addItem(item);
    for (const id of this.delegateIds ?? []) target.addDelegate(id);
    for (const callback of this.delegateCallbacks ?? []) target.addDelegate(null, callback);
    this.delegateIds = null;
    this.delegateCallbacks = null;
    this.idMap = null;
    if (!target._initWidgetsDone) return null;
    const deferred: Widget[] = [];
    for (const item of items) {
      if (isSection(item)) item.__initContent(deferred);
      else target.__initWidget(item.behavior, deferred);
    }
    return deferred;
  },
});
