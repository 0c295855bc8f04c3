export default Vanto.beanDefinitions({
  $package: 'vanto.html.beans.ElementCfg',
  $description: 'Configuration of the widgets that write a single HTML element.',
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
          $description: 'The data to which properties of the widget are bound, by property name.',
          $restricted: false,
          $default: {},
        },
        on: {
          $type: 'json:Object',
          $description: 'The callback or list of callbacks for each event, by event name.',
          $restricted: false,
          $default: {},
        },
      },
    },
  },
});
