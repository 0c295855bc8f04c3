import { readAnimation } from '../../popups/animationNames';
import type { PageAnimation } from '../PageDefinition';

/** Lets the next page come in where the last one was; each has an element of its own. */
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

    /** Before the new page is drawn, so that it can be measured and take the focus. */
    exchange(entering: HTMLElement, leaving: HTMLElement): void {
      entering.style.display = leaving.style.display;
      leaving.style.display = 'none';
    },

    startPageTransition(entering: HTMLElement, _leaving: HTMLElement, { animateIn, type }: PageAnimation): void {
      const { name, reverse } = readAnimation(animateIn, false);
      this.start(name, { to: entering, type, reverse });
    },
  },
});
