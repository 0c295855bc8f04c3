export default Vanto.beanDefinitions({
  $package: 'vanto.html.beans.ElementCfg',
  $description: 'Configuration of the widgets that write one html element.',
  $namespaces: { json: 'vanto.core.JsonTypes', templates: 'vanto.templates.CfgBeans' },
  $beans: {
    Properties: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        id: { $type: 'json:String', $description: 'Id of the element within the template.' },
        tagName: { $type: 'json:String', $mandatory: true, $sample: 'div' },
        attributes: { $type: 'templates:HtmlAttribute', $default: {} },
        bind: {
          $type: 'json:Object',
          $description: 'The data that properties of the widget follow.',
          $restricted: false,
          $default: {},
        },
        on: {
          $type: 'json:Object',
          $description: 'A callback, or a list of them, by event name.',
          $restricted: false,
          $default: {},
        },
      },
    },
  },
});
