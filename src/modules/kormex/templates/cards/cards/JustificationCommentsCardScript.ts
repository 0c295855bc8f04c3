import { findJustifications } from './justifications';

/** How long the phone's keyboard takes to open or close, in milliseconds. */
const keyboardTime = 500;

/** What the traveller adds to the reason. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.JustificationCommentsCardScript',
  $prototype: {
    needsComment(): boolean {
      return findJustifications(this.moduleCtrl).needsComment;
    },

    changeComments(): void {
      jQuery('#comments').removeError();
    },

    /** Has the page measured again when the keyboard comes with the focus, or goes with it. */
    focusCalled(): void {
      this.$wait(keyboardTime, () => this.moduleCtrl.raiseEvent('refresh.Iscroller'));
    },
  },
});
