import type { InstanceOf } from '#types/definitions';
import { members } from '../global/members';
import type { Geometry } from '../utils/dom/Geometry';
import type { Placement } from '../utils/dom/Placement';
import type { Size } from '../utils/dom/Size';
import type { PreferredPosition, Sides } from './PopupConfiguration';

interface Popup extends InstanceOf<'vanto.popups.Popup'> {}

const sides = ['top', 'bottom', 'left', 'right'] as const;

/** Styles of an element while it is measured. */
export const hiddenStyle = 'position:absolute;top:-15000px;left:-15000px;visibility:hidden;display:block;';

/** Styles of a popup that is longer than the screen while the page cannot scroll. */
export const longStyle = 'max-height:100vh;overflow:auto;';

/** Whether a text is made of one or two sides, as "bottom left". */
function isCorner(text = ''): boolean {
  const words = text.split(' ');
  return words.length <= 2 && words.every((word) => sides.includes(word as 'top'));
}

/** Where popups stand. */
export const placement = members<Popup>()({
  /** Keeps the placements that name their corners rightly. */
  setPreferredPositions(positions: PreferredPosition[]): void {
    this.preferredPositions = positions.filter(({ reference, popup }) => isCorner(reference) && isCorner(popup));
  },

  /** Places the popup by a point of the viewport. */
  setPositionAsReference(position: Sides): void {
    this.reference = null;
    this.referencePosition = { ...position };
    this.referenceSize = { width: 0, height: 0 };
  },

  /** Places the popup beside an element, which is scrolled into view. */
  setReference(element: HTMLElement): void {
    this.reference = element;
    this.referenceSize = vanto.utils.Size.getSize(element);
    vanto.utils.Dom.scrollIntoView(element);
    const { top, left } = vanto.utils.Dom.calculatePosition(element) as Placement;
    this.referencePosition = { top, left };
  },

  /** Stays beside its element after something was scrolled; without a place to stand it cannot be seen. */
  followReference(): void {
    if (!this.reference || !this.domElement) return;
    const { Dom } = vanto.utils;
    const geometry = Dom.getGeometry(this.reference);
    if (geometry && this._isVisible(geometry)) {
      const { x: left, y: top, width, height } = geometry;
      this.referencePosition = { top, left };
      this.referenceSize = { width, height };
      this.refresh();
    } else {
      this.domElement.style.visibility = 'hidden';
    }
  },

  /** Whether a box of the viewport lies wholly in it. */
  _isVisible({ x, y, width, height }: Geometry): boolean {
    const { scrollLeft, scrollTop } = vanto.utils.Dom._getDocumentScroll();
    return vanto.utils.Dom.isInViewport({ left: x + scrollLeft, top: y + scrollTop }, { width, height });
  },

  _measure(): Size {
    const element = this.domElement as HTMLElement;
    const { preferredWidth, modal } = this.conf;
    // The page under a modal popup does not scroll to what lies below the screen
    if (preferredWidth > 0 && !modal) return { width: preferredWidth, height: 0 };
    element.style.cssText = hiddenStyle + (modal ? longStyle : '');
    const { width, height } = vanto.utils.Size.getSize(element);
    return { width: preferredWidth > 0 ? preferredWidth : width, height };
  },

  /** The place on the page for a popup of that size. */
  _findPosition(size: Size): Sides {
    const { maximized, center, offset } = this.conf;
    const { Dom } = vanto.utils;
    if (maximized) {
      const { scrollTop, scrollLeft } = Dom._getDocumentScroll();
      return { top: scrollTop - offset.top, left: scrollLeft - offset.left };
    }
    if (center) return this._findCenter(size);
    for (const preferred of this.preferredPositions) {
      const position = this._findPositionFor(preferred, size);
      // Sides counted from the far edges always fit
      const isAnchored = typeof position.top !== 'number' || typeof position.left !== 'number';
      if (isAnchored || Dom.isInViewport(position as Placement, size)) {
        this.$raiseEvent({ name: 'onPositioned', position: preferred });
        return position;
      }
    }
    const position = this._findPositionFor(this.preferredPositions[0] ?? {}, size) as Placement;
    this.$raiseEvent('onPositioned');
    return Dom.fitInViewport(position, size);
  },

  _findCenter({ width, height }: Size): Placement {
    const { top, bottom, left, right } = this.conf.offset;
    const box = { width: width + left + right, height: height + top + bottom };
    return vanto.utils.Dom.fitInViewport(vanto.utils.Dom.centerInViewport(box), box);
  },

  _findPositionFor(preferred: PreferredPosition, { width, height }: Size): Sides {
    const { reference = '', popup = '' } = preferred;
    const { domReference, absolutePosition } = this.conf;
    const offset = preferred.offset ?? this.conf.offset;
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
