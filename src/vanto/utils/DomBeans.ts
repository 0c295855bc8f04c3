import type { Bean } from '#types/definitions';

const pixels = (...names: string[]): Bean => ({
  $type: 'json:Object',
  $properties: Object.fromEntries(names.map((name) => [name, { $type: 'json:Float', $default: 0 }])),
});

export default Vanto.beanDefinitions({
  $package: 'vanto.utils.DomBeans',
  $description: 'Sizes and places of elements, in pixels.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Size: pixels('width', 'height'),
    Position: pixels('top', 'left', 'scrollTop', 'scrollLeft'),
    Geometry: pixels('x', 'y', 'width', 'height'),
  },
});
