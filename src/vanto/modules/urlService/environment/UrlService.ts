interface UrlServiceSetting {
  implementation: string;
  args: string[];
  withCredentials?: boolean;
}

/** The application setting that selects the URL service, which creates the URLs for requests to the server. */
export default Vanto.classDefinition({
  $classpath: 'vanto.modules.urlService.environment.UrlService',
  $extends: 'vanto.core.environment.EnvironmentBase',
  $singleton: true,
  $dependencies: ['vanto.modules.urlService.environment.UrlServiceCfgBeans'],
  $prototype: {
    _cfgPackage: 'vanto.modules.urlService.environment.UrlServiceCfgBeans.AppCfg',

    getUrlServiceCfg(): UrlServiceSetting {
      return vanto.utils.Json.copy(this.checkApplicationSettings('urlService') as UrlServiceSetting);
    },
  },
});
