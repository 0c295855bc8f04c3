import type { ActivationData } from '#kormex/records/ActivationData';

/** The traveller's account on this device, and what is known of the device. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.SettingsScript',
  $prototype: {
    $viewReady(): void {
      jQuery('#kormex-settings-userId, #kormex-settings-password').prop('readonly', true);
    },

    /** The traveller's own activation; nothing in a demo, and for somebody who is not logged in. */
    findOwnActivation(): ActivationData | null {
      if (kormex.appCtrl.isDemoMode() || !this.moduleCtrl.getUser()) return null;
      return this.moduleCtrl.getActivationDataFromLocalStorage();
    },

    onExitDemo(): void {
      this.moduleCtrl.exitDemo();
    },
  },
});
