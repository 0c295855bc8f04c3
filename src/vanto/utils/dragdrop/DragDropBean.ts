import type { Bean } from '#types/definitions';

const createElementOrIdBean = ($description: string): Bean => ({
  $type: 'json:MultiTypes',
  $description,
  $contentTypes: [{ $type: 'json:String' }, { $type: 'json:ObjectRef' }],
});

export default Vanto.beanDefinitions({
  $package: 'vanto.utils.dragdrop.DragDropBean',
  $description: 'Configurations of draggable elements.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    DragCfg: {
      $type: 'json:Object',
      $properties: {
        handle: createElementOrIdBean(
          'The element that the user presses to drag. Defaults to the dragged element itself.',
        ),
        cursor: { $type: 'json:String', $description: 'The cursor that is shown over the handle.' },
        proxy: { $type: 'ProxyCfg' },
        constrainTo: createElementOrIdBean('The area that the dragged element cannot leave.'),
        axis: {
          $type: 'json:Enum',
          $description: 'The only axis along which the element can be dragged.',
          $enumValues: ['x', 'y'],
        },
      },
    },
    ProxyCfg: {
      $type: 'json:Object',
      $description: 'An overlay that is dragged in place of the element.',
      $properties: {
        type: { $type: 'json:Enum', $enumValues: ['Overlay', 'CloneOverlay'] },
        cfg: { $type: 'json:ObjectRef', $description: 'Configuration of the overlay.' },
      },
    },
  },
});
