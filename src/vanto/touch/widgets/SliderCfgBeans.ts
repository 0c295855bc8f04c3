/*
 * Describes the configurations of a slider with one value and of a slider with two. Both spread in
 * the result of `common` and build their bindings with `createBindingBean`, so a change to either
 * helper affects both. The `Slider` constructor validates against `SliderCfg` and then relies on
 * its defaults: with a `switchThreshold` of 0.5, a switch released at 0.5 turns on and one
 * released at 0.49 turns off.
 */
import type { Bean } from '#types/definitions';

/**
 * Both properties are mandatory because a slider reads and writes its value as `inside[to]`, which
 * needs the container and the key.
 */
const createBindingBean = ($description: string): Bean => ({
  $type: 'json:Object',
  $description,
  $properties: {
    inside: { $type: 'json:ObjectRef', $mandatory: true },
    to: { $type: 'json:String', $mandatory: true },
  },
});
/**
 * Each call returns new objects, so the two configurations share no bean. `Slider` subtracts the
 * thumb from `width`: with the default of 100 and a thumb of 30 pixels including borders, 70
 * remain for movement.
 */
const common = (): Record<string, Bean> => ({
  id: { $type: 'json:String', $description: 'Id of the widget within the template.' },
  width: { $type: 'json:Integer', $description: 'The total width in pixels.', $default: 100 },
  attributes: { $type: 'templates:HtmlAttribute' },
});

export default Vanto.beanDefinitions({
  $package: 'vanto.touch.widgets.SliderCfgBeans',
  $description: 'Configurations of the touch sliders.',
  $namespaces: {
    json: 'vanto.core.JsonTypes',
    common: 'vanto.widgetLibs.CommonBeans',
    templates: 'vanto.templates.CfgBeans',
  },
  $beans: {
    SliderCfg: {
      $type: 'json:Object',
      $properties: {
        ...common(),
        toggleSwitch: {
          $type: 'json:Boolean',
          $description: 'Whether the slider is a switch, which is either on or off.',
          $default: false,
        },
        tapToMove: {
          $type: 'json:Boolean',
          $description: 'Whether a tap moves the thumb to the tapped position or, for a switch, toggles it.',
          $default: false,
        },
        tapToToggle: { $type: 'json:Boolean', $description: 'Whether a tap toggles a switch.' },
        switchThreshold: {
          $type: 'json:Float',
          $description: 'The lowest value at which a switch counts as on.',
          $default: 0.5,
        },
        onLabel: { $type: 'json:String', $default: 'ON' },
        offLabel: { $type: 'json:String', $default: 'OFF' },
        bindValue: createBindingBean('The deprecated form of bind.value.'),
        bind: {
          $type: 'json:Object',
          $properties: { value: createBindingBean('The value in the data, from 0 to 1.') },
        },
      },
    },
    DoubleSliderCfg: {
      $type: 'json:Object',
      $properties: {
        ...common(),
        bind: {
          $type: 'json:Object',
          $properties: { value: createBindingBean('The two values in the data, from 0 to 1.') },
        },
        onchange: { $type: 'common:Callback' },
      },
    },
  },
});
