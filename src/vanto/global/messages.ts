/** The log messages of the global `Vanto` object. */
export const messages = {
  NULL_CLASSPATH: '$classpath argument (or both $class and $package arguments) is mandatory and must be a string.',
  INVALID_NAMESPACE: 'Invalid namespace: %1',
  INVALID_DEFCLASSPATH: 'Invalid definition classpath: %1',
  INVALID_CLASSNAME_FORMAT: "%2Invalid class name : '%1'. Class name must be a string and start with a capital case.",
  INVALID_CLASSNAME_RESERVED: "%2Invalid class name: '%1'. Class name must be a string cannot be a reserved word.",
  INVALID_PACKAGENAME_FORMAT:
    "%2Invalid package name : '%1'. Package name must be a string must start with a small case.",
  INVALID_PACKAGENAME_RESERVED:
    "%2Invalid package name: '%1'. Package name must be a string cannot be a reserved word.",
  INSTANCE_OF_UNKNOWN_CLASS: "Cannot create instance of class '%1'",
  DUPLICATE_CLASSNAME: 'class names in a class hierarchy must be different: %1',
  WRONG_BASE_CLASS:
    'super class for %1 is not properly defined: base classes (%2) must be defined through Vanto.classDefinition()',
  BASE_CLASS_UNDEFINED: 'super class for %1 is undefined (%2)',
  INCOHERENT_CLASSPATH: '$class or $package is incoherent with $classpath',
  INVALID_INTERFACES: 'Invalid interface definition in Class %1',
  PARENT_NOTCALLED: 'Error: the %1 of %2 was not called in %3.',
  WRONGPARENT_CALLED: 'Error: the %1 of %2 was called instead of %3 in %4.',
  REDECLARED_EVENT: 'Redeclared event name: %1 in %2',
  INVALID_EXTENDSTYPE: 'Invalid $extendsType property for class %1.',
  TEXT_TEMPLATE_HANDLE_CONFLICT:
    "Template error: can't load text template '%1' defined in '%2'. A macro, a library, a resource, a variable or another text template has already been declared with the same name.",
  RESOURCES_HANDLE_CONFLICT:
    "Template error: can't load resources '%1' defined in '%2'. A macro, a library, a text template, a variable or another resource has already been declared with the same name.",
  CANNOT_EXTEND_SINGLETON: 'Class %1 cannot extend singleton class %2',
  FUNCTION_PROTOTYPE_RETURN_NULL: 'Prototype function of %1 cannot returns null',
  TPLSCRIPT_INSTANTIATED_DIRECTLY: 'Template scripts can not be instantiated directly',
};
