export default Vanto.beanDefinitions({
  $package: 'vanto.widgetLibs.CommonBeans',
  $description: 'What the configurations of all widgets share.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Callback: {
      $type: 'json:MultiTypes',
      $contentTypes: [
        {
          $type: 'json:Object',
          $properties: {
            fn: { $type: 'FunctionName' },
            scope: { $type: 'json:ObjectRef' },
            args: { $type: 'json:MultiTypes' },
          },
        },
        { $type: 'FunctionName' },
      ],
    },
    FunctionName: {
      $type: 'json:MultiTypes',
      $description: 'A function, or the name of a method of the scope.',
      $contentTypes: [{ $type: 'json:String' }, { $type: 'json:FunctionRef' }],
    },
    BindingRef: {
      $type: 'json:Object',
      $description: 'A place in the data that a property of a widget follows.',
      $properties: {
        to: { $type: 'json:JsonProperty' },
        inside: { $type: 'json:ObjectRef' },
        transform: { $type: 'TransformRef' },
      },
    },
    TransformRef: {
      $type: 'json:MultiTypes',
      $description: 'How a value changes between the data and the widget; one function serves both ways.',
      $contentTypes: [
        {
          $type: 'json:Object',
          $properties: { toWidget: { $type: 'FunctionName' }, fromWidget: { $type: 'FunctionName' } },
        },
        { $type: 'FunctionName' },
      ],
    },
  },
});
