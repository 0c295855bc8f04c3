import type { Size } from './dom/Size';

interface SizeRange {
  min?: number;
  max?: number;
}

/** Measures elements and limits their size. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Size',
  $singleton: true,
  $dependencies: ['vanto.core.Browser', 'vanto.templates.Layout', 'vanto.utils.Math'],
  $prototype: {
    getSize({ offsetWidth: width, offsetHeight: height }: HTMLElement): Size {
      return { width, height };
    },

    /** Measures an element outside its parent, so that the parent doesn't limit its size. */
    getFreeSize(element: HTMLElement): Size {
      const { document } = Vanto.$window;
      const container = document.createElement('div');
      container.style.cssText =
        'position:absolute;top:0px;left:0px;visibility:hidden;display:block;width:0px;height:0px;';
      document.body.append(container);
      const { parentNode, nextSibling } = element;
      container.append(element);
      const size = this.getSize(element);
      parentNode?.insertBefore(element, nextSibling);
      container.remove();
      return size;
    },

    /**
     * Limits the size of an element to the given ranges. Returns the new size, or null if it hasn't changed. If the
     * height is reduced, the element also gets room for a vertical scrollbar.
     */
    setContrains(element: HTMLElement, widthRange?: SizeRange | null, heightRange?: SizeRange | null): Size | null {
      const clamp = (size: number, range?: SizeRange | null): number =>
        vanto.utils.Math.normalize(size, range?.min, range?.max);
      const { style } = element;
      const oldSize = this.getSize(element);
      let width = clamp(oldSize.width, widthRange);
      if (width !== oldSize.width) style.width = `${width}px`;
      const height = clamp(oldSize.height, heightRange);
      if (height !== oldSize.height) style.height = `${height}px`;
      const isHeightReduced = height < oldSize.height;
      if (isHeightReduced) {
        const { overflowY, paddingRight } = style;
        style.overflowY = 'scroll';
        if (vanto.core.Browser.isMac) {
          const padding = Number.parseInt(paddingRight, 10) || 0;
          style.paddingRight = `${padding + vanto.templates.Layout.getScrollbarsWidth()}px`;
        }
        width = clamp(element.offsetWidth, widthRange);
        Object.assign(style, { width: `${width}px`, overflowY, paddingRight });
      }
      if (width === oldSize.width && height === oldSize.height) return null;
      return {
        width: widthRange || isHeightReduced ? width : element.offsetWidth,
        height: heightRange ? height : element.offsetHeight,
      };
    },
  },
});
