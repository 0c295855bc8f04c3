import type { Geometry } from './Geometry';
import { domMembers } from './members';
import type { Placement } from './Placement';
import type { Scroll } from './Scroll';
import type { Size } from './Size';

/** Cuts one axis of a box at the edges of another; a negative length when nothing is left. */
function clip(start: number, length: number, edge: number, room: number): [start: number, length: number] {
  const visibleStart = Math.max(start, edge);
  return [visibleStart, Math.min(start + length, edge + room) - visibleStart];
}

/** The box of an element in the viewport, in whole pixels. */
function measure(element: Element): Geometry {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { x: Math.round(left), y: Math.round(top), width: Math.round(width), height: Math.round(height) };
}

/** Sizes and places of the viewport and of elements. */
export const measuring = domMembers({
  getViewportSize(): Size {
    return this._getViewportSize();
  },

  _getViewportSize(): Size {
    const { clientWidth: width, clientHeight: height } = Vanto.$window.document.documentElement;
    return { width, height };
  },

  /** The element whose scroll position is that of the page. */
  getDocumentScrollElement(document?: Document): Element {
    const { scrollingElement, body } = document ?? Vanto.$window.document;
    return scrollingElement ?? body;
  },

  /** How far the page is scrolled; with an element, how far everything between it and the page is. */
  _getDocumentScroll(element?: Element | null): Scroll {
    const document = element?.ownerDocument ?? Vanto.$window.document;
    const page = this.getDocumentScrollElement(document);
    const scrolled: Element[] = element ? [] : [page];
    for (let node: Element | null = element ?? null; node; node = node.parentElement) {
      if (node !== page) scrolled.push(node);
    }
    if (page !== document.body) scrolled.push(document.body);
    return {
      scrollLeft: scrolled.reduce((sum, { scrollLeft }) => sum + scrollLeft, 0),
      scrollTop: scrolled.reduce((sum, { scrollTop }) => sum + scrollTop, 0),
    };
  },

  getFullPageSize(): Size {
    const { scrollWidth, scrollHeight } = this.getDocumentScrollElement();
    const { width, height } = this._getViewportSize();
    return { width: Math.max(scrollWidth, width), height: Math.max(scrollHeight, height) };
  },

  /**
   * Where an element stands in the viewport, or with offsets in what it is positioned by; and how far the outermost
   * scrolling element around it is scrolled.
   */
  calculatePosition(element: HTMLElement | null | undefined, useOffsets = false): (Placement & Scroll) | undefined {
    if (!element) return;
    const { body } = element.ownerDocument;
    const isAbsolute = (node: Element): boolean => node !== element && this.getStyle(node, 'position') === 'absolute';
    let { left, top } = useOffsets ? { left: 0, top: 0 } : element.getBoundingClientRect();
    if (useOffsets) {
      let node: HTMLElement | null = element;
      while (node?.parentNode && !isAbsolute(node)) {
        left += node.offsetLeft;
        top += node.offsetTop;
        node = node.offsetParent as HTMLElement | null;
      }
    }
    const scroll = { scrollTop: 0, scrollLeft: 0 };
    let node: Element = element;
    while (node.parentElement && node.parentElement !== body) {
      if (node.scrollTop !== 0) {
        scroll.scrollTop = node.scrollTop;
        if (useOffsets) top -= node.scrollTop;
      } else if (node.scrollLeft !== 0) {
        scroll.scrollLeft = node.scrollLeft;
        if (useOffsets) left -= node.scrollLeft;
      }
      if (isAbsolute(node)) break;
      node = node.parentElement;
    }
    return { top: Math.round(top), left: Math.round(left), ...scroll };
  },

  /** The area inside the borders of an element, in the viewport. */
  getClientGeometry(element: HTMLElement): Geometry {
    const { x, y } = measure(element);
    const { clientLeft, clientTop, clientWidth: width, clientHeight: height } = element;
    return { x: x + clientLeft, y: y + clientTop, width, height };
  },

  /** What the scrolling elements around it leave visible of an element, in the viewport; null when they hide it. */
  getGeometry(element: HTMLElement | null | undefined): Geometry | null {
    if (!element) return null;
    const { body, documentElement } = element.ownerDocument;
    if (element === body) return { x: 0, y: 0, ...this.getFullPageSize() };
    let { x, y, width, height } = measure(element);
    const scrolls = (overflow: string): boolean => overflow === 'auto' || overflow === 'scroll';
    for (let node = element.parentElement; node && node !== body && node !== documentElement; ) {
      const { overflowX, overflowY } = Vanto.$window.getComputedStyle(node);
      if (scrolls(overflowX) || scrolls(overflowY)) {
        const client = this.getClientGeometry(node);
        if (scrolls(overflowX)) [x, width] = clip(x, width, client.x, client.width);
        if (scrolls(overflowY)) [y, height] = clip(y, height, client.y, client.height);
        if (width < 0 || height < 0) return null;
      }
      node = node.parentElement;
    }
    return { x, y, width, height };
  },

  /** The inline place of an absolutely positioned element where it is stated in pixels, else its offset. */
  getOffset(element: HTMLElement): Placement {
    const { style, offsetTop, offsetLeft } = element;
    const read = (value: string, offset: number): number =>
      style.position === 'absolute' && this.pxRegExp.test(value) ? Number.parseInt(value, 10) : offset;
    return { top: read(style.top, offsetTop), left: read(style.left, offsetLeft) };
  },

  /** The computed style value for a property in camel case, else the inline one. */
  getStyle(element: Element, property: string): string | null {
    if (property === 'backgroundPositionX' || property === 'backgroundPositionY') {
      const position = this.getStyle(element, 'backgroundPosition') ?? '';
      const match = /^([\da-z.%-]+)\s([\da-z.%-]+)(?:,|$)/.exec(position);
      return match?.[property.endsWith('X') ? 1 : 2] ?? null;
    }
    const name = (property === 'float' ? 'cssFloat' : property) as 'cssFloat';
    const computed = Vanto.$window.getComputedStyle(element)[name];
    return computed || ((element as HTMLElement).style?.[name] ?? null);
  },

  setOpacity(element: HTMLElement, value: number): void {
    element.style.opacity = String(value);
  },
});
