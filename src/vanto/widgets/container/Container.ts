import type { TemplateContext } from '../../templates/engineTypes';
import type { ContainerConfiguration } from './ContainerConfiguration';

interface SizeRange {
  min: number;
  max?: number;
}

/** The border and background that a subclass draws around its content. */
interface Frame {
  /** Resizes the frame. A width or height of -1 means that no size is set. */
  resize(width: number, height: number): void;
}

/**
 * The base class of the framework's classic widgets that contain other widgets. Keeps the size of the container within
 * the configured range.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.widgets.container.Container',
  $extends: 'vanto.widgets.Widget',
  $dependencies: ['vanto.utils.Math', 'vanto.utils.Size'],
  $fields: {} as {
    _cfg: ContainerConfiguration;
    _frame: Frame | null;
    _sizeConstraints: boolean;
    /** Whether the configured size must be applied to the element again. */
    _changedContainerSize: boolean;
  },
  $constructor: function (cfg: ContainerConfiguration, context: TemplateContext, lineNumber: number): void {
    this.$Widget.constructor.call(this, cfg, context, lineNumber);
    const { minWidth, maxWidth, minHeight, maxHeight } = this._cfg;
    this._frame = null;
    this._sizeConstraints = !!(minWidth || maxWidth || minHeight || maxHeight);
    this._changedContainerSize = false;
    this._directInit ||= this._sizeConstraints;
  },
  $prototype: {
    initWidgetDom(element?: HTMLElement | null): void {
      this.$Widget.initWidgetDom.call(this, element);
      if (this._sizeConstraints) this._updateContainerSize(true);
    },

    /** Called when the content of the widget has changed. */
    _dom_oncontentchange(): void {
      // If this event has just initialised the widget, `initWidgetDom` has already taken care of the size.
      if (!this.__initWhileContentChange) this._updateContainerSize();
      this.__initWhileContentChange = false;
    },

    _onBoundPropertyChange(name: string, newValue: unknown, oldValue: unknown): void {
      if (name === 'width' || name === 'height') this._updateSize();
      else this.$Widget._onBoundPropertyChange.call(this, name, newValue, oldValue);
    },

    /** Applies the configured size after it has changed. */
    _updateSize(): void {
      this._changedContainerSize = true;
      this._updateContainerSize();
    },

    /**
     * Limits the size of the element to the configured range. If this changes the size of a widget with a frame, and
     * `notifyParents` is true, the enclosing widgets are notified.
     */
    _updateContainerSize(notifyParents = false): void {
      const element = this.getDom();
      if (!element || !(this._changedContainerSize || this._sizeConstraints)) return;
      const widthRange = this._getWidthConf();
      const heightRange = this._getHeightConf();
      if (this._changedContainerSize) {
        const { widthMaximized, heightMaximized, width = -1, height = -1 } = this._cfg;
        const clamp = (size: number, { min, max }: SizeRange): number =>
          size > -1 ? vanto.utils.Math.normalize(size, min, max) : -1;
        const newWidth = clamp(widthMaximized || width, widthRange);
        const newHeight = clamp(heightMaximized || height, heightRange);
        element.style.width = newWidth > -1 ? `${newWidth}px` : '';
        element.style.height = newHeight > -1 ? `${newHeight}px` : '';
        this._frame?.resize(newWidth, newHeight);
      }
      const limitedSize = vanto.utils.Size.setContrains(element, widthRange, heightRange);
      if (limitedSize && this._frame) {
        this._frame.resize(limitedSize.width, limitedSize.height);
        const { parentElement } = element;
        if (notifyParents && parentElement) {
          vanto.utils.Delegate.delegate(vanto.DomEvent.getFakeEvent('contentchange', parentElement));
        }
      }
      this._changedContainerSize = !!limitedSize;
    },

    _getWidthConf(): SizeRange {
      return { min: this._cfg.minWidth || 0, max: this._cfg.maxWidth || undefined };
    },

    _getHeightConf(): SizeRange {
      return { min: this._cfg.minHeight || 0, max: this._cfg.maxHeight || undefined };
    },
  },
});
