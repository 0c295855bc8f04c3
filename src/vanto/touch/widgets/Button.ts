/*
 * Wraps an HTML element in a button whose pressed style follows the tap events. `tapstart` starts
 * a short timer that adds the style, and `tap` or `tapcancel` stops that timer. The timer id and
 * the class list are shared by the event handler, the timer callback and the destructor. The class
 * list exists only after `initWidget` has found the element.
 */
import type { ElementConfiguration } from '#vanto/html/ElementConfiguration';
import type { MarkupWriter, TemplateContext } from '#vanto/templates/engineTypes';

interface ButtonConfiguration extends Partial<ElementConfiguration> {
  isLink?: boolean;
  delay?: number;
}

/** A button with content, which looks pressed while a finger is on it. */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.widgets.Button',
  $extends: 'vanto.html.Element',
  $css: ['vanto.touch.widgets.ButtonCSS'],
  $dependencies: ['vanto.core.Timer', 'vanto.touch.Tap', 'vanto.touch.widgets.ButtonCfg', 'vanto.utils.ClassList'],
  $statics: {
    INVALID_USAGE: 'Widget %1 can only be used as a %2.',
    BUTTON_CLASS: 'appButton',
    LINK_CLASS: 'appLink',
  },
  $fields: {} as {
    _delay: number;
    _isLink: boolean;
    timerId: string | null;
    _classList: vanto.utils.ClassList | null;
  },
  $constructor: function (cfg: ButtonConfiguration, context: TemplateContext, lineNumber: number): void {
    // Copies both the configuration and its `on` map, since the listeners chained below would
    // otherwise end up in the caller's object.
    const elementConfiguration = { ...cfg, tagName: cfg.tagName || 'div', on: { ...cfg.on } };
    // A delay of 0 counts as not set and also becomes 30.
    this._delay = cfg.delay || 30;
    this._isLink = !!cfg.isLink;
    this.timerId = null;
    this._classList = null;
    // A disabled button gets no tap listeners, so it never looks pressed.
    if (!cfg.attributes?.disabled) {
      for (const event of ['tapstart', 'tapcancel', 'tap']) {
        this._chainListener(elementConfiguration.on, event, { fn: this._manageEvents, scope: this });
      }
    }
    this.$Element.constructor.call(this, elementConfiguration, context, lineNumber);
  },
  // Stops the timer first, so that `_showPressedState` can't run on a disposed widget.
  $destructor: function (): void {
    this._stopTimer();
    this._classList?.$dispose();
    this._classList = null;
    this.$Element.$destructor.call(this);
  },
  $prototype: {
    $cfgBean: 'vanto.touch.widgets.ButtonCfg.Properties',

    // The button needs content, so its use without a body writes an error text and logs the
    // reason.
    writeMarkup(writer: MarkupWriter): void {
      writer.write('# Widget Error #');
      this.$logError(this.INVALID_USAGE, ['Button', 'container']);
    },

    initWidget(): void {
      this.$Element.initWidget.call(this);
      const element = this.getDom();
      if (!element) return;
      this._classList = new vanto.utils.ClassList(element);
      this._classList.add(this._isLink ? this.LINK_CLASS : this.BUTTON_CLASS);
    },

    /** Updates the button's pressed style. A link keeps this style after a tap, since the tap opens another page. */
    _manageEvents({ type }: vanto.DomEvent): void {
      // Each event makes a pending timer obsolete. With a delay of 30, a tap that ends after 20 ms
      // never shows the pressed style, not even on a link.
      this._stopTimer();
      if (type === 'tapstart') {
        this.timerId = vanto.core.Timer.addCallback({ fn: this._showPressedState, scope: this, delay: this._delay });
      } else if (type === 'tapcancel' || !this._isLink) {
        this._classList?.remove('touchLibButtonPressed');
      }
    },

    _showPressedState(): void {
      this.timerId = null;
      this._classList?.add('touchLibButtonPressed');
    },

    _stopTimer(): void {
      if (this.timerId) vanto.core.Timer.cancelCallback(this.timerId);
      this.timerId = null;
    },
  },
});
