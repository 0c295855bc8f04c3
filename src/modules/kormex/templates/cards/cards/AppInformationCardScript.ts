/** What to tell whoever helps the traveller. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.AppInformationCardScript',
  $prototype: {
    /** The version is missing until the phone has answered. */
    findDeviceLines(): string[] {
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
