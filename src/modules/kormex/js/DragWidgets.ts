type MouseHandler = (event: JQuery.Event) => unknown;

/** The members that jQuery UI's sliders and draggable elements have in common. */
interface MouseWidget {
  element: JQuery;
  widgetName: string;
  _mouseInit(): void;
  _mouseDown: MouseHandler;
  _mouseMove: MouseHandler;
  _mouseUp: MouseHandler;
}

/**
 * Adds touch support to a jQuery UI widget. jQuery UI only listens to mouse events, and browsers don't create these for
 * a finger that moves.
 */
function addTouchSupport(widget: MouseWidget): void {
  const { _mouseInit: originalMouseInit, _mouseDown: originalMouseDown } = widget;
  widget._mouseInit = function (): void {
    originalMouseInit.call(this);
    let isHeld = false;
    const addPointerListener = (name: string, step: MouseHandler): void => {
      this.element.on(`${name}.${this.widgetName}`, ({ originalEvent }) => {
        const { target, pageX, pageY, pointerType, isPrimary } = originalEvent as PointerEvent;
        if (pointerType === 'mouse' || !isPrimary) return;
        step(jQuery.Event('mouse', { target, pageX, pageY, which: 1 }));
      });
    };
    const release = (event: JQuery.Event): void => {
      if (isHeld) this._mouseUp(event);
      isHeld = false;
    };
    this.element.css('touch-action', 'none');
    addPointerListener('pointerdown', (event) => {
      originalMouseDown.call(this, event);
      isHeld = event.isDefaultPrevented();
    });
    addPointerListener('pointermove', (event) => isHeld && this._mouseMove(event));
    addPointerListener('pointerup', release);
    addPointerListener('pointercancel', release);
  };
  widget._mouseDown = function (event): unknown {
    const { originalEvent } = event as JQuery.TriggeredEvent;
    return vanto.touch.Event.isEmulatedMouseEvent(originalEvent as MouseEvent) || originalMouseDown.call(this, event);
  };
}

/**
 * Provides jQuery UI's `slider` and `draggable`, with touch support. A page that lists this class under `$dependencies`
 * can call them on its elements: `jQuery('#priceSlider').slider({ range: true, values: [0, 100] })`.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.js.DragWidgets',
  $dependencies: ['vanto.touch.Event'],
  $onload(): void {
    // jQuery UI needs a browser page, but the build also runs this file in Node.js. So load jQuery UI here and not with
    // an import at the top of the file.
    require('jquery-ui/ui/version.js');
    require('jquery-ui/ui/widget.js');
    require('jquery-ui/ui/widgets/mouse.js');
    require('jquery-ui/ui/keycode.js');
    require('jquery-ui/ui/widgets/slider.js');
    require('jquery-ui/ui/data.js');
    require('jquery-ui/ui/plugin.js');
    require('jquery-ui/ui/scroll-parent.js');
    require('jquery-ui/ui/widgets/draggable.js');
    const { ui } = jQuery as unknown as { ui: { mouse: { prototype: MouseWidget } } };
    addTouchSupport(ui.mouse.prototype);
  },
});
