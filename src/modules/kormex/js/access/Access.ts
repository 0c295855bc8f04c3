import { announce } from './announcements';
import { type Finder, findAll } from './elements';
import { FocusKeeper } from './FocusKeeper';
import { hearKeysAndReaders } from './keys';
import { describeElements } from './roles';

/** The elements that are followed. A long list is searched only when elements come or go, not while it moves. */
const followed =
  '[data-tap=""], [role=tab], .onoffswitch, [aria-controls], [data-announce], .modal, [aria-modal], #innermenu';

/**
 * Opens the pages to the keyboard and to screen readers. It follows the document, so that a page needs no code for it,
 * whether a template draws a row or a script shows a pop-up.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.js.access.Access',
  $singleton: true,
  $dependencies: ['vanto.DomEvent', 'vanto.utils.Delegate'],
  $fields: {} as { _observer: MutationObserver; _listening: AbortController },
  $constructor: function () {
    this._listening = new AbortController();
    const { signal } = this._listening;
    const focus = new FocusKeeper(signal);
    hearKeysAndReaders(signal);
    let elements: HTMLElement[] = [];
    const find: Finder = (selector) => elements.filter((element) => element.matches(selector));
    this._observer = new MutationObserver((changes) => {
      if (changes.some(({ type }) => type === 'childList')) elements = findAll(followed);
      describeElements(find);
      focus.settle(find);
      announce(find);
    });
    this._observer.observe(document, { subtree: true, childList: true, attributeFilter: ['class', 'style', 'hidden'] });
  },
  $destructor: function () {
    this._listening.abort();
    this._observer.disconnect();
    this.$JsObject.$destructor.call(this);
  },
});
