/**
 * Defines the beans for the debug, development mode and language settings, and format types that
 * accept patterns or functions. `EnvironmentBase` normalises the shared settings object against
 * `AppCfg`, which is unrestricted so that it can also hold settings of other classes. That class
 * also normalises an empty object to learn which setting names to watch, so a setting here needs a
 * default for its changes to be noticed. Without a language setting, the default gives `en_US` in
 * `getLanguage`. The default of `debug` is the value of `Vanto.debug` when these beans are
 * defined.
 */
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
          $description: 'Whether application texts are loaded from packaged files instead of the server.',
          $default: false,
        },
        debug: {
          $type: 'json:Boolean',
          $description: 'Whether configurations are validated and messages of all levels are logged.',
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
      $description: 'A pattern, or a function that returns a pattern.',
      $contentTypes: [{ $type: 'json:String' }, { $type: 'json:FunctionRef' }],
    },
    inputFormatTypes: {
      $type: 'json:MultiTypes',
      $description: 'One or more patterns for parsing typed text, or functions that parse it.',
      $contentTypes: [
        { $type: 'json:String' },
        { $type: 'json:FunctionRef' },
        { $type: 'json:Array', $contentType: { $type: 'FormatTypes' } },
      ],
    },
  },
});
