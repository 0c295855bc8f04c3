import type { InstanceOf } from '#types/definitions';
import type { PointerInput } from '../touch/PointerInput';
import type { PopupConfiguration } from './PopupConfiguration';

interface Popup extends InstanceOf<'vanto.popups.Popup'> {}

/** Keeps track of all popups, and handles the events of the page, such as scrolling, that affect open popups. */
export default Vanto.classDefinition({
  $classpath: 'vanto.popups.PopupManager',
  $singleton: true,
  $dependencies: [
    'vanto.DomEvent',
    'vanto.core.Timer',
    'vanto.templates.NavigationManager',
    'vanto.touch.Event',
    'vanto.utils.Array',
    'vanto.utils.Delegate',
    'vanto.utils.Event',
    'vanto.utils.VantoWindow',
  ],
  $events: {
    modalPopupPresent: 'The first modal popup has opened.',
    modalPopupAbsent: 'The last modal popup has closed.',
    popupOpen: { description: 'A popup has opened.', properties: { popup: 'The popup' } },
    popupClose: { description: 'A popup has closed.', properties: { popup: 'The popup' } },
  },
  $fields: {} as {
    baseZIndex: number;
    currentZIndex: number;
    popups: Popup[];
    /** The open popups, in the order in which they were opened. */
    openedPopups: Popup[];
    modalPopupCount: number;
  },
  $constructor: function (): void {
    this.baseZIndex = 20000;
    this.currentZIndex = this.baseZIndex;
    this.popups = [];
    this.openedPopups = [];
    this.modalPopupCount = 0;
    vanto.utils.VantoWindow.$on({ unloadWindow: this._closeAllPopups, scope: this });
  },
  $destructor: function (): void {
    this._closeAllPopups();
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    /** Opens a new popup. The class `vanto.popups.Popup` must already be loaded. */
    show(configuration: PopupConfiguration): Popup {
      const popup = new vanto.popups.Popup();
      popup.open(configuration);
      return popup;
    },

    hide(popup: Popup): void {
      popup.close();
      popup.$dispose();
    },

    registerPopup(popup: Popup): void {
      this.popups.push(popup);
    },

    unregisterPopup(popup: Popup): void {
      vanto.utils.Array.remove(this.popups, popup);
      vanto.utils.Array.remove(this.openedPopups, popup);
      if (this.openedPopups.length === 0) this.currentZIndex = this.baseZIndex;
    },

    /** Returns the popup with the given outermost element, or null if there is none. */
    getPopupFromDom(element: Element): Popup | null {
      return this.popups.find(({ domElement }) => domElement === element) ?? null;
    },

    getZIndexForPopup(): number {
      this.currentZIndex += 10;
      return this.currentZIndex;
    },

    onPopupOpen(popup: Popup): void {
      if (this.openedPopups.length === 0) this.connectEvents();
      if (popup.conf.modal) {
        this.modalPopupCount++;
        if (this.modalPopupCount === 1) {
          this.connectModalEvents();
          this.$raiseEvent('modalPopupPresent');
        }
      }
      this.openedPopups.push(popup);
      this.$raiseEvent({ name: 'popupOpen', popup });
    },

    onPopupClose(popup: Popup): void {
      vanto.utils.Array.remove(this.openedPopups, popup);
      if (popup.conf.modal) {
        this.modalPopupCount--;
        if (this.modalPopupCount === 0) {
          this.disconnectModalEvents();
          this.$raiseEvent('modalPopupAbsent');
        }
      }
      if (this.openedPopups.length === 0) this.disconnectEvents();
      this.$raiseEvent({ name: 'popupClose', popup });
      vanto.core.Timer.addCallback({ fn: this._focusTopmostPopup, scope: this, delay: 1 });
    },

    connectEvents(): void {
      vanto.utils.VantoWindow.attachWindow();
      for (const [target, name, fn] of this._getListeners()) {
        vanto.utils.Event.addListener(target, name, { fn, scope: this }, true);
      }
    },

    disconnectEvents(): void {
      for (const [target, name, fn] of this._getListeners()) {
        vanto.utils.Event.removeListener(target, name, { fn, scope: this });
      }
      vanto.utils.VantoWindow.detachWindow();
    },

    _getListeners(): [EventTarget, string, (event: PointerInput) => void][] {
      const { document } = Vanto.$window;
      return [
        [document, 'mousedown', this._onMouseDown],
        [document, 'touchend', this._onPress],
        [document, 'mouseout', this._onMouseOut],
        [document, 'mousewheel', this._onMouseScroll],
        [Vanto.$window, 'scroll', this._onScroll],
      ];
    },

    connectModalEvents(): void {
      const { NavigationManager } = vanto.templates;
      NavigationManager.addGlobalKeyMap(this._getEscapeKeyMap());
      NavigationManager.setModalBehaviour(true);
      vanto.utils.Event.addListener(Vanto.$window.document.body, 'focusin', { fn: this._onFocus, scope: this });
    },

    disconnectModalEvents(): void {
      const { NavigationManager } = vanto.templates;
      NavigationManager.removeGlobalKeyMap(this._getEscapeKeyMap());
      NavigationManager.setModalBehaviour(false);
      vanto.utils.Event.removeListener(Vanto.$window.document.body, 'focusin', { fn: this._onFocus, scope: this });
    },

    _getEscapeKeyMap() {
      return { key: 'ESCAPE', modal: true, callback: { fn: this._onEscape, scope: this } };
    },

    _onEscape(): void {
      const topmostPopup = this.openedPopups.at(-1);
      if (topmostPopup?.conf.modal) topmostPopup.$raiseEvent('onEscape');
    },

    /**
     * Ignores the mouse event that a browser emulates after a touch, because the touch itself has already been handled.
     */
    _onMouseDown(event: PointerInput): void {
      if (!vanto.touch.Event.isEmulatedMouseEvent(event)) this._onPress(event);
    },

    /**
     * Called when the user presses on the page. If the press is outside the topmost popup, closes that popup, unless
     * its `closeOnMouseClick` option is false or a listener prevents it. The popups below it stay open.
     */
    _onPress(event: Event): void {
      const topmostPopup = this.openedPopups.at(-1);
      if (!topmostPopup?.isOutsideClick(event.target as Element)) return;
      if (event.target === topmostPopup.modalMaskDomElement) this._preventPressOnPage(event);
      const domEvent = new vanto.DomEvent(event);
      topmostPopup.closeOnMouseClick(domEvent);
      domEvent.$dispose();
    },

    /**
     * Keeps a press on the mask behind a modal popup from reaching the page. The mask disappears when the press closes
     * the popup, so the browser would send the remaining events of the press to the page.
     */
    _preventPressOnPage(event: Event): void {
      if (event.cancelable) event.preventDefault();
      if (event.type !== 'mousedown') return;
      event.stopPropagation();
      Vanto.$window.addEventListener('mouseup', (mouseUpEvent) => mouseUpEvent.stopPropagation(), {
        capture: true,
        once: true,
      });
    },

    _onMouseOut(event: PointerInput): void {
      const domEvent = new vanto.DomEvent(event);
      const { target, relatedTarget } = domEvent;
      for (const popup of [...this.openedPopups].reverse()) {
        const element = popup.domElement;
        if (element?.contains(target) && !element.contains(relatedTarget)) popup.closeOnMouseOut(domEvent);
      }
      domEvent.$dispose();
    },

    /**
     * Called when the mouse wheel is turned. Closes the topmost popup that has the option `closeOnMouseScroll` and
     * doesn't contain the pointer. A listener can prevent this.
     */
    _onMouseScroll(event: Event): void {
      const domEvent = new vanto.DomEvent(event);
      [...this.openedPopups]
        .reverse()
        .some((popup) => !popup.domElement?.contains(domEvent.target) && popup.closeOnMouseScroll(domEvent));
      domEvent.$dispose();
    },

    _onScroll(): void {
      for (const popup of [...this.openedPopups].reverse()) popup.followReferenceElement();
    },

    /**
     * When an element receives the focus, moves the focus into the topmost modal popup, unless the element is in that
     * popup or in a popup above it.
     */
    _onFocus({ target }: Event): void {
      if (target === Vanto.$window.document.body) return;
      for (const { domElement, conf } of [...this.openedPopups].reverse()) {
        if (domElement?.contains(target as Node)) return;
        if (!conf.modal) continue;
        vanto.templates.NavigationManager.focusFirst(domElement);
        return;
      }
    },

    /** Moves the focus into the topmost open popup, unless it is already there. */
    _focusTopmostPopup(): void {
      const element = this.openedPopups.at(-1)?.domElement;
      if (element && !element.contains(vanto.utils.Delegate.getFocus())) {
        vanto.templates.NavigationManager.focusFirst(element);
      }
    },

    _closeAllPopups(): void {
      for (const popup of [...this.openedPopups].reverse()) {
        popup.close();
        // A listener can prevent the popup from closing. Treat the popup as closed anyway.
        if (popup.isOpen) this.onPopupClose(popup);
      }
      for (const popup of [...this.popups]) this.unregisterPopup(popup);
    },
  },
});
