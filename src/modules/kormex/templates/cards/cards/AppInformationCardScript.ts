/** Shows technical details that the traveller can pass on to the support team. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.AppInformationCardScript',
  $prototype: {
    /**
     * Returns the lines of text about the application and the device. The application's version is missing until the
     * native shell has reported it.
     */
    getDeviceInfoLines(): string[] {
      if (!JSONData.isApp) return [];
      const { AppVersion, DeviceOsVersion, DevicePlatform } = this.moduleCtrl.getResourceSet().res.settings.label;
      const { appVersionName } = this.moduleCtrl.getAppInfo() ?? {};
      const { platform, version } = this.moduleCtrl.getPlatformInfo();
      const lines = appVersionName ? [`${AppVersion}: ${appVersionName}`] : [];
      if (platform && version) lines.push(`${DeviceOsVersion}: ${version}`, `${DevicePlatform}: ${platform}`);
      return lines;
    },
  },
});
