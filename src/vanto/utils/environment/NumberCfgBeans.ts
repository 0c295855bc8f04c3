export default Vanto.beanDefinitions({
  $package: 'vanto.utils.environment.NumberCfgBeans',
  $description: 'Settings for numbers and amounts.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    environmentBase: 'vanto.core.environment.EnvironmentBaseCfgBeans',
  },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        decimalFormatSymbols: { $type: 'DecimalFormatSymbols', $default: {} },
        currencyFormats: { $type: 'CurrencyFormatsCfg', $default: {} },
      },
    },
    DecimalFormatSymbols: {
      $type: 'json:Object',
      $properties: {
        decimalSeparator: { $type: 'json:String', $default: '.' },
        groupingSeparator: { $type: 'json:String', $default: ',' },
        strictGrouping: {
          $type: 'json:Boolean',
          $description: 'Whether typed numbers are rejected if their digit groups do not match the pattern.',
          $default: false,
        },
      },
    },
    CurrencyFormatsCfg: {
      $type: 'json:Object',
      $properties: {
        currencyFormat: { $type: 'environmentBase:FormatTypes', $default: '#.######' },
        currencySymbol: { $type: 'environmentBase:FormatTypes', $default: 'USD' },
      },
    },
  },
});
