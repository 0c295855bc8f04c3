export default Vanto.beanDefinitions({
  $package: 'vanto.utils.environment.DateCfgBeans',
  $description: 'Settings for dates and times.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    environmentBase: 'vanto.core.environment.EnvironmentBaseCfgBeans',
  },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        dateFormats: { $type: 'DateFormatsCfg', $default: {} },
        timeFormats: { $type: 'TimeFormatsCfg', $default: { shortFormat: 'HH:mm', fullFormat: 'HH:mm:ss' } },
        firstDayOfWeek: {
          $type: 'json:Integer',
          $description: '0 is Sunday, 1 Monday, 6 Saturday.',
          $default: 0,
        },
      },
    },
    DateFormatsCfg: {
      $type: 'json:Object',
      $properties: {
        dateBeforeMonth: { $type: 'json:Boolean', $default: true },
        shortFormat: { $type: 'environmentBase:FormatTypes', $default: 'd/M/y' },
        mediumFormat: { $type: 'environmentBase:FormatTypes', $default: 'd MMM y' },
        longFormat: { $type: 'environmentBase:FormatTypes', $default: 'd MMMM yyyy' },
        fullFormat: { $type: 'environmentBase:FormatTypes', $default: 'EEEE d MMMM yyyy' },
      },
    },
    TimeFormatsCfg: {
      $type: 'json:Object',
      $properties: {
        shortFormat: { $type: 'environmentBase:FormatTypes', $default: 'hh:mm' },
        fullFormat: { $type: 'environmentBase:FormatTypes', $default: 'hh:mm:ss' },
      },
    },
  },
});
