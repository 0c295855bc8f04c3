import type { Bean } from '#types/definitions';

const createPixelsBean = (...names: string[]): Bean => ({
  $type: 'json:Object',
  $properties: Object.fromEntries(names.map((name) => [name, { $type: 'json:Float', $default: 0 }])),
});

export default Vanto.beanDefinitions({
  $package: 'vanto.utils.DomBeans',
  $description: 'Sizes and positions of elements, in pixels.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Size: createPixelsBean('width', 'height'),
    Position: createPixelsBean('top', 'left', 'scrollTop', 'scrollLeft'),
    Geometry: createPixelsBean('x', 'y', 'width', 'height'),
  },
});
