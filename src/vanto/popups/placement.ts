import type { InstanceOf } from '#types/definitions';
import { defineMembers } from '../global/defineMembers';
import type { Geometry } from '../utils/dom/Geometry';
import type { Placement } from '../utils/dom/Placement';
import type { Size } from '../utils/dom/Size';
import type { PreferredPosition, Sides } from './PopupConfiguration';

interface Popup extends InstanceOf<'vanto.popups.Popup'> {}

const sides = ['top', 'bottom', 'left', 'right'] as const;

/** The styles that hide an element while it is measured. */
export const hiddenStyle = 'position:absolute;top:-15000px;left:-15000px;visibility:hidden;display:block;';

/**
 * The styles that let a modal popup scroll if it is taller than the screen. The page can't be scrolled while the popup
 * is open.
 */
export const scrollableStyle = 'max-height:100vh;overflow:auto;';

/** Whether a string consists of one or two sides, such as "bottom left". */
function isCorner(text = ''): boolean {
  const words = text.split(' ');
  return words.length <= 2 && words.every((word) => sides.includes(word as 'top'));
}

/** The methods that determine the position of a popup. */
export const placement = defineMembers<Popup>()({
  /** Sets the preferred positions. Ignores positions with an invalid corner. */
  setPreferredPositions(positions: PreferredPosition[]): void {
    this.preferredPositions = positions.filter(({ reference, popup }) => isCorner(reference) && isCorner(popup));
  },

  /** Sets the point in the viewport at which the popup will be placed. */
  setPositionAsReference(position: Sides): void {
    this.reference = null;
    this.referencePosition = { ...position };
    this.referenceSize = { width: 0, height: 0 };
  },

  /** Sets the element next to which the popup will be placed, and scrolls the element into view. */
  setReference(element: HTMLElement): void {
    this.reference = element;
    this.referenceSize = vanto.utils.Size.getSize(element);
    vanto.utils.Dom.scrollIntoView(element);
    const { top, left } = vanto.utils.Dom.calculatePosition(element) as Placement;
    this.referencePosition = { top, left };
  },

  /**
   * Called when the page is scrolled. Moves the popup along with its reference element, or hides the popup if that
   * element isn't completely visible.
   */
  followReferenceElement(): void {
    if (!this.reference || !this.domElement) return;
    const { Dom } = vanto.utils;
    const geometry = Dom.getGeometry(this.reference);
    if (geometry && this._isFullyVisible(geometry)) {
      const { x: left, y: top, width, height } = geometry;
      this.referencePosition = { top, left };
      this.referenceSize = { width, height };
      this.refresh();
    } else {
      this.domElement.style.visibility = 'hidden';
    }
  },

  /** Whether a box is completely visible in the viewport. Its coordinates are relative to the viewport. */
  _isFullyVisible({ x, y, width, height }: Geometry): boolean {
    const { scrollLeft, scrollTop } = vanto.utils.Dom._getDocumentScroll();
    return vanto.utils.Dom.isInViewport({ left: x + scrollLeft, top: y + scrollTop }, { width, height });
  },

  _measureSize(): Size {
    const element = this.domElement as HTMLElement;
    const { preferredWidth, modal } = this.conf;
    // Measure the height of a modal popup even if its width is given. The popup has to fit on the screen, because the
    // page can't be scrolled while it is open.
    if (preferredWidth > 0 && !modal) return { width: preferredWidth, height: 0 };
    element.style.cssText = hiddenStyle + (modal ? scrollableStyle : '');
    const { width, height } = vanto.utils.Size.getSize(element);
    return { width: preferredWidth > 0 ? preferredWidth : width, height };
  },

  /** Returns the position on the page for a popup of the given size. */
  _computePosition(size: Size): Sides {
    const { maximized, center, offset } = this.conf;
    const { Dom } = vanto.utils;
    if (maximized) {
      const { scrollTop, scrollLeft } = Dom._getDocumentScroll();
      return { top: scrollTop - offset.top, left: scrollLeft - offset.left };
    }
    if (center) return this._computeCenteredPosition(size);
    for (const preferredPosition of this.preferredPositions) {
      const position = this._computePreferredPosition(preferredPosition, size);
      // `isInViewport` needs the top and left coordinates. A popup that is positioned by its bottom or right side is
      // assumed to fit.
      const isBottomOrRightAligned = typeof position.top !== 'number' || typeof position.left !== 'number';
      if (isBottomOrRightAligned || Dom.isInViewport(position as Placement, size)) {
        this.$raiseEvent({ name: 'onPositioned', position: preferredPosition });
        return position;
      }
    }
    const position = this._computePreferredPosition(this.preferredPositions[0] ?? {}, size) as Placement;
    this.$raiseEvent('onPositioned');
    return Dom.fitInViewport(position, size);
  },

  _computeCenteredPosition({ width, height }: Size): Placement {
    const { top, bottom, left, right } = this.conf.offset;
    const box = { width: width + left + right, height: height + top + bottom };
    return vanto.utils.Dom.fitInViewport(vanto.utils.Dom.centerInViewport(box), box);
  },

  _computePreferredPosition(preferredPosition: PreferredPosition, { width, height }: Size): Sides {
    const { reference = '', popup = '' } = preferredPosition;
    const { domReference, absolutePosition } = this.conf;
    const offset = preferredPosition.offset ?? this.conf.offset;
    const scroll = vanto.utils.Dom._getDocumentScroll();
    const position = { ...this.referencePosition };
    if (typeof position.top === 'number') {
      if (reference.includes('bottom')) position.top += this.referenceSize.height;
      if (popup.includes('bottom')) position.top -= height + offset.bottom;
      else if (popup.includes('top')) position.top += offset.top;
      position.top += scroll.scrollTop;
    }
    if (typeof position.left === 'number') {
      if (reference.includes('right')) position.left += this.referenceSize.width;
      if (popup.includes('right')) position.left -= width + offset.right;
      else if (popup.includes('left')) position.left += offset.left;
      position.left += scroll.scrollLeft;
    }
    if (!domReference || !absolutePosition) return position;
    for (const side of sides) {
      const value = absolutePosition[side];
      if (typeof value !== 'number') continue;
      this.$logDebug(this.DEBUG_OVERWRITE_POSITION, [side, value, position[side]]);
      position[side] = value;
    }
    return position;
  },
});
