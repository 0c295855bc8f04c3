import { getJustificationOptions } from './justifications';

/** How long the phone's keyboard takes to open or close, in milliseconds. */
const keyboardDelay = 500;

/** The field for a comment on the reason for not booking a hotel or for breaching the travel policy. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.JustificationCommentsCardScript',
  $prototype: {
    needsComment(): boolean {
      return getJustificationOptions(this.moduleCtrl).needsComment;
    },

    changeComments(): void {
      jQuery('#comments').removeError();
    },

    /**
     * Updates the page's scroll area after the keyboard has opened or closed. Called when the comment field gets or
     * loses the focus.
     */
    focusCalled(): void {
      this.$wait(keyboardDelay, () => this.moduleCtrl.raiseEvent('refresh.Iscroller'));
    },
  },
});
