import { boxes } from './dom/boxes';
import { measuring } from './dom/measuring';

const positions = ['beforeBegin', 'afterBegin', 'beforeEnd', 'afterEnd'] as const;

type AdjacentPosition = (typeof positions)[number];

/** Finds, changes, measures and positions elements. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Dom',
  $singleton: true,
  $dependencies: ['vanto.utils.Math'],
  $statics: {
    /** Can be passed in place of a rectangle to refer to the viewport. */
    VIEWPORT: '__$viewport',
    pxRegExp: /^\d+px$/,

    DIV_NOT_FOUND: "Missing div '%1' in DOM.",
    INSERT_ADJACENT_INVALID_POSITION:
      'Invalid position %1. Expected one of: beforeBegin, afterBegin, beforeEnd or afterEnd.',
  },
  $prototype: {
    getElementById(id: string): HTMLElement | null {
      return Vanto.$window.document.getElementById(id);
    },

    getNextSiblingElement(node: Element, count = 1): Element | null {
      let sibling: Element | null = node;
      for (let remaining = count; remaining > 0 && sibling; remaining--) sibling = sibling.nextElementSibling;
      return sibling;
    },

    getPreviousSiblingElement(node: Element, count = 1): Element | null {
      let sibling: Element | null = node;
      for (let remaining = count; remaining > 0 && sibling; remaining--) sibling = sibling.previousElementSibling;
      return sibling;
    },

    /** Returns the child element at the given index, counted from the end if `fromEnd` is true. */
    getDomElementChild(node: ParentNode | null | undefined, index: number, fromEnd = false): HTMLElement | null {
      const children = node?.children;
      return (children?.item(fromEnd ? children.length - 1 - index : index) ?? null) as HTMLElement | null;
    },

    getDomElementChildReverse(node: ParentNode | null | undefined, index: number): HTMLElement | null {
      return this.getDomElementChild(node, index, true);
    },

    getDomElementsChildByTagName(node: Element | null | undefined, tag: string): HTMLCollectionOf<Element> | null {
      return node?.getElementsByTagName(tag) ?? null;
    },

    /** Whether the candidate is the node itself or one of its ancestors, up to the body. */
    isAncestor(node: Node | null | undefined, candidate: Node | null): boolean {
      const body = node?.ownerDocument?.body;
      if (body === undefined) return false;
      let current: Node | null = node as Node;
      while (current && current !== candidate && current !== body) current = current.parentNode;
      return !!current && current === candidate;
    },

    isInDom(node: Node | null | undefined): boolean {
      return this.isAncestor(node, node?.ownerDocument?.body ?? null);
    },

    removeElement(node: ChildNode): void {
      node.remove();
    },

    replaceDomElement(old: ChildNode, replacement: Node): void {
      old.replaceWith(replacement);
    },

    copyAttributes(from: Element, to: Element): void {
      for (const { name, value } of from.attributes) to.setAttribute(name, value);
    },

    /**
     * Replaces the content of an element and returns the element. Also raises the event `contentchange`, which the
     * element and its ancestors can handle.
     */
    replaceHTML(elementOrId: HTMLElement | string, markup: string): HTMLElement | null {
      const element = typeof elementOrId === 'string' ? this.getElementById(elementOrId) : elementOrId;
      if (!element) {
        this.$logError(this.DIV_NOT_FOUND, [elementOrId]);
        return null;
      }
      element.innerHTML = markup;
      Vanto.getClassRef('vanto.utils.Delegate')?.delegate(vanto.DomEvent.getFakeEvent('contentchange', element));
      return element;
    },

    insertAdjacentHTML(element: Element, position: AdjacentPosition, markup: string): void {
      if (this._isAdjacentPosition(position))
        element.insertAdjacentHTML(position.toLowerCase() as InsertPosition, markup);
    },

    insertAdjacentElement(element: Element, position: AdjacentPosition, node: Node): void {
      if (!this._isAdjacentPosition(position)) return;
      if (position === 'beforeBegin') element.before(node);
      else if (position === 'afterBegin') element.prepend(node);
      else if (position === 'beforeEnd') element.append(node);
      else element.after(node);
    },

    _isAdjacentPosition(position: string): position is AdjacentPosition {
      if (positions.includes(position as AdjacentPosition)) return true;
      this.$logError(this.INSERT_ADJACENT_INVALID_POSITION, [position]);
      return false;
    },

    /** Called after sections have been added or removed. Current browsers need no refresh, so this does nothing. */
    refreshDomElt(_element: Element | null | undefined): void {},

    /** Called after a resize. Current browsers remove unnecessary scrollbars themselves, so this does nothing. */
    refreshScrollbars(_element: Element): void {},

    ...measuring,
    ...boxes,
  },
});
