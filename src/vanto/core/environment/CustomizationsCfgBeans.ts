import type { Bean } from '#types/definitions';

const createReplacementMapBean = ($description: string): Bean => ({
  $type: 'json:Map',
  $description,
  $contentType: { $type: 'json:PackageName', $mandatory: true },
  $default: {},
});

export default Vanto.beanDefinitions({
  $package: 'vanto.core.environment.CustomizationsCfgBeans',
  $description: 'What a deployment changes without touching the classes.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        customization: {
          $type: 'json:Object',
          $properties: {
            descriptor: {
              $type: 'json:MultiTypes',
              $description: 'The descriptor, or the address of its JSON document.',
              $contentTypes: [{ $type: 'json:String' }, { $type: 'json:ObjectRef' }],
              $default: '',
            },
          },
          $default: {},
        },
      },
    },
    DescriptorCfg: {
      $type: 'json:Object',
      $properties: {
        templates: createReplacementMapBean('Templates by the class path of the one that each replaces.'),
        flows: createReplacementMapBean('Flow controllers by the class path of the one that each replaces.'),
        modules: {
          $type: 'json:Map',
          $description: 'Further sub-modules by the class path of their module controller.',
          $contentType: { $type: 'json:Array', $contentType: { $type: 'CustomModuleCfg' } },
          $default: {},
        },
      },
      $default: {},
    },
    CustomModuleCfg: {
      $type: 'json:MultiTypes',
      $contentTypes: [
        { $type: 'json:PackageName' },
        {
          $type: 'json:Object',
          $properties: {
            classpath: { $type: 'json:PackageName', $mandatory: true },
            refpath: { $type: 'json:String', $regExp: /^custom:/, $mandatory: true },
            initArgs: { $type: 'json:ObjectRef' },
          },
        },
      ],
    },
  },
});
