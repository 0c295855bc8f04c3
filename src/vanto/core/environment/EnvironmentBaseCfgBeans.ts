export default Vanto.beanDefinitions({
  $package: 'vanto.core.environment.EnvironmentBaseCfgBeans',
  $description: 'Settings of the core.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        appSettings: { $type: 'AppSettingsCfg', $default: {} },
        language: { $type: 'LanguageSettingsCfg', $default: { primaryLanguage: 'en', region: 'US' } },
      },
    },
    AppSettingsCfg: {
      $type: 'json:Object',
      $properties: {
        devMode: {
          $type: 'json:Boolean',
          $description: 'Texts of the server are read from packaged files.',
          $default: false,
        },
        debug: {
          $type: 'json:Boolean',
          $description: 'Configurations are checked, and every message is logged.',
          $default: Vanto.debug,
        },
      },
    },
    LanguageSettingsCfg: {
      $type: 'json:Object',
      $properties: {
        primaryLanguage: { $type: 'json:String', $regExp: /^[a-z]{2}$/, $mandatory: true },
        region: { $type: 'json:String', $regExp: /^[A-Z]{2}$/, $mandatory: true },
      },
    },
    FormatTypes: {
      $type: 'json:MultiTypes',
      $description: 'A pattern, or a function that answers one.',
      $contentTypes: [{ $type: 'json:String' }, { $type: 'json:FunctionRef' }],
    },
    inputFormatTypes: {
      $type: 'json:MultiTypes',
      $description: 'One or several patterns, or functions that read a typed text.',
      $contentTypes: [
        { $type: 'json:String' },
        { $type: 'json:FunctionRef' },
        { $type: 'json:Array', $contentType: { $type: 'FormatTypes' } },
      ],
    },
  },
});
