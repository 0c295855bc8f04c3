import { defineMembers } from '../global/defineMembers';
import type { Section } from './engineTypes';
import type { Widget, WidgetEntry } from './Widget';

export type Item = Section | WidgetEntry;

export function isSection(item: Item | undefined): item is Section {
  return item?.type === 0;
}

/** The methods that register, initialise and dispose of the sections and widgets inside a section. */
export const sectionContent = defineMembers<Section>()({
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

  /**
   * Adds an item and all items inside it to the id map, which the whole section tree shares. If an id is already in
   * use, the map keeps the earlier item, unless the new item is a section with a generated id.
   */
  __updateIdMap(item: Item, idMap: Map<string, Item>): void {
    const { id } = item;
    if (id) {
      if ((isSection(item) && item._hasGeneratedDomId) || !idMap.has(id)) idMap.set(id, item);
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

  /**
   * Initialises the content after its markup has been inserted into the page. Returns the widgets that are still
   * loading.
   */
  initWidgets(): Widget[] {
    const deferredWidgets: Widget[] = [];
    this.__initContent(deferredWidgets);
    return deferredWidgets;
  },

  __initContent(deferredWidgets: Widget[]): void {
    if (this._initWidgetsDone) return;
    this._initWidgetsDone = true;
    if (this.html) this.html = null;
    const content = this._content;
    for (const item of content) {
      if (isSection(item)) item.__initContent(deferredWidgets);
      else this.__initWidget(item.behavior, deferredWidgets);
      // Stop if initialising the item has refreshed this section, and so replaced its content.
      if (this._content !== content) return;
    }
    if (this._boundAttributes) this.__onAttributesChange();
    this.refreshProcessingIndicator();
  },

  __initWidget(widget: Widget, deferredWidgets: Widget[]): void {
    try {
      widget.initWidget?.();
    } catch (error) {
      this.$logError(this.WIDGETCALL_ERROR, [widget.$classpath, 'initWidget'], error);
    }
    if (widget.isDiffered) deferredWidgets.push(widget);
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

  /**
   * Moves the content to another section. If that section has already initialised its own widgets, initialises the
   * moved ones, too, and returns those that are still loading.
   */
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
    const deferredWidgets: Widget[] = [];
    for (const item of items) {
      if (isSection(item)) item.__initContent(deferredWidgets);
      else target.__initWidget(item.behavior, deferredWidgets);
    }
    return deferredWidgets;
  },
});
