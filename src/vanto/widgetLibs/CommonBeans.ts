/**
 * Declares the shapes of callbacks and data bindings, which other packages refer to through a
 * namespace, as in "common:Callback". A callback is an object with `fn`, `scope` and `args`, or
 * just the function or its name. A binding points to the property `to` of the object `inside`, and
 * can convert values with `transform`. The string form of a transform also covers class paths:
 * `BindableWidget` treats a string with a dot as one.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.widgetLibs.CommonBeans',
  $description: 'Types that the configurations of different widgets share.',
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
      $description: 'The data to which a property of a widget is bound.',
      $properties: {
        to: { $type: 'json:JsonProperty' },
        inside: { $type: 'json:ObjectRef' },
        transform: { $type: 'TransformRef' },
      },
    },
    TransformRef: {
      $type: 'json:MultiTypes',
      $description: 'Converts values between the data and the widget. A single function is used for both directions.',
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
