/*
 * Describes the application settings that `WidgetSettings` reads through its `_cfgPackage`, and
 * supplies their defaults.
 */
import { createBeanFactory } from '../beanParts';

const flag = createBeanFactory('json:Boolean');

/**
 * The empty default objects of `widgetSettings` and `dialog` give the defaults of the properties
 * inside them a place when an application sets nothing. `movableProxy` has no default and can stay
 * undefined, as the interface `WidgetSettings` allows.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.environment.WidgetSettingsCfgBeans',
  $description: 'Settings of the classic widgets.',
  $namespaces: { json: 'vanto.core.JsonTypes', dragDrop: 'vanto.utils.dragdrop.DragDropBean' },
  $beans: {
    AppCfg: {
      $type: 'json:Object',
      $description: 'The application settings that the classic widgets read.',
      $restricted: false,
      $properties: { widgetSettings: { $type: 'WidgetSettingsCfg', $default: {} } },
    },
    WidgetSettingsCfg: {
      $type: 'json:Object',
      $properties: {
        directOnBlurValidation: flag(true),
        autoselect: flag(false),
        middleAlignment: flag(true, {
          $description: 'Whether widgets are vertically aligned to the middle of their line.',
        }),
        dialog: {
          $type: 'json:Object',
          $properties: { movable: flag(false), movableProxy: { $type: 'dragDrop:ProxyCfg' } },
          $default: {},
        },
      },
    },
  },
});
