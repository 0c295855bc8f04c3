import type { Section } from '../templates/engineTypes';
import type { Size } from '../utils/dom/Size';
import { parseAnimationName } from './animationNames';
import type { Offset, PopupConfiguration, PreferredPosition, Sides } from './PopupConfiguration';
import { hiddenStyle, placement, scrollableStyle } from './placement';
import { lockScrolling, releaseScrolling } from './scrollLock';

/** The configuration that was passed to `open`, with its defaults filled in. */
type Configuration = Required<Omit<PopupConfiguration, 'maskCssClass' | 'animateIn' | 'animateOut' | 'offset'>> &
  Pick<PopupConfiguration, 'maskCssClass' | 'animateIn' | 'animateOut'> & { offset: Offset };

interface ComputedStyle extends Sides, Size {
  zIndex: number;
}

function appendDivToBody(style: string): HTMLElement {
  const { document } = Vanto.$window;
  const element = document.createElement('div');
  element.style.cssText = style;
  document.body.append(element);
  return element;
}

/** Shows a section of a template in a popup above the page. */
export default Vanto.classDefinition({
  $classpath: 'vanto.popups.Popup',
  $dependencies: [
    'vanto.core.JsonValidator',
    'vanto.core.Timer',
    'vanto.popups.Beans',
    'vanto.popups.PopupManager',
    'vanto.utils.Delegate',
    'vanto.utils.Dom',
    'vanto.utils.Event',
    'vanto.utils.Size',
    'vanto.utils.css.Animations',
  ],
  $events: {
    onBeforeOpen: 'The popup is about to be shown.',
    onAfterOpen: 'The popup is shown, and its animation has ended.',
    onPositioned: {
      description: 'The position of the popup has been determined.',
      properties: { position: 'The first preferred position that fits, if any' },
    },
    onBeforeClose: {
      description: 'The popup is about to be closed.',
      properties: {
        cancelClose: 'A listener can set it to true to keep the popup open',
        domEvent: 'The DOM event that closes the popup, if any',
      },
    },
    onMouseClickClose: {
      description: 'A press outside is about to close the popup.',
      properties: { domEvent: 'The press' },
    },
    onAfterClose: 'The popup is hidden, and its animation has ended.',
    onEscape: 'The escape key was pressed.',
  },
  $statics: {
    ANCHOR_BOTTOM: 'bottom',
    ANCHOR_TOP: 'top',
    ANCHOR_LEFT: 'left',
    ANCHOR_RIGHT: 'right',
    ANCHOR_KEYS: ['bottom', 'top', 'left', 'right'],
    DEBUG_OVERWRITE_POSITION: 'Absolute %1 position %2 is used to overwrite calculated relative position %3!',
  },
  $fields: {} as {
    conf: Configuration;
    domElement: HTMLElement | null;
    modalMaskDomElement: HTMLElement | null;
    section: Section | null;
    isOpen: boolean;
    /** The element next to which the popup is placed. Null if it is placed at a point instead. */
    reference: HTMLElement | null;
    /** The position of the reference element in the viewport, or the point at which the popup is placed. */
    referencePosition: Sides;
    referenceSize: Size;
    preferredPositions: PreferredPosition[];
    computedStyle: ComputedStyle | null;
    delegateId: string;
    _mouseOutTimer: string | null;
    _animator: vanto.utils.css.Animations | null;
    _maskAnimator: vanto.utils.css.Animations | null;
  },
  $constructor: function (): void {
    this.domElement = null;
    this.modalMaskDomElement = null;
    this.section = null;
    this.isOpen = false;
    this.reference = null;
    this.preferredPositions = [];
    this.computedStyle = null;
    this._mouseOutTimer = null;
    this._animator = null;
    this._maskAnimator = null;
    this.delegateId = vanto.utils.Delegate.add({ fn: this._handleDelegate, scope: this });
    vanto.popups.PopupManager.registerPopup(this);
  },
  $destructor: function (): void {
    this.close();
    // A listener can prevent the popup from closing. Hide the popup anyway, because it is being disposed of.
    if (this.isOpen) this._hide();
    this.cancelMouseOutTimer();
    this.reference = null;
    vanto.utils.Delegate.remove(this.delegateId);
    this._releaseSection();
    this._removeElements();
    vanto.popups.PopupManager.unregisterPopup(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    ...placement,

    getDomElement(): HTMLElement | null {
      return this.domElement;
    },

    open(configuration: PopupConfiguration): void {
      if (this.isOpen) return;
      this._applyConfiguration(configuration);
      this.$raiseEvent('onBeforeOpen');
      if (this.conf.modal) lockScrolling();
      this._show();
      const { animateIn } = this.conf;
      if (animateIn) {
        this._animator = this._animate(this._animator, animateIn, { to: this.domElement }, 'onAfterOpen');
        if (this.modalMaskDomElement) {
          this._maskAnimator = this._animate(this._maskAnimator, 'fade', { to: this.modalMaskDomElement });
        }
      }
      this.isOpen = true;
      vanto.popups.PopupManager.onPopupOpen(this);
      this.refreshProcessingIndicators();
      if (!animateIn) this.$raiseEvent('onAfterOpen');
    },

    close(domEvent?: vanto.DomEvent): void {
      if (!this.isOpen) return;
      const event = { name: 'onBeforeClose', cancelClose: false, domEvent };
      this.$raiseEvent(event);
      if (!event.cancelClose) this._hide();
    },

    /** Measures the popup again and updates its position. */
    refresh(): void {
      if (this.isOpen) this._show();
    },

    moveTo(target: { center?: boolean; absolutePosition?: Sides }): void {
      if ('center' in target) this.conf.center = !!target.center;
      if (target.absolutePosition) this.setPositionAsReference(target.absolutePosition);
      this.refresh();
      this.refreshProcessingIndicators();
    },

    /** Shows a section in the popup, in place of the current one. */
    setSection(section: Section): void {
      this._releaseSection(section);
      vanto.utils.Dom.replaceHTML(this.domElement as HTMLElement, section.html ?? '');
      section.initWidgets();
      this.section = section;
    },

    /**
     * Removes the current section from the popup, unless `nextSection` is the same section. Disposes of the section or,
     * if `keepSection` is set, only empties it.
     */
    _releaseSection(nextSection?: Section): void {
      const { section } = this;
      if (!section || section === nextSection) return;
      this.section = null;
      section.$unregisterListeners(this);
      if (this.conf.keepSection) section.removeContent();
      else section.$dispose();
    },

    refreshProcessingIndicators(): void {
      this.section?.refreshProcessingIndicator(true);
    },

    closeOnMouseClick(domEvent: vanto.DomEvent): void {
      if (!this.conf.closeOnMouseClick) return;
      this.$raiseEvent({ name: 'onMouseClickClose', domEvent });
      this.close(domEvent);
    },

    /**
     * Called when the mouse wheel is turned outside the popup. Returns whether the popup is configured to close in this
     * case.
     */
    closeOnMouseScroll(domEvent: vanto.DomEvent): boolean {
      if (this.conf.closeOnMouseScroll) this.close(domEvent);
      return this.conf.closeOnMouseScroll;
    },

    /** If `closeOnMouseOut` is set, closes the popup after the configured delay, unless the pointer returns to it. */
    closeOnMouseOut(domEvent: vanto.DomEvent): void {
      const { closeOnMouseOut, closeOnMouseOutDelay: delay } = this.conf;
      if (!closeOnMouseOut) return;
      this.cancelMouseOutTimer();
      if (!delay) {
        this.close(domEvent);
        return;
      }
      const closePopup = (): void => {
        this.cancelMouseOutTimer();
        this.close();
      };
      this._mouseOutTimer = vanto.core.Timer.addCallback({ fn: closePopup, scope: this, delay });
      vanto.utils.Event.addListener(this.domElement, 'mouseover', { fn: this.cancelMouseOutTimer, scope: this });
    },

    cancelMouseOutTimer(): void {
      if (!this._mouseOutTimer) return;
      vanto.core.Timer.cancelCallback(this._mouseOutTimer);
      vanto.utils.Event.removeListener(this.domElement, 'mouseover', { fn: this.cancelMouseOutTimer, scope: this });
      this._mouseOutTimer = null;
    },

    /** Whether an element that was pressed is outside the popup and outside the elements in `ignoreClicksOn`. */
    isOutsideClick(target: Element): boolean {
      return ![this.domElement, ...this.conf.ignoreClicksOn].some((element) => element?.contains(target));
    },

    _applyConfiguration(configuration: PopupConfiguration): void {
      // Release the old section before `conf` is replaced below, because the old `conf` defines whether that section is
      // disposed of.
      this._releaseSection(configuration.section);
      const request = { json: configuration, beanName: 'vanto.popups.Beans.PopupConf' };
      vanto.core.JsonValidator.normalize(request);
      this.conf = request.json as Configuration;
      const { modal, maskCssClass, preferredPositions, section, center, absolutePosition, domReference } = this.conf;
      this._removeElements();
      if (modal) {
        this.modalMaskDomElement = appendDivToBody(hiddenStyle);
        this.modalMaskDomElement.className = maskCssClass || 'xModalMask-default';
      }
      this.domElement = appendDivToBody(hiddenStyle);
      vanto.utils.Delegate.addExpando(this.domElement, this.delegateId);
      this.setPreferredPositions(preferredPositions);
      this.setSection(section);
      if (center) this.setPositionAsReference(this._computeCenteredPosition(this._measureSize()));
      else if (domReference) this.setReference(domReference);
      else this.setPositionAsReference(absolutePosition ?? { top: 0, left: 0 });
    },

    _show(): void {
      const mask = this.modalMaskDomElement;
      const size = this._measureSize();
      const position = this._computePosition(size);
      const zIndex = (this.isOpen && this.computedStyle?.zIndex) || vanto.popups.PopupManager.getZIndexForPopup();
      this.computedStyle = { ...position, ...size, zIndex };
      if (mask) {
        mask.style.cssText = hiddenStyle;
        const { width, height } = vanto.utils.Dom.getFullPageSize();
        mask.style.cssText = `left:0px;top:0px;width:${width}px;height:${height}px;z-index:${zIndex};position:absolute;display:block;`;
      }
      const positionStyles = (['left', 'right', 'top', 'bottom'] as const).flatMap((side) =>
        typeof position[side] === 'number' ? `${side}:${position[side]}px;` : [],
      );
      const needsScrolling = mask && size.height >= vanto.utils.Dom._getViewportSize().height;
      const element = this.domElement as HTMLElement;
      element.style.cssText = `${positionStyles.join('')}z-index:${zIndex};position:absolute;display:inline-block;${needsScrolling ? scrollableStyle : ''}`;
    },

    _hide(): void {
      const { domElement, modalMaskDomElement: mask } = this;
      const { animateIn, animateOut, modal } = this.conf;
      if (animateOut) this._animator = this._animate(this._animator, animateOut, { from: domElement }, 'onAfterClose');
      else if (domElement) domElement.style.cssText = 'position:absolute;display:none;overflow:auto;';
      if (mask && animateIn) this._maskAnimator = this._animate(this._maskAnimator, 'fade', { from: mask });
      else if (mask) mask.style.cssText = 'position:absolute;display:none';
      if (modal) releaseScrolling();
      this.isOpen = false;
      vanto.popups.PopupManager.onPopupClose(this);
      if (!animateOut) this.$raiseEvent('onAfterClose');
    },

    /** Animates an element that appears (`to`) or disappears (`from`), then raises the event. */
    _animate(
      existingAnimator: vanto.utils.css.Animations | null,
      text: string,
      elements: { from?: HTMLElement | null; to?: HTMLElement | null },
      event?: string,
    ): vanto.utils.css.Animations {
      const animator = existingAnimator ?? new vanto.utils.css.Animations();
      // If this animation interrupts another one, the event of the interrupted animation must no longer be raised.
      animator.$unregisterListeners(this);
      if (event) animator.$onOnce({ animationend: () => this.$raiseEvent(event), scope: this });
      const { name, reverse } = parseAnimationName(text, !!elements.from);
      animator.start(name, { ...elements, type: 1, reverse });
      return animator;
    },

    /** Removes the elements of the popup, and ends the animations that are still running. */
    _removeElements(): void {
      this._animator?.$dispose();
      this._maskAnimator?.$dispose();
      this._animator = this._maskAnimator = null;
      this.domElement?.remove();
      this.modalMaskDomElement?.remove();
      this.domElement = this.modalMaskDomElement = null;
    },

    /** Updates the position of the popup after its content has changed. */
    _handleDelegate({ type }: vanto.DomEvent): void {
      if (type === 'contentchange') this.refresh();
    },
  },
});
