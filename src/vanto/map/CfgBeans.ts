export default Vanto.beanDefinitions({
  $package: 'vanto.map.CfgBeans',
  $description: 'Configurations of maps.',
  $namespaces: { json: 'vanto.core.JsonTypes', coreBeans: 'vanto.core.CfgBeans' },
  $beans: {
    MapCfg: {
      $type: 'json:Object',
      $properties: {
        id: { $type: 'json:String', $mandatory: true },
        domElement: { $type: 'json:ObjectRef', $description: 'The element that the map fills.', $mandatory: true },
        initArgs: {
          $type: 'json:MultiTypes',
          $description: 'Arguments that are passed to the map provider.',
          $default: {},
        },
      },
    },
    CreateMapCfg: {
      $type: 'MapCfg',
      $properties: {
        provider: { $type: 'json:String', $description: 'Name or class path of the provider.', $mandatory: true },
        afterCreate: {
          $type: 'json:MultiTypes',
          $description: 'Called with the map, or with null if no map was created.',
          $contentTypes: [{ $type: 'json:FunctionRef' }, { $type: 'coreBeans:Callback' }],
        },
      },
    },
  },
});
