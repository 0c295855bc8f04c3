import { readAnimation } from '../../popups/animationNames';
import type { PageAnimation } from '../PageDefinition';

/** Out of sight and out of the way, but with the size that a page is drawn for. */
const waiting = { position: 'absolute', visibility: 'hidden', width: '100%' };
const shown = { position: '', visibility: '', width: '' };

/** Lets the next page come in where the last one was; each has an element of its own. */
export default Vanto.classDefinition({
  $classpath: 'vanto.pageEngine.utils.AnimationsManager',
  $extends: 'vanto.utils.css.Animations',
  $prototype: {
    createHiddenDiv(first: HTMLElement): HTMLElement {
      const second = first.cloneNode() as HTMLElement;
      second.removeAttribute('id');
      Object.assign(second.style, waiting);
      first.after(second);
      return second;
    },

    startPageTransition(entering: HTMLElement, leaving: HTMLElement, { animateIn, type }: PageAnimation): void {
      Object.assign(leaving.style, waiting);
      Object.assign(entering.style, shown);
      const { name, reverse } = readAnimation(animateIn, false);
      this.start(name, { to: entering, type, reverse });
    },
  },
});
