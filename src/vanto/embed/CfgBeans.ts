import type { Bean } from '#types/definitions';

const element = (): Record<string, Bean> => ({
  type: { $type: 'json:String', $description: 'Tag of the element.', $default: 'div' },
  attributes: { $type: 'templates:HtmlAttribute' },
});

export default Vanto.beanDefinitions({
  $package: 'vanto.embed.CfgBeans',
  $description: 'Configurations of the widgets that show content from outside their template.',
  $namespaces: { json: 'vanto.core.JsonTypes', templates: 'vanto.templates.CfgBeans' },
  $beans: {
    ElementCfg: {
      $type: 'json:Object',
      $properties: {
        controller: { $type: 'json:ObjectRef', $description: 'The controller that fills the element.' },
        args: { $type: 'json:MultiTypes', $description: 'Passed to the controller together with the element.' },
        ...element(),
      },
    },
    PlaceholderCfg: {
      $type: 'json:Object',
      $properties: { name: { $type: 'json:String', $mandatory: true }, ...element() },
    },
    MapCfg: {
      $type: 'json:Object',
      $properties: {
        id: {
          $type: 'json:String',
          $description: 'The id of the map, which identifies it throughout the application.',
          $mandatory: true,
        },
        provider: { $type: 'json:String', $mandatory: true },
        initArgs: { $type: 'json:MultiTypes', $description: 'Arguments that are passed to the map provider.' },
        loadingIndicator: { $type: 'json:Boolean', $default: false },
        ...element(),
      },
    },
  },
});
