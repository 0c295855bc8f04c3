import { defineMembers } from '../global/defineMembers';
import type { TemplateContext } from './engineTypes';
import type { Widget } from './Widget';

type ElementWrapper = vanto.templates.DomElementWrapper;

/** The constraints that a template declares for its width or height. */
export interface SizeConstraints {
  min?: number;
  max?: number;
  value?: number;
  scrollbar?: boolean;
}

/** The width or height of a template: its constraints, the available space and the resulting size (`value`). */
export interface SizeObject extends SizeConstraints {
  viewport?: number;
}

/** The members of a template context that deal with ids, elements, focus, scrolling and sizes. */
export const contextElements = defineMembers<TemplateContext>()({
  $getId(id: string): string {
    return `${this._id}_${id}`;
  },

  /**
   * Converts an id with a "+", such as "row+", into a numbered DOM id, such as "tpl1_row_auto_1". Only used in test
   * mode.
   */
  $getAutoId(id: string): string {
    const key = `${this._id}_${id.replaceAll('+', '')}`;
    const count = (this._prefixIds.get(key) ?? 0) + 1;
    this._prefixIds.set(key, count);
    return `${key}_auto_${count}`;
  },

  getDomId(id: string): string | null {
    this.$logWarn(this.GET_DOM_ID_DEPRECATED);
    return this.__toDomId(id);
  },

  __toDomId(id: string): string | null {
    if (!String(id).includes('+')) return this.$getId(id);
    return Vanto.testMode ? this.$getAutoId(id) : null;
  },

  $getElementById(id: string): ElementWrapper | null {
    const element = vanto.utils.Dom.getElementById(this.$getId(id));
    if (!element) return null;
    const section = this._mainSection?.getSectionById(id);
    return section ? section.getWrapper() : this.__wrapElement(element);
  },

  $getChild(id: string, index: number): ElementWrapper | null {
    const element = vanto.utils.Dom.getElementById(this.$getId(id));
    const child = vanto.utils.Dom.getDomElementChild(element, index);
    return child && this.__wrapElement(child);
  },

  __wrapElement(element: Element): ElementWrapper {
    const wrapper = new vanto.templates.DomElementWrapper(element, this);
    this.__wrappers.push(wrapper);
    return wrapper;
  },

  getBehaviorById(id: string): Widget | null {
    return this._mainSection?.getBehaviorById(id) ?? null;
  },

  $focus(target: string | string[]): void {
    const [id, ...path] = typeof target === 'string' ? [target] : (target ?? []);
    if (!id) return;
    const widget = this.getBehaviorById(id);
    const element = widget?.focus ? null : vanto.utils.Dom.getElementById(this.$getId(id));
    if (widget?.focus) widget.focus(path);
    else if (element) element.focus();
    else this.$logError(this.FOCUS_FAILURE, [id, this.tplClasspath]);
  },

  $focusFromParent(): boolean {
    const template = this._tpl as vanto.templates.Template;
    if (template.$focusFromParent) return template.$focusFromParent();
    const element = vanto.utils.Dom.getElementById(this._id);
    return vanto.templates.NavigationManager.focusFirst(element);
  },

  $setFocusedWidget(): void {
    this._focusedWidgetPath = this.__findFocusedWidgetPath();
  },

  $getFocusedWidget(): string[] {
    return this._focusedWidgetPath;
  },

  /**
   * Returns the ids of the widgets that lead from this template to the focused widget. Empty if the focus isn't on a
   * widget in this template.
   */
  __findFocusedWidgetPath(): string[] {
    const { body, activeElement } = Vanto.$window.document;
    let element = activeElement as (Element & { __widget?: Widget }) | null;
    while (element && element !== body && !element.__widget) element = element.parentElement;
    const widget = element?.__widget;
    let id = widget?.getId?.();
    let context = widget?._context;
    const path: string[] = [];
    while (id && context) {
      path.unshift(id);
      if (context === (this as unknown)) return path;
      id = context.getOriginalId();
      context = context.parent;
    }
    return [];
  },

  getContainerScroll(): { scrollLeft: number; scrollTop: number } | null {
    const element = this.getContainerDiv();
    return element && { scrollLeft: element.scrollLeft, scrollTop: element.scrollTop };
  },

  setContainerScroll(scroll: { scrollLeft?: number | null; scrollTop?: number | null } | null): void {
    const element = this.getContainerDiv();
    if (!element) return;
    element.scrollLeft = scroll?.scrollLeft ?? element.scrollLeft;
    element.scrollTop = scroll?.scrollTop ?? element.scrollTop;
  },

  /** Sets the width that is available to the template. Returns true if this changes the template's own width. */
  $setViewportWidth(width: number | null | undefined): boolean {
    vanto.templates.Layout.setSOViewport(this._width, width);
    return this.__updateTemplateSize('$width', this._width);
  },

  $setViewportHeight(height: number | null | undefined): boolean {
    vanto.templates.Layout.setSOViewport(this._height, height);
    return this.__updateTemplateSize('$height', this._height);
  },

  $setSizeCfg(width: SizeConstraints | null | undefined, height: SizeConstraints | null | undefined): void {
    if (width) vanto.templates.Layout.setSOSizeCfg(this._width, width);
    if (height) vanto.templates.Layout.setSOSizeCfg(this._height, height);
    this.__updateTemplateSize('$width', this._width);
    this.__updateTemplateSize('$height', this._height);
  },

  __updateTemplateSize(sizeProperty: '$width' | '$height', { value }: SizeObject): boolean {
    const template = this._tpl as vanto.templates.Template;
    if (template[sizeProperty] === value) return false;
    template[sizeProperty] = value;
    return true;
  },

  $hdim(min: number, incrementFactor?: number, max?: number): number {
    return vanto.templates.Layout.getSODim(this._width, min, incrementFactor, max);
  },

  $vdim(min: number, incrementFactor?: number, max?: number): number {
    return vanto.templates.Layout.getSODim(this._height, min, incrementFactor, max);
  },
});
