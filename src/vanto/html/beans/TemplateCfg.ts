export default Vanto.beanDefinitions({
  $package: 'vanto.html.beans.TemplateCfg',
  $description: 'Configuration of the widget that shows a template inside another one.',
  $namespaces: { json: 'vanto.core.JsonTypes', templates: 'vanto.templates.CfgBeans' },
  $beans: {
    Properties: {
      $type: 'json:Object',
      $properties: {
        classpath: { $type: 'json:PackageName', $mandatory: true },
        data: { $type: 'json:ObjectRef' },
        moduleCtrl: { $type: 'templates:ModuleCtrl' },
        args: {
          $type: 'json:Array',
          $description: 'Arguments of the main macro.',
          $contentType: { $type: 'json:MultiTypes' },
          $default: [],
        },
        id: { $type: 'json:String', $description: 'Id of the widget and its element within the enclosing template.' },
        type: { $type: 'json:String', $description: 'Tag of the element.', $default: 'div' },
        attributes: { $type: 'templates:HtmlAttribute' },
        baseTabIndex: { $type: 'json:Integer', $default: 0 },
      },
    },
  },
});
