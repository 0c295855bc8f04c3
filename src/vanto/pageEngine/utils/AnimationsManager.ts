import { parseAnimationName } from '../../popups/animationNames';
import type { PageAnimation } from '../PageDefinition';

/** Animates the change from one page to the next. Each of the two pages has an element of its own. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.AnimationsManager',
  $extends: 'vanto.utils.css.Animations',
  $prototype: {
    createHiddenDiv(first: HTMLElement): HTMLElement {
      const second = first.cloneNode() as HTMLElement;
      second.removeAttribute('id');
      second.style.display = 'none';
      first.after(second);
      return second;
    },

    /**
     * Shows `enteringElement` in place of `leavingElement`. This has to happen before the new page is rendered, because
     * only a visible page can be measured and receive the focus.
     */
    swapVisibleElement(enteringElement: HTMLElement, leavingElement: HTMLElement): void {
      enteringElement.style.display = leavingElement.style.display;
      leavingElement.style.display = 'none';
    },

    startPageTransition(
      enteringElement: HTMLElement,
      _leavingElement: HTMLElement,
      { animateIn, type }: PageAnimation,
    ): void {
      const { name, reverse } = parseAnimationName(animateIn, false);
      this.start(name, { to: enteringElement, type, reverse });
    },
  },
});
