import { ask } from '#kormex/js/page/ask';

/** Makes the application what it was when it was installed, after a question. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.ResetAppCardScript',
  $prototype: {
    onResetClick(): void {
      const { moduleCtrl } = this;
      ask(moduleCtrl, moduleCtrl.getResourceSet().res.settings.label.ResetWarning, () => moduleCtrl.resetApp());
    },
  },
});
