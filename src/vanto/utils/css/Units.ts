interface Resolution {
  x: number;
  y: number;
}

const unitsPerInch: Record<string, number> = { in: 1, cm: 2.54, mm: 25.4, pt: 72, pc: 6 };

const roundToHundredths = (value: number): number => Math.round(100 * value) / 100;

/**
 * Converts lengths between pixels and other units. The size of units such as `em` and `%` depends on the element and
 * the property, so both must be given.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.css.Units',
  $singleton: true,
  $dependencies: ['vanto.utils.Dom', 'vanto.utils.css.PropertiesConfig'],
  $fields: {} as { cfg: vanto.utils.css.PropertiesConfig; _resolution: Resolution | null },
  $constructor: function () {
    this.cfg = vanto.utils.css.PropertiesConfig;
    this._resolution = null;
  },
  $prototype: {
    /** Returns the number of pixels per inch, horizontally (`x`) and vertically (`y`). Measures it only once. */
    getDpi(): Resolution {
      if (!this._resolution) {
        const { document } = Vanto.$window;
        const probe = document.createElement('div');
        probe.style.cssText = 'height: 1in; left: -100%; position: absolute; top: -100%; width: 1in;';
        document.body.append(probe);
        this._resolution = { x: probe.offsetWidth, y: probe.offsetHeight };
        probe.remove();
      }
      return this._resolution;
    },

    /**
     * Returns the unit of a property's value, or "px" if the value has no unit. Returns null for properties that never
     * have a unit, such as opacity.
     */
    getUnit(value: string | number, property: string): string | null {
      if (property === 'opacity' || property === 'scrollTop' || property === 'scrollLeft') return null;
      const text = String(value).trim().toLowerCase();
      return this.cfg.UNITS.find((unit) => text.endsWith(unit)) ?? 'px';
    },

    convertToPixels(value: string | number, element: Element, property: string): number {
      const number = Number.parseFloat(String(value));
      const unit = this.getUnit(value, property) as string;
      return unit === 'px' ? number : roundToHundredths(number * this._getPixelsPerUnit(unit, element, property));
    },

    /** Converts a number of pixels to the given unit. If the unit is null, returns the number unchanged. */
    convertFromPixels(unit: string | null, pixels: number, element: Element, property: string): number {
      return unit === null || unit === 'px'
        ? pixels
        : roundToHundredths(pixels / this._getPixelsPerUnit(unit, element, property));
    },

    /** Returns the number of pixels in one unit, such as one `em`. */
    _getPixelsPerUnit(unit: string, element: Element, property: string): number {
      const orientation = this.cfg.PROPERTIES[property]?.orientation;
      const isHorizontal = orientation === this.cfg.HORIZONTAL;
      if (unit in unitsPerInch) {
        const { x, y } = this.getDpi();
        const resolution = isHorizontal ? x : orientation === this.cfg.VERTICAL ? y : (x + y) / 2;
        return resolution / unitsPerInch[unit];
      }
      if (unit === '%' && property !== 'fontSize' && property !== 'lineHeight') {
        const size = vanto.utils.Dom.getStyle(element.parentElement as Element, isHorizontal ? 'width' : 'height');
        return Number.parseFloat(size ?? '') / 100;
      }
      const fontSize = this._getFontSize(property === 'fontSize' ? element.parentElement : element);
      return fontSize * ({ '%': 0.01, ex: 0.5 }[unit] ?? 1);
    },

    _getFontSize(element: Element | null): number {
      const size = (element && vanto.utils.Dom.getStyle(element, 'fontSize')) || '16px';
      return size.endsWith('em')
        ? 16 * Number.parseFloat(size)
        : this.convertToPixels(size, element as Element, 'fontSize');
    },
  },
});
