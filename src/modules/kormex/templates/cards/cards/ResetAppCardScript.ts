import { askYesNoQuestion } from '#kormex/js/page/yesNoQuestions';

/** Resets the application to its state after installation, once the traveller has confirmed this. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.ResetAppCardScript',
  $prototype: {
    onResetClick(): void {
      const { moduleCtrl } = this;
      askYesNoQuestion(moduleCtrl, moduleCtrl.getResourceSet().res.settings.label.ResetWarning, () =>
        moduleCtrl.resetApp(),
      );
    },
  },
});
