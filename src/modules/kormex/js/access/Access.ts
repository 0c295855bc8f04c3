import { updateAnnouncements } from './announcements';
import { type Finder, findAll } from './elements';
import { FocusKeeper } from './FocusKeeper';
import { addKeyboardAndScreenReaderSupport } from './keys';
import { updateRolesAndStates } from './roles';

/**
 * Selects the elements that the code below keeps accessible. The matches are cached until elements are added or
 * removed, so that the page isn't searched again for each change of a style, for example while a list scrolls.
 */
const trackedSelector =
  '[data-tap=""], [role=tab], .onoffswitch, [aria-controls], [data-announce], .modal, [aria-modal], #innermenu';

/**
 * Makes the pages accessible by keyboard and screen reader. This class observes the document for changes, so the
 * scripts of the pages need no code for this.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.js.access.Access',
  $singleton: true,
  $dependencies: ['vanto.DomEvent', 'vanto.utils.Delegate'],
  $fields: {} as { _observer: MutationObserver; _abortController: AbortController },
  $constructor: function () {
    this._abortController = new AbortController();
    const { signal } = this._abortController;
    const focus = new FocusKeeper(signal);
    addKeyboardAndScreenReaderSupport(signal);
    let elements: HTMLElement[] = [];
    const find: Finder = (selector) => elements.filter((element) => element.matches(selector));
    this._observer = new MutationObserver((changes) => {
      if (changes.some(({ type }) => type === 'childList')) elements = findAll(trackedSelector);
      updateRolesAndStates(find);
      focus.onDocumentChange(find);
      updateAnnouncements(find);
    });
    this._observer.observe(document, { subtree: true, childList: true, attributeFilter: ['class', 'style', 'hidden'] });
  },
  $destructor: function () {
    this._abortController.abort();
    this._observer.disconnect();
    this.$JsObject.$destructor.call(this);
  },
});
