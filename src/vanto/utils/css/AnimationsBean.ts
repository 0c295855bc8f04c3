import type { Bean } from '#types/definitions';

const element = ($description: string): Bean => ({ $type: 'json:ObjectRef', $description });

export default Vanto.beanDefinitions({
  $package: 'vanto.utils.css.AnimationsBean',
  $description: 'Animations between two elements.',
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
        { $type: 'json:String', $description: 'An animation of a style sheet of your own.' },
      ],
    },
    AnimationCfg: {
      $type: 'json:Object',
      $properties: {
        from: element('The element that leaves.'),
        to: element('The element that comes.'),
        reverse: { $type: 'json:Boolean' },
        type: { $type: 'json:Integer', $description: '1 is plain, 2 mixed, 3 three-dimensional.' },
        hiddenClass: { $type: 'json:String', $description: 'Class of hidden elements.' },
      },
    },
  },
});
