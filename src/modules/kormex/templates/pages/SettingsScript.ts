import type { ActivationData } from '#kormex/records/ActivationData';

/** Shows the traveller's account on this device, and information about the device. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.SettingsScript',
  $prototype: {
    $viewReady(): void {
      jQuery('#kormex-settings-userId, #kormex-settings-password').prop('readonly', true);
    },

    /** Returns the activation that is stored on the device. Returns null in the demo and if nobody is logged in. */
    getStoredActivation(): ActivationData | null {
      if (kormex.appCtrl.isDemoMode() || !this.moduleCtrl.getUser()) return null;
      return this.moduleCtrl.getActivationDataFromLocalStorage();
    },

    onExitDemo(): void {
      this.moduleCtrl.exitDemo();
    },
  },
});
