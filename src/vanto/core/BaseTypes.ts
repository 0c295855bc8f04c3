export default Vanto.beanDefinitions({
  $package: 'vanto.core.BaseTypes',
  $description: 'The schema of bean packages and beans.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Package: {
      $type: 'json:Object',
      $properties: {
        $package: { $type: 'json:PackageName', $mandatory: true },
        $description: { $type: 'json:String' },
        $dependencies: { $type: 'json:Array', $contentType: { $type: 'json:String' } },
        $namespaces: { $type: 'json:Map', $contentType: { $type: 'json:PackageName', $mandatory: true } },
        $beans: { $type: 'json:Map', $contentType: { $type: 'Bean', $mandatory: true }, $mandatory: true },
      },
    },
    ElementType: {
      $type: 'json:String',
      $description:
        'The name of a bean. For a bean of another package, it starts with a prefix from $namespaces, as in "json:String".',
      $regExp: /^([\w$]+:)?([a-zA-Z_$][\w$]*(\.|$))+$/,
      $mandatory: true,
    },
    Bean: {
      $type: 'json:MultiTypes',
      $contentTypes: [
        { $type: 'String' },
        { $type: 'Boolean' },
        { $type: 'Integer' },
        { $type: 'Float' },
        { $type: 'Date' },
        { $type: 'RegExp' },
        { $type: 'ObjectRef' },
        { $type: 'FunctionRef' },
        { $type: 'Enum' },
        { $type: 'Object' },
        { $type: 'Array' },
        { $type: 'Map' },
        { $type: 'MultiTypes' },
      ],
    },
    Element: {
      $type: 'json:Object',
      $description: 'The properties that all beans can have.',
      $properties: {
        $description: { $type: 'json:String', $mandatory: false },
        $type: { $type: 'ElementType', $mandatory: true },
        $sample: { $type: 'json:MultiTypes', $mandatory: false },
        $default: { $type: 'json:MultiTypes', $mandatory: false },
        $mandatory: { $type: 'json:Boolean', $mandatory: false },
      },
    },
    String: { $type: 'Element', $properties: { $regExp: { $type: 'json:RegExp' } } },
    Boolean: { $type: 'Element' },
    Integer: {
      $type: 'Element',
      $properties: { $minValue: { $type: 'json:Integer' }, $maxValue: { $type: 'json:Integer' } },
    },
    Float: {
      $type: 'Element',
      $properties: { $minValue: { $type: 'json:Float' }, $maxValue: { $type: 'json:Float' } },
    },
    Date: { $type: 'Element' },
    RegExp: { $type: 'Element' },
    FunctionRef: { $type: 'Element' },
    JsonProperty: { $type: 'Element' },
    ObjectRef: { $type: 'Element', $properties: { $classpath: { $type: 'json:PackageName' } } },
    Enum: {
      $type: 'Element',
      $properties: {
        $enumValues: { $type: 'json:Array', $contentType: { $type: 'json:String', $mandatory: true } },
      },
    },
    Object: {
      $type: 'Element',
      $properties: {
        $properties: { $type: 'json:Map', $contentType: { $type: 'Bean', $mandatory: true } },
        $restricted: { $type: 'json:Boolean', $default: true },
        $fastNorm: { $type: 'json:FunctionRef' },
        $getDefault: { $type: 'json:FunctionRef' },
      },
    },
    Array: {
      $type: 'Element',
      $properties: {
        $contentType: { $type: 'Bean' },
        $fastNorm: { $type: 'json:FunctionRef' },
        $getDefault: { $type: 'json:FunctionRef' },
      },
    },
    Map: {
      $type: 'Element',
      $properties: {
        $contentType: { $type: 'Bean' },
        $keyType: { $type: 'Bean' },
        $fastNorm: { $type: 'json:FunctionRef' },
        $getDefault: { $type: 'json:FunctionRef' },
      },
    },
    MultiTypes: {
      $type: 'Element',
      $properties: {
        $contentTypes: { $type: 'json:Array', $contentType: { $type: 'Bean', $mandatory: true } },
      },
    },
  },
});
