/** Makes the application what it was when it was installed, after a question. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.ResetAppCardScript',
  $prototype: {
    onResetClick(): void {
      this.moduleCtrl.raiseEvent({
        name: 'popupYesNoQuestion.display',
        message: this.moduleCtrl.getResourceSet().res.settings.label.ResetWarning,
        callbackScope: this,
        callbackYes: this._reset,
        callbackNo: this._closeQuestion,
      });
    },
    _reset(): void {
      this._closeQuestion();
      this.moduleCtrl.resetApp();
    },
    _closeQuestion(): void {
      this.moduleCtrl.raiseEvent({ name: 'close.message' });
    },
  },
});
