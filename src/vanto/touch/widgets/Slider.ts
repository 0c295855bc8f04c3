import type { MarkupWriter, TemplateContext } from '#vanto/templates/engineTypes';
import type { HtmlAttributes } from '#vanto/templates/SectionConfiguration';
import type { DataListener } from '#vanto/utils/DataListener';
import { buildSliderAttributes, clamp, createThumbDrag, measureThumb, tolerance, type ValueBinding } from './sliding';

interface SliderConfiguration {
  id?: string;
  width: number;
  toggleSwitch: boolean;
  tapToMove: boolean;
  tapToToggle?: boolean;
  switchThreshold: number;
  onLabel: string;
  offLabel: string;
  bind?: { value?: ValueBinding };
  bindValue?: ValueBinding;
  attributes?: HtmlAttributes;
}

/** A slider for a value from 0 to 1, or a switch that is either on or off. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.widgets.Slider',
  $extends: 'vanto.widgetLibs.BaseWidget',
  $css: ['vanto.touch.widgets.SliderCSS'],
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.touch.Tap',
    'vanto.touch.widgets.SliderCfgBeans',
    'vanto.utils.Delegate',
    'vanto.utils.Dom',
    'vanto.utils.Html',
    'vanto.utils.Json',
    'vanto.utils.String',
  ],
  $statics: {
    BINDVALUE_DEPRECATED:
      "Binding value through 'bindValue : {...}' is deprecated, please use 'bind : value : {..} syntax.",
    INVALID_CONFIGURATION: 'Invalid configuration for the slider!',
  },
  $fields: {} as {
    _cfg: SliderConfiguration;
    _isValid: boolean;
    _domId: string;
    _value: number;
    /** The lowest value at which a switch counts as on. */
    _threshold: number;
    _binding: ValueBinding | null;
    _listener: DataListener;
    _delegateId: string | null;
    /** The elements of the slider. `_parts` contains its highlight, or the on and off parts of a switch. */
    _thumb: HTMLElement | null;
    _rail: HTMLElement | null;
    _parts: HTMLElement[];
    _sliderWidth: number;
    _railWidth: number;
    /** The left edge of the thumb on the rail, in pixels. */
    _savedX: number;
    _drag: vanto.utils.dragdrop.Drag | null;
  },
  $constructor: function (cfg: SliderConfiguration, context: TemplateContext, lineNumber: number): void {
    this.$BaseWidget.constructor.call(this, cfg, context, lineNumber);
    this._isValid = vanto.core.JsonValidator.validateCfg('vanto.touch.widgets.SliderCfgBeans.SliderCfg', cfg);
    this._value = 0;
    this._savedX = 0;
    this._binding = null;
    this._delegateId = null;
    this._thumb = null;
    this._rail = null;
    this._drag = null;
    if (!this._isValid) return;
    this._domId = cfg.id ? context.$getId(cfg.id) : this._createDynamicId();
    this._threshold = clamp(cfg.switchThreshold);
    this._binding = cfg.bind?.value ?? cfg.bindValue ?? null;
    if (!this._binding) return;
    if (!cfg.bind?.value) this.$logWarn(this.BINDVALUE_DEPRECATED);
    this._listener = { fn: this._notifyDataChange, scope: this, args: true };
    vanto.utils.Json.addListener(this._binding.inside, this._binding.to, this._listener);
  },
  $destructor: function (): void {
    if (this._delegateId) vanto.utils.Delegate.remove(this._delegateId);
    if (this._binding) vanto.utils.Json.removeListener(this._binding.inside, this._binding.to, this._listener);
    this._drag?.$dispose();
    this._delegateId = this._binding = this._drag = this._thumb = this._rail = null;
    this._parts = [];
    this.$BaseWidget.$destructor.call(this);
  },
  $prototype: {
    getId(): string | undefined {
      return this._cfg.id;
    },

    getDom(): HTMLElement | null {
      return this._rail;
    },

    writeMarkup(writer: MarkupWriter): void {
      if (!this._isValid) {
        writer.write(this.INVALID_CONFIGURATION);
        return;
      }
      const { attributes, width, toggleSwitch, tapToMove, tapToToggle } = this._cfg;
      if (tapToMove || (tapToToggle && toggleSwitch)) {
        this._delegateId = vanto.utils.Delegate.add({ fn: this.delegate, scope: this });
      }
      const delegate = this._delegateId ? vanto.utils.Delegate.getMarkup(this._delegateId) : '';
      const style = `style="width:${width}px;"`;
      writer.write(
        `<div${buildSliderAttributes(attributes, 'touchLibSlider')} ${style} ${delegate}>
          <span class="touchContainer" ${style} id="${this._domId}_parent">
            <span class="sliderButton" id="${this._domId}" style="left:0px;"></span>
            ${toggleSwitch ? this._renderSwitchParts() : `<span class="sliderHighLight" id="${this._domId}_highlight"></span>`}
          </span>
        </div>`,
      );
    },

    _renderSwitchParts(): string {
      const { width, onLabel, offLabel } = this._cfg;
      const [onText, offText] = [onLabel, offLabel].map((label) => vanto.utils.String.escapeForHTML(label));
      return `<div class="touchLibSwitchOn" id="${this._domId}_on" style="left:0px;width:${width}px;">${onText}</div>
        <div class="touchLibSwitchOff" id="${this._domId}_off" style="left:0px;width:0px;">${offText}</div>`;
    },

    initWidget(): void {
      if (!this._isValid) return;
      this._readValue(false);
      const { width, toggleSwitch } = this._cfg;
      const getElement = (idSuffix: string): HTMLElement =>
        vanto.utils.Dom.getElementById(this._domId + idSuffix) as HTMLElement;
      this._thumb = getElement('');
      this._rail = getElement('_parent');
      this._parts = toggleSwitch ? [getElement('_on'), getElement('_off')] : [getElement('_highlight')];
      const thumb = measureThumb(this._thumb);
      this._sliderWidth = thumb.width + thumb.borderWidth;
      this._railWidth = width - this._sliderWidth;
      if (toggleSwitch) this._snapSwitch();
      this._displayValue();
      Vanto.load({ classes: ['vanto.utils.dragdrop.Drag'], oncomplete: { fn: this._createDrag, scope: this } });
    },

    /** Makes the thumb draggable, unless the widget was disposed of while the class `Drag` was loading. */
    _createDrag(): void {
      if (!this._thumb || !this._rail) return;
      this._drag = createThumbDrag(this._thumb, this._rail, {
        move: (distance) => {
          this._moveThumb(distance);
          return true;
        },
        end: () => {
          if (!this._cfg.toggleSwitch) return;
          this._snapSwitch();
          this._displayValue();
        },
      });
    },

    _moveThumb(distance: number): void {
      this._savedX += distance;
      const value = clamp(this._savedX / this._railWidth);
      if (value === this._value) {
        this._notifyDataChange(null, false);
      } else {
        this._value = value;
        this._storeValue();
      }
      // Storing the value may refresh the section that contains the slider. The slider is then disposed of and has no
      // elements to update.
      if (this._thumb) this._displayParts();
    },

    /**
     * Reads the value from the data model, and corrects it there if it is missing or outside 0 to 1. If `snap` is true,
     * a switch is turned fully on or off.
     */
    _readValue(snap: boolean): void {
      if (!this._binding) return;
      this._value = clamp((this._binding.inside[this._binding.to] as number | null | undefined) ?? 0);
      if (this._cfg.toggleSwitch && snap) this._value = this._value >= this._threshold ? 1 : 0;
      this._storeValue();
    },

    _storeValue(): void {
      if (!this._binding) return;
      vanto.utils.Json.setValue(this._binding.inside, this._binding.to, this._value, this._listener);
    },

    _notifyDataChange(_change: unknown, snap: boolean): void {
      this._readValue(snap);
      this._displayValue();
    },

    /** Sets a switch to 1 (on) if its value has reached the threshold, and otherwise to 0 (off). */
    _snapSwitch(): void {
      const value = this._value >= this._threshold ? 1 : 0;
      if (value === this._value) return;
      this._value = value;
      this._storeValue();
    },

    _displayValue(): void {
      if (!this._thumb) return;
      this._savedX = Math.floor(this._value * this._railWidth + tolerance);
      this._thumb.style.left = `${this._savedX}px`;
      this._displayParts();
    },

    /**
     * Resizes the highlight of a slider, or the on and off parts of a switch, to match the thumb. A switch that is
     * fully on or off shows only one of its parts.
     */
    _displayParts(): void {
      const [firstPart, secondPart] = this._parts;
      if (!secondPart) {
        firstPart.style.width = `${this._savedX + this._sliderWidth / 2}px`;
        return;
      }
      const offWidth = this._value === 1 ? 0 : this._cfg.width - this._savedX;
      firstPart.style.width = `${this._value === 0 ? 0 : this._savedX + this._sliderWidth}px`;
      Object.assign(secondPart.style, { left: `${this._savedX}px`, width: `${offWidth}px` });
    },

    /** Handles a tap, which toggles a switch or moves the thumb of a slider to the finger. */
    delegate(event: vanto.DomEvent): void {
      if (event.type !== 'tap' || !this._rail) return;
      if (this._cfg.toggleSwitch) {
        this._value = this._value >= this._threshold ? 0 : 1;
      } else {
        const railLeft = this._rail.getBoundingClientRect().left + vanto.utils.Dom._getDocumentScroll().scrollLeft;
        this._value = clamp((event.detail.currentX - railLeft - this._sliderWidth / 2) / this._railWidth);
      }
      this._storeValue();
      this._displayValue();
    },
  },
});
