import type { Geometry } from './Geometry';
import { defineDomMembers } from './members';
import type { Placement } from './Placement';
import type { Scroll } from './Scroll';
import type { Size } from './Size';

/**
 * Clips a box to another one along one axis. `start` and `length` describe the first box, `edge` and `room` the other
 * one. The returned length is negative if the first box is completely outside.
 */
function clip(start: number, length: number, edge: number, room: number): [start: number, length: number] {
  const visibleStart = Math.max(start, edge);
  return [visibleStart, Math.min(start + length, edge + room) - visibleStart];
}

/** Returns the position and size of an element in the viewport, in whole pixels. */
function getRoundedGeometry(element: Element): Geometry {
  const { left, top, width, height } = element.getBoundingClientRect();
  return { x: Math.round(left), y: Math.round(top), width: Math.round(width), height: Math.round(height) };
}

export const measuring = defineDomMembers({
  getViewportSize(): Size {
    return this._getViewportSize();
  },

  _getViewportSize(): Size {
    const { clientWidth: width, clientHeight: height } = Vanto.$window.document.documentElement;
    return { width, height };
  },

  /** Returns the element whose scroll position is that of the page. */
  getDocumentScrollElement(document?: Document): Element {
    const { scrollingElement, body } = document ?? Vanto.$window.document;
    return scrollingElement ?? body;
  },

  /**
   * Returns how far the page is scrolled. If an element is given, returns the sum of the scroll positions of the
   * element and its ancestors instead, without the page itself.
   */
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
   * Returns the position of an element relative to the viewport or, if `useOffsets` is true, relative to the closest
   * absolutely positioned ancestor or else the page. In the result, `scrollTop` and `scrollLeft` show how far the
   * element or one of its ancestors is scrolled.
   */
  calculatePosition(element: HTMLElement | null | undefined, useOffsets = false): (Placement & Scroll) | undefined {
    if (!element) return;
    const { body } = element.ownerDocument;
    const isAbsoluteAncestor = (node: Element): boolean =>
      node !== element && this.getStyle(node, 'position') === 'absolute';
    let { left, top } = useOffsets ? { left: 0, top: 0 } : element.getBoundingClientRect();
    if (useOffsets) {
      let node: HTMLElement | null = element;
      while (node?.parentNode && !isAbsoluteAncestor(node)) {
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
      if (isAbsoluteAncestor(node)) break;
      node = node.parentElement;
    }
    return { top: Math.round(top), left: Math.round(left), ...scroll };
  },

  /** Returns the area inside the borders of an element, relative to the viewport. */
  getClientGeometry(element: HTMLElement): Geometry {
    const { x, y } = getRoundedGeometry(element);
    const { clientLeft, clientTop, clientWidth: width, clientHeight: height } = element;
    return { x: x + clientLeft, y: y + clientTop, width, height };
  },

  /**
   * Returns the position and size of the part of an element that the scrolling containers around it don't hide,
   * relative to the viewport. Returns null if they hide the whole element. For the body, returns the size of the whole
   * page.
   */
  getGeometry(element: HTMLElement | null | undefined): Geometry | null {
    if (!element) return null;
    const { body, documentElement } = element.ownerDocument;
    if (element === body) return { x: 0, y: 0, ...this.getFullPageSize() };
    let { x, y, width, height } = getRoundedGeometry(element);
    const isScrollable = (overflow: string): boolean => overflow === 'auto' || overflow === 'scroll';
    for (let node = element.parentElement; node && node !== body && node !== documentElement; ) {
      const { overflowX, overflowY } = Vanto.$window.getComputedStyle(node);
      if (isScrollable(overflowX) || isScrollable(overflowY)) {
        const client = this.getClientGeometry(node);
        if (isScrollable(overflowX)) [x, width] = clip(x, width, client.x, client.width);
        if (isScrollable(overflowY)) [y, height] = clip(y, height, client.y, client.height);
        if (width < 0 || height < 0) return null;
      }
      node = node.parentElement;
    }
    return { x, y, width, height };
  },

  /**
   * Returns the position of an element relative to its offset parent. For an element with the inline style `position:
   * absolute`, uses the inline `top` and `left` if they are in pixels.
   */
  getOffset(element: HTMLElement): Placement {
    const { style, offsetTop, offsetLeft } = element;
    const getCoordinate = (value: string, offset: number): number =>
      style.position === 'absolute' && this.pxRegExp.test(value) ? Number.parseInt(value, 10) : offset;
    return { top: getCoordinate(style.top, offsetTop), left: getCoordinate(style.left, offsetLeft) };
  },

  /**
   * Returns the computed value of a style property, whose name is in camel case. If there is none, returns the inline
   * value.
   */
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
