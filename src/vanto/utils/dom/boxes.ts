import type { Geometry } from './Geometry';
import { defineDomMembers } from './members';
import type { Placement } from './Placement';
import type { Size } from './Size';

/** The position and size of a rectangle. A missing width or height counts as 0. */
export type Box = { x: number; y: number } & Partial<Size>;

function fillInMissingSize(box: Box): Geometry {
  box.width ??= 0;
  box.height ??= 0;
  return box as Geometry;
}

/**
 * Methods that check and correct the position of boxes. The methods for the viewport use page coordinates, which don't
 * change when the page is scrolled.
 */
export const boxes = defineDomMembers({
  centerInViewport(size: Size, element?: Element | null): Placement {
    const { scrollLeft, scrollTop } = this._getDocumentScroll(element);
    const { width, height } = this._getViewportSize();
    return {
      left: Math.trunc(scrollLeft + (width - size.width) / 2),
      top: Math.trunc(scrollTop + (height - size.height) / 2),
    };
  },

  isInViewport({ left, top }: Placement, size: Size, element?: Element | null): boolean {
    const { scrollLeft, scrollTop } = this._getDocumentScroll(element);
    return this.isInside({ x: left, y: top, ...size }, { x: scrollLeft, y: scrollTop, ...this._getViewportSize() });
  },

  isInside(geometry: Box, container: Box | string): boolean {
    const { x, y, width, height } = fillInMissingSize(geometry);
    if (typeof container === 'string') return this.isInViewport({ left: x, top: y }, { width, height });
    const outer = fillInMissingSize(container);
    const isTopLeftInside = x >= outer.x && y >= outer.y;
    return isTopLeftInside && x + width <= outer.x + outer.width && y + height <= outer.y + outer.height;
  },

  /**
   * Returns the nearest position at which a box of the given size is completely inside the viewport. A box that is too
   * large is aligned with the right and bottom edges of the viewport, but never begins outside the page.
   */
  fitInViewport({ left, top }: Placement, size: Size, element?: Element | null): Placement {
    const { scrollLeft, scrollTop } = this._getDocumentScroll(element);
    const { width, height } = this._getViewportSize();
    return {
      top: vanto.utils.Math.normalize(top, scrollTop, Math.max(0, scrollTop + height - size.height)),
      left: vanto.utils.Math.normalize(left, scrollLeft, Math.max(0, scrollLeft + width - size.width)),
    };
  },

  /**
   * Returns the nearest position at which the box is inside `container`. A box that is too large is aligned with the
   * right and bottom edges of the container. If `container` is a string, it stands for the viewport, and the rules of
   * `fitInViewport` apply.
   */
  fitInside(geometry: Box, container: Box | string): Placement {
    const { x, y, width, height } = fillInMissingSize(geometry);
    if (typeof container === 'string') return this.fitInViewport({ left: x, top: y }, { width, height });
    const outer = fillInMissingSize(container);
    return {
      left: Math.min(Math.max(x, outer.x), outer.x + outer.width - width),
      top: Math.min(Math.max(y, outer.y), outer.y + outer.height - height),
    };
  },

  /**
   * Scrolls the containers around an element until it is visible. `alignTop` aligns the element with the top (true) or
   * the bottom (false) of its container. By default, scrolls as little as possible.
   */
  scrollIntoView(element: Element, alignTop?: boolean | null): void {
    const { body } = element.ownerDocument;
    const page = this.getDocumentScrollElement(element.ownerDocument);
    let rectangle = element.getBoundingClientRect();
    let hasMoved = false;
    let container = element.parentElement as Element | null;
    while (container) {
      if (container.clientHeight !== 0 && container.scrollHeight > container.clientHeight) {
        const origin = container === page ? { left: 0, top: 0 } : container.getBoundingClientRect();
        const left = rectangle.left - origin.left - container.clientLeft;
        const top = rectangle.top - origin.top - container.clientTop;
        const right = left + rectangle.width - container.clientWidth;
        const bottom = top + rectangle.height - container.clientHeight;
        container.scrollLeft += left < 0 ? left : Math.max(right, 0);
        if (alignTop != null && !hasMoved) container.scrollTop += alignTop ? top : bottom;
        else container.scrollTop += top < 0 ? top : Math.max(bottom, 0);
      }
      if (container === page) break;
      const { top } = rectangle;
      rectangle = element.getBoundingClientRect();
      hasMoved ||= rectangle.top !== top;
      container = container === body ? page : container.parentElement;
    }
  },
});
