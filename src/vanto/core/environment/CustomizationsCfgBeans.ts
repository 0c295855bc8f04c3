/*
 * Describes the customisation settings and the descriptor that they point to, as beans for the
 * JSON validator. `Customizations` names `AppCfg` as the bean of its settings, and checks a
 * descriptor against `DescriptorCfg`, whether it was given as an object or parsed from a response.
 * The maps in `DescriptorCfg` have empty defaults, so lookups by class path also work for a
 * descriptor that leaves some of them out.
 */
import type { Bean } from '#types/definitions';

/**
 * The content type is mandatory, so an entry has to name its replacement.
 */
const createReplacementMapBean = ($description: string): Bean => ({
  $type: 'json:Map',
  $description,
  $contentType: { $type: 'json:PackageName', $mandatory: true },
  $default: {},
});

/**
 * `AppCfg` is unrestricted because it is checked against the whole settings object, which also
 * holds the settings of other classes. In a `CustomModuleCfg` object, `refpath` has to start with
 * `custom:`, so `custom:search` passes and `search` doesn't.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.core.environment.CustomizationsCfgBeans',
  $description: 'Customisations that a deployment can make without changing any classes.',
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
              $description: 'The customisations, or the URL of a JSON document that contains them.',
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
        templates: createReplacementMapBean(
          'Replacement templates, by the class path of the template that each one replaces.',
        ),
        flows: createReplacementMapBean(
          'Replacement flow controllers, by the class path of the flow controller that each one replaces.',
        ),
        modules: {
          $type: 'json:Map',
          $description: 'Additional sub-modules, by the class path of the module controller that they are added to.',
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
