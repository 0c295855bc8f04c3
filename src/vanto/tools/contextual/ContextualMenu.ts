/*
 * Attaches a `contextmenu` listener to the document while the settings allow it, and opens a modal
 * popup about the template that was clicked. A click is resolved to a template context by walking
 * up the DOM, and that context is then used to create the section that the popup displays. The
 * environment settings decide both whether the listener is attached and which template and module
 * controller fill the popup. At most one inspection is tracked at a time, in `targetTemplateCtxt`
 * and `_popup`, so opening starts by closing the previous one.
 */
import type { MarkupWriter, TemplateContext } from '#vanto/templates/engineTypes';

interface Position {
  x: number;
  y: number;
}

/** The class that opens further developer tools. `getToolsBridge` returns undefined if it isn't loaded. */
interface ToolsBridge extends vanto.core.JsObject {
  isOpen: boolean;
  open(): void;
}

function getToolsBridge(): ToolsBridge | undefined {
  // This class isn't in `$dependencies`, since `openTools` loads it on demand. Look it up at each
  // call, because the result changes once it has been loaded.
  return Vanto.getClassRef('vanto.tools.ToolsBridge' as string) as ToolsBridge | undefined;
}

/**
 * The template inspector, a tool for developers. A right click with the Ctrl key shows information about the template
 * under the pointer.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.tools.contextual.ContextualMenu',
  $singleton: true,
  $implements: ['vanto.tools.contextual.IContextualMenu'],
  $dependencies: [
    'vanto.popups.Popup',
    'vanto.templates.TemplateCtxtManager',
    'vanto.tools.contextual.environment.ContextualMenu',
    'vanto.utils.Dom',
    'vanto.utils.Event',
    'vanto.utils.VantoWindow',
    'vanto.widgets.Template',
  ],
  $fields: {} as {
    /**
     * Whether the `contextmenu` listener is attached. Prevents repeated setting changes from
     * adding it twice.
     */
    _isEnabled: boolean;
    /**
     * Set from the opening of the popup until its `onAfterClose` event.
     */
    _popup: vanto.popups.Popup | null;
    /** The context of the template that is being inspected. */
    targetTemplateCtxt: TemplateContext | null;
  },
  $constructor: function (): void {
    this._isEnabled = false;
    this._popup = null;
    this.targetTemplateCtxt = null;
    vanto.tools.contextual.environment.ContextualMenu.$on({
      environmentChanged: this._applyEnabledSetting,
      scope: this,
    });
    vanto.utils.VantoWindow.$on({ attachWindow: this._applyEnabledSetting, detachWindow: this._disable, scope: this });
    // The listeners above only report later changes, so apply the current settings now.
    this._applyEnabledSetting();
  },
  $destructor: function (): void {
    this.close();
    this._disable();
    vanto.tools.contextual.environment.ContextualMenu.$unregisterListeners(this);
    vanto.utils.VantoWindow.$unregisterListeners(this);
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    _applyEnabledSetting(): void {
      const { enabled } = vanto.tools.contextual.environment.ContextualMenu.getContextualMenu();
      // Without the skin class, the inspector stays off even if `enabled` is true. This is checked
      // again only at the next environment or window event.
      if (!enabled || !Vanto.getClassRef('vanto.widgets.VantoSkin' as string)) {
        this._disable();
      } else if (!this._isEnabled) {
        this._isEnabled = true;
        vanto.utils.Event.addListener(Vanto.$window.document, 'contextmenu', { fn: this._onContextMenu, scope: this });
      }
    },

    _disable(): void {
      if (!this._isEnabled) return;
      this._isEnabled = false;
      vanto.utils.Event.removeListener(Vanto.$window.document, 'contextmenu', { fn: this._onContextMenu, scope: this });
    },

    _onContextMenu(event: MouseEvent): void {
      // Without Ctrl, leave the event alone so that the browser's own menu still appears.
      if (!event.ctrlKey) return;
      event.stopPropagation();
      event.preventDefault();
      this.open(event.target as HTMLElement, { x: event.clientX, y: event.clientY });
    },

    /** Shows information about a template, given its context or an element inside it. */
    open(target: TemplateContext | HTMLElement, position?: Position): void {
      this.close();
      const isElement = vanto.utils.Type.isHTMLElement(target);
      const context = isElement ? this._findTemplateContext(target as HTMLElement) : (target as TemplateContext);
      const geometry = isElement ? vanto.utils.Dom.getGeometry(target as HTMLElement) : null;
      // An explicit position wins, then the element's geometry. A context passed without a
      // position has neither, so its popup opens at 0, 0.
      const popupPosition = position ?? geometry ?? { x: 0, y: 0 };
      if (context) this._showTemplateInfo(context, popupPosition);
    },

    _findTemplateContext(target: HTMLElement): TemplateContext | null {
      const { body } = target.ownerDocument;
      let element: (HTMLElement & { __template?: unknown }) | null = target;
      while (element && element !== body) {
        // An element with `__template` ends the walk, and the lookup starts from its parent.
        if (element.__template) return vanto.templates.TemplateCtxtManager.getFromDom(element.parentElement);
        const popup = vanto.popups.PopupManager.getPopupFromDom(element);
        // A popup also ends the walk: its section supplies the context, and without a section the
        // result is null, even if an outer element belongs to a template.
        if (popup) return popup.section?.tplCtxt ?? null;
        element = element.parentElement;
      }
      return null;
    },

    _showTemplateInfo(context: TemplateContext, { x: left, y: top }: Position): void {
      const bridge = getToolsBridge();
      // If the developer tools are already open, they are told about the new target as well.
      if (bridge?.isOpen) {
        const event = { name: 'ContextualTargetFound', templateCtxt: context };
        bridge.$raiseEvent({ name: 'forwardEvent', event });
      }
      const { template, moduleCtrl } = vanto.tools.contextual.environment.ContextualMenu.getContextualMenu();
      const initArgs = {
        templateCtxt: context.$interface('vanto.templates.ITemplateCtxt'),
        driver: this.$interface('vanto.tools.contextual.IContextualMenu'),
      };
      const writePopupContent = (writer: MarkupWriter): void => {
        const cfg = { defaultTemplate: template, moduleCtrl: { classpath: moduleCtrl, initArgs } };
        const widget = new vanto.widgets.Template(cfg, context, 0);
        writer.registerBehavior(widget);
        widget.writeMarkup(writer);
      };
      const section = context.createSection(writePopupContent);
      // Without a section there is nothing to display, so `targetTemplateCtxt` stays null, as
      // `close` left it.
      if (!section) return;
      this.targetTemplateCtxt = context;
      this._popup = new vanto.popups.Popup();
      this._popup.$on({ onAfterClose: this._onPopupClose, scope: this });
      // A click at x 120, y 80 gives `left: 120, top: 80`.
      this._popup.open({
        section,
        absolutePosition: { top, left },
        modal: true,
        maskCssClass: 'xDialogMask',
        preferredPositions: [
          { reference: 'bottom left', popup: 'top left' },
          { reference: 'bottom left', popup: 'top right' },
        ],
      });
    },

    close(): void {
      this.targetTemplateCtxt = null;
      // Leaves `_popup` set: `_onPopupClose` disposes of it and clears the field once the popup
      // reports that it has closed.
      this._popup?.close();
    },

    _onPopupClose(): void {
      this.targetTemplateCtxt = null;
      this._popup?.$dispose();
      this._popup = null;
    },

    openTools(): void {
      if (getToolsBridge()?.isOpen) return;
      const open = (): void => {
        // Look the class up again, as it may not have existed before the load.
        getToolsBridge()?.open();
        this.close();
      };
      Vanto.load({ classes: ['vanto.tools.ToolsBridge'], oncomplete: open });
    },
  },
});
