/**
 * Declares the built-in beans in which the parent chain of other beans ends, plus PackageName, an
 * ordinary bean derived from String. The $type of a built-in is its own name, so `_preprocessBean`
 * in the validator resolves it to itself, marks it as built in and takes its behavior from the
 * base type registered under that name. Those base types must therefore be registered before this
 * package is prepared. PackageName accepts "a.b" but not "a..b".
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.core.JsonTypes',
  $description: 'The base types of all beans.',
  $beans: {
    String: { $type: 'String', $description: 'A string. If $regExp is set, the string must match it.' },
    Boolean: { $type: 'Boolean' },
    Integer: { $type: 'Integer', $description: 'A whole number from $minValue to $maxValue.' },
    Float: { $type: 'Float', $description: 'A number from $minValue to $maxValue.' },
    Date: { $type: 'Date', $description: 'A date, or a string that can be parsed as a date.' },
    RegExp: { $type: 'RegExp' },
    ObjectRef: {
      $type: 'ObjectRef',
      $description: 'Any object. If $classpath is set, it must be an instance of that class.',
    },
    FunctionRef: { $type: 'FunctionRef' },
    JsonProperty: { $type: 'JsonProperty', $description: 'The name of a property, or an index.' },
    Enum: { $type: 'Enum', $description: 'One of the strings in $enumValues.' },
    Object: { $type: 'Object', $description: 'An object with the properties that $properties defines.' },
    Array: { $type: 'Array', $description: 'A list whose items have the type $contentType.' },
    Map: { $type: 'Map', $description: 'An object with any keys, whose values have the type $contentType.' },
    MultiTypes: { $type: 'MultiTypes', $description: 'A value of one of the types in $contentTypes.' },
    PackageName: {
      $type: 'String',
      $description: 'A class path or package name.',
      $regExp: /^[a-zA-Z_$][\w$]*(\.[a-zA-Z_$][\w$]*)*$/,
    },
  },
});
