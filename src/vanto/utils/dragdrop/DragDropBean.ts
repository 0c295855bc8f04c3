import type { Bean } from '#types/definitions';

const createElementOrIdBean = ($description: string): Bean => ({
  $type: 'json:MultiTypes',
  $description,
  $contentTypes: [{ $type: 'json:String' }, { $type: 'json:ObjectRef' }],
});

export default Vanto.beanDefinitions({
  $package: 'vanto.utils.dragdrop.DragDropBean',
  $description: 'How elements are dragged.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    DragCfg: {
      $type: 'json:Object',
      $properties: {
        handle: createElementOrIdBean('What is pressed; the dragged element itself when missing.'),
        cursor: { $type: 'json:String', $description: 'Cursor over the pressed element.' },
        proxy: { $type: 'ProxyCfg' },
        constrainTo: createElementOrIdBean('What the element cannot leave.'),
        axis: { $type: 'json:Enum', $description: 'The only direction of the moves.', $enumValues: ['x', 'y'] },
      },
    },
    ProxyCfg: {
      $type: 'json:Object',
      $description: 'An overlay that moves in place of the element.',
      $properties: {
        type: { $type: 'json:Enum', $enumValues: ['Overlay', 'CloneOverlay'] },
        cfg: { $type: 'json:ObjectRef', $description: 'Configuration of the overlay.' },
      },
    },
  },
});
