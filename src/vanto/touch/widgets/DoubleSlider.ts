import type { Callback } from '#types/definitions';
import type { MarkupWriter, TemplateContext } from '#vanto/templates/engineTypes';
import type { HtmlAttributes } from '#vanto/templates/SectionConfiguration';
import type { DataListener } from '#vanto/utils/DataListener';
import { buildSliderAttributes, clamp, createThumbDrag, measureThumb, tolerance, type ValueBinding } from './sliding';

interface DoubleSliderConfiguration {
  id?: string;
  width: number;
  bind?: { value?: ValueBinding };
  /** Called after a drag that changed the range. */
  onchange?: Callback;
  attributes?: HtmlAttributes;
}

type Range = [low: number, high: number];

/** A slider with two thumbs, which select a range between 0 and 1. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.widgets.DoubleSlider',
  $extends: 'vanto.widgetLibs.BaseWidget',
  $css: ['vanto.touch.widgets.DoubleSliderCSS'],
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.touch.widgets.SliderCfgBeans',
    'vanto.utils.Dom',
    'vanto.utils.Html',
    'vanto.utils.Json',
  ],
  $statics: {
    INVALID_CONFIGURATION: 'Invalid configuration for the slider!',
  },
  $fields: {} as {
    _cfg: DoubleSliderConfiguration;
    _isValid: boolean;
    _domId: string;
    value: Range;
    /** The range at the start of the drag. */
    _oldValue: Range;
    _binding: ValueBinding | null;
    _listener: DataListener;
    _rail: HTMLElement | null;
    _thumbs: HTMLElement[];
    _highlight: HTMLElement | null;
    /** The width of the first thumb without its borders. `_secondWidth` includes the borders of the second thumb. */
    _firstWidth: number;
    _secondWidth: number;
    _railWidth: number;
    /** The left edges of the thumbs on the rail, in pixels. */
    _savedX: Range;
    _drags: vanto.utils.dragdrop.Drag[];
  },
  $constructor: function (cfg: DoubleSliderConfiguration, context: TemplateContext, lineNumber: number): void {
    this.$BaseWidget.constructor.call(this, cfg, context, lineNumber);
    this._isValid = vanto.core.JsonValidator.validateCfg('vanto.touch.widgets.SliderCfgBeans.DoubleSliderCfg', cfg);
    this.value = [0, 0];
    this._binding = null;
    this._rail = null;
    this._drags = [];
    if (!this._isValid) return;
    this._domId = cfg.id ? context.$getId(cfg.id) : this._createDynamicId();
    this._binding = cfg.bind?.value ?? null;
    if (!this._binding) return;
    this._listener = { fn: this._notifyDataChange, scope: this };
    vanto.utils.Json.addListener(this._binding.inside, this._binding.to, this._listener);
  },
  $destructor: function (): void {
    if (this._binding) vanto.utils.Json.removeListener(this._binding.inside, this._binding.to, this._listener);
    for (const drag of this._drags) drag.$dispose();
    this._drags = this._thumbs = [];
    this._binding = this._rail = this._highlight = null;
    this.$BaseWidget.$destructor.call(this);
  },
  $prototype: {
    getId(): string | undefined {
      return this._cfg.id;
    },

    getDom(): HTMLElement | null {
      return this._rail?.parentElement ?? null;
    },

    writeMarkup(writer: MarkupWriter): void {
      if (!this._isValid) {
        writer.write(this.INVALID_CONFIGURATION);
        return;
      }
      const { attributes, width } = this._cfg;
      const style = `style="width:${width}px;"`;
      writer.write(
        `<div${buildSliderAttributes(attributes, 'touchLibDoubleSlider')} ${style}>
          <span class="touchContainer" ${style} id="${this._domId}">
            <span class="sliderButton secondPoint" id="${this._domId}_second" style="left:0px;"></span>
            <span class="sliderButton firstPoint" id="${this._domId}_first" style="left:0px;"></span>
            <span class="sliderHighLight" id="${this._domId}_highlight"></span>
          </span>
        </div>`,
      );
    },

    initWidget(): void {
      if (!this._isValid) return;
      const getElement = (idSuffix: string): HTMLElement =>
        vanto.utils.Dom.getElementById(this._domId + idSuffix) as HTMLElement;
      this._rail = getElement('');
      this._thumbs = [getElement('_first'), getElement('_second')];
      this._highlight = getElement('_highlight');
      const [first, second] = this._thumbs.map(measureThumb);
      this._firstWidth = first.width;
      this._secondWidth = second.width + second.borderWidth;
      this._railWidth = this._cfg.width - this._firstWidth - this._secondWidth;
      this._notifyDataChange();
      Vanto.load({ classes: ['vanto.utils.dragdrop.Drag'], oncomplete: { fn: this._createDrags, scope: this } });
    },

    /** Makes the thumbs draggable, unless the widget was disposed of while the class `Drag` was loading. */
    _createDrags(): void {
      const rail = this._rail;
      if (!rail) return;
      this._drags = this._thumbs.map((thumb, index) =>
        createThumbDrag(thumb, rail, {
          start: () => {
            this._oldValue = this.value;
          },
          move: (distance) => this._moveThumb(index, distance),
          end: () => this._callOnChange(),
        }),
      );
    },

    /** Moves a thumb, but not past the other one. Returns false if the other thumb has stopped it. */
    _moveThumb(index: number, distance: number): boolean {
      const [firstX, secondX] = this._savedX;
      const limit = index === 0 ? secondX - this._firstWidth : firstX + this._firstWidth;
      const targetX = this._savedX[index] + distance;
      const isWithinLimit = index === 0 ? targetX < limit : targetX > limit;
      this._savedX[index] = isWithinLimit ? targetX : limit;
      this._updateRange();
      return isWithinLimit;
    },

    /** Calculates the range from the positions of the thumbs. */
    _updateRange(): void {
      const [firstX, secondX] = this._savedX;
      const low = Math.max(firstX / this._railWidth, 0);
      const high = Math.min((secondX - this._firstWidth) / this._railWidth, 1);
      if (low !== this.value[0] || high !== this.value[1]) {
        this.value = [low, high];
        this._storeValue();
      }
      this._displayValue();
    },

    _callOnChange(): void {
      const { _oldValue: oldValue, value } = this;
      if (this._cfg.onchange && (oldValue[0] !== value[0] || oldValue[1] !== value[1])) {
        this._context?.evalCallback(this._cfg.onchange);
      }
    },

    /**
     * Reads the selected range from the data model. If the stored range is missing, reversed or not within 0 to 1,
     * writes the corrected range back.
     */
    _notifyDataChange(): void {
      const bound = this._binding?.inside[this._binding.to];
      if (Array.isArray(bound)) {
        const low = clamp(Math.min(bound[0], bound[1]));
        const high = clamp(Math.max(bound[0], bound[1]));
        // Keep the stored array if it is valid, since replacing it by an equal one would notify its other listeners.
        this.value = bound[0] === low && bound[1] === high ? (bound as Range) : [low, high];
      }
      this._storeValue();
      this._displayValue();
    },

    _storeValue(): void {
      if (!this._binding) return;
      vanto.utils.Json.setValue(this._binding.inside, this._binding.to, this.value, this._listener);
    },

    _displayValue(): void {
      if (!this._highlight) return;
      const [low, high] = this.value;
      const firstX = Math.floor(low * this._railWidth + tolerance);
      const secondX = Math.ceil(high * this._railWidth + this._firstWidth - tolerance);
      this._savedX = [firstX, secondX];
      for (const [index, thumb] of this._thumbs.entries()) thumb.style.left = `${this._savedX[index]}px`;
      const left = firstX + this._firstWidth / 2;
      Object.assign(this._highlight.style, { left: `${left}px`, width: `${secondX + this._secondWidth / 2 - left}px` });
    },
  },
});
