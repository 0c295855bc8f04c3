import { type ElementWrapper, wrapElement } from './wrapElement';

/**
 * The template context or section that created a wrapper. It keeps track of the loading overlays that the wrapper adds
 * and removes.
 */
interface Owner {
  registerProcessingIndicator(visible: boolean, overlay: number): void;
}

const attributes =
  'name|title|style|dir|lang|abbr|height|width|size|cols|rows|rowspan|colspan|nowrap|valign|align|border|' +
  'cellpadding|cellspacing|disabled|readonly|checked|selected|multiple|value|alt|maxlength|type|accesskey|tabindex|' +
  'placeholder|autocomplete|autofocus|autocorrect|autocapitalize|spellcheck';

/**
 * The DOM element of each wrapper. It is stored here and not in the wrapper, so that template scripts can't access it.
 */
const wrappedElements = new WeakMap<object, { element: HTMLElement; owner?: Owner | null }>();

/** Provides template scripts with limited access to a DOM element. */
export default Vanto.classDefinition({
  $classpath: 'vanto.templates.DomElementWrapper',
  $dependencies: [
    'vanto.utils.ClassList',
    'vanto.utils.Dom',
    'vanto.utils.DomOverlay',
    'vanto.utils.sandbox.DOMProperties',
  ],
  $statics: {
    attributesWhiteList: new RegExp(`^(?:data-\\w+(?:-\\w+)*|aria-[a-z]+|${attributes})$`),
    expandoNameRegex: /^\w+(?:-\w+)*$/,

    INVALID_EXPANDO_NAME: "Invalid expando name: '%1'.",
    INVALID_ATTRIBUTE_NAME: "Invalid attribute name: '%1'.",
    ATTRIBUTE_WRITE_DENIED: "Write access to attribute '%1' is not allowed.",
    FOCUS_FAILURE: 'Could not focus element',
    READ_ACCESS_DENIED: 'Access to property %1 of tag %2 is not allowed.',
    WRITE_ACCESS_DENIED: 'Write access to property %1 of tag %2 is not allowed.',
  },
  $fields: {} as { tagName: string; classList: vanto.utils.ClassList },
  /** Wraps an element. For any other node, such as a text node, wraps its parent element. */
  $constructor: function (node: Node, owner?: Owner | null) {
    const element = (node.nodeType === Node.ELEMENT_NODE ? node : node.parentElement) as HTMLElement;
    wrappedElements.set(this, { element, owner });
    this.tagName = element.tagName;
    this.classList = new vanto.utils.ClassList(element);
  },
  $destructor: function () {
    if (wrappedElements.has(this)) {
      this.setProcessingIndicator(false);
      this.classList.$dispose();
      wrappedElements.delete(this);
    }
    this.$JsObject.$destructor.call(this);
  },
  $prototype: {
    getChild(index: number): ElementWrapper | null {
      return wrapElement(vanto.utils.Dom.getDomElementChild(wrappedElements.get(this)?.element, index));
    },

    getAttribute(name: string): string | null {
      const element = wrappedElements.get(this)?.element;
      if (!element) return null;
      if (this.attributesWhiteList.test(name)) return element.getAttribute(name);
      this.$logError(this.INVALID_ATTRIBUTE_NAME, [name]);
      return null;
    },

    setAttribute(name: string, value: string): void {
      const element = wrappedElements.get(this)?.element;
      if (!element) return;
      const isAllowed = this.attributesWhiteList.test(name) && !(name === 'type' && this.tagName === 'INPUT');
      if (isAllowed) element.setAttribute(name, value);
      else this.$logError(this.ATTRIBUTE_WRITE_DENIED, [name]);
    },

    /**
     * Returns the value of the element's data attribute. If the element doesn't have the attribute and
     * `searchAncestors` is true, returns the value from the nearest ancestor that has it.
     */
    getData(name: string, searchAncestors?: boolean): string | null {
      const element = wrappedElements.get(this)?.element;
      if (!element || !this._isValidDataName(name)) return null;
      const attribute = `data-${name}`;
      return (searchAncestors ? element.closest(`[${attribute}]`) : element)?.getAttribute(attribute) ?? null;
    },

    /** Returns the element itself if it has the data attribute, otherwise the nearest ancestor that has it. */
    getParentWithData(name: string): ElementWrapper | null {
      const element = wrappedElements.get(this)?.element;
      return element && this._isValidDataName(name) ? wrapElement(element.closest(`[data-${name}]`)) : null;
    },

    _isValidDataName(name: string): boolean {
      // The name may be missing or a number, for which `startsWith` would throw an exception.
      if (this.expandoNameRegex.test(name) && !/^_/.test(name)) return true;
      this.$logError(this.INVALID_EXPANDO_NAME, [name]);
      return false;
    },

    /** Returns the nearest ancestor with this tag name, or null if there is none inside the body. */
    getParentWithName(tagName: string): ElementWrapper | null {
      const element = wrappedElements.get(this)?.element;
      if (!element || !tagName) return null;
      const { body } = element.ownerDocument;
      let node = element.parentElement;
      while (node && node !== body && node.nodeName !== tagName.toUpperCase()) node = node.parentElement;
      // Never return the body or the root element, which contains it.
      return node?.contains(body) ? null : wrapElement(node);
    },

    getProperty(name: string): unknown {
      const element = wrappedElements.get(this)?.element;
      if (!element) return;
      if (vanto.utils.sandbox.DOMProperties.isReadSafe(this.tagName, name)) return element[name as 'title'];
      this.$logError(this.READ_ACCESS_DENIED, [name, this.tagName]);
    },

    setProperty(name: string, value: unknown): void {
      const element = wrappedElements.get(this)?.element;
      if (!element) return;
      if (vanto.utils.sandbox.DOMProperties.isWriteSafe(this.tagName, name)) element[name as 'title'] = value as string;
      else this.$logError(this.WRITE_ACCESS_DENIED, [name, this.tagName]);
    },

    getValue(): string | undefined {
      return this.getProperty('value') as string | undefined;
    },

    setValue(value: string): void {
      this.setProperty('value', value);
    },

    focus(): void {
      const element = wrappedElements.get(this)?.element;
      try {
        element?.focus();
      } catch {
        this.$logDebug(this.FOCUS_FAILURE, null, element);
      }
    },

    /** Replaces the whole inline style. */
    setStyle(text: string): void {
      const element = wrappedElements.get(this)?.element;
      if (element) element.style.cssText = text;
    },

    scrollIntoView(alignTop?: boolean): void {
      const element = wrappedElements.get(this)?.element;
      if (element) vanto.utils.Dom.scrollIntoView(element, alignTop);
    },

    getScroll(): { scrollLeft: number; scrollTop: number } | undefined {
      const element = wrappedElements.get(this)?.element;
      return element && { scrollLeft: element.scrollLeft, scrollTop: element.scrollTop };
    },

    setScroll(scroll?: { scrollLeft?: number | null; scrollTop?: number | null } | null): void {
      const element = wrappedElements.get(this)?.element;
      if (!element) return;
      // Setting a scroll position stops scrolling that is in progress, even if the position stays the same. So set only
      // the positions that are given.
      if (scroll?.scrollLeft != null) element.scrollLeft = scroll.scrollLeft;
      if (scroll?.scrollTop != null) element.scrollTop = scroll.scrollTop;
    },

    /** Shows a loading overlay on the element, or removes it. */
    setProcessingIndicator(visible: boolean, label?: string): void {
      const { element, owner } = wrappedElements.get(this) ?? {};
      if (!element) return;
      const { DomOverlay } = vanto.utils;
      const overlay = visible ? DomOverlay.create(element, label) : DomOverlay.detachFrom(element);
      if (overlay !== undefined) owner?.registerProcessingIndicator(visible, overlay);
    },
  },
});
