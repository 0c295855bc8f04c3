/*
 * Declares, as data rather than logic, which animation names and settings a configuration may
 * hold. The name is either one of the listed values or some other string, so a style sheet can add
 * its own animations.
 */
import type { Bean } from '#types/definitions';

/**
 * Builds a new description for a property that holds an element, so `from` and `to` differ only in
 * their text.
 */
const element = ($description: string): Bean => ({ $type: 'json:ObjectRef', $description });

/**
 * `AnimationCfg` mirrors the `AnimationConfiguration` interface, so change both together. The
 * default of `hiddenClass` repeats the fallback in `Animations._getHiddenClass` and must stay
 * equal to it.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.utils.css.AnimationsBean',
  $description: 'Configurations of CSS animations that hide and show elements.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    AnimationName: {
      $type: 'json:MultiTypes',
      $contentTypes: [
        {
          $type: 'json:Enum',
          $enumValues: [
            'slide left',
            'slide right',
            'slide up',
            'slide down',
            'fade',
            'fade reverse',
            'pop',
            'pop reverse',
            'flip',
            'flip reverse',
          ],
        },
        { $type: 'json:String', $description: 'The name of an animation in your own style sheet.' },
      ],
    },
    AnimationCfg: {
      $type: 'json:Object',
      $properties: {
        from: element('The element to hide.'),
        to: element('The element to show.'),
        reverse: { $type: 'json:Boolean' },
        type: {
          $type: 'json:Integer',
          $description: 'The variant of the CSS transforms: 1 for 2D, 2 for mixed, 3 for 3D.',
        },
        hiddenClass: {
          $type: 'json:String',
          $description: 'The CSS class that hides an element.',
          $default: 'xanimation-element',
        },
      },
    },
  },
});
