const position = (description: string) => ({ $type: 'json:Integer', $description: description, $minValue: 0 });

/** Defines the structure of the tree that a template source is parsed into. */
export default Vanto.beanDefinitions({
  $package: 'vanto.templates.TreeBeans',
  $description: 'Statement tree of a template source.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Root: {
      $type: 'Statement',
      $description: 'The whole source.',
      $mandatory: true,
      $properties: {
        name: { $type: 'Statement.name', $regExp: /^#ROOT#$/ },
        content: { $type: 'Statement.content', $mandatory: true },
      },
    },
    Statement: {
      $type: 'json:Object',
      $description: 'A statement, an expression, a text or a CDATA section.',
      $properties: {
        name: { $type: 'json:String', $description: 'Name of the statement.', $mandatory: true },
        lineNumber: { $type: 'json:Integer', $description: 'Line of the source, from 1.', $mandatory: true },
        parent: { $type: 'json:ObjectRef', $description: 'The enclosing statement.' },
        content: {
          $type: 'json:Array',
          $description: 'What stands between the opening and the closing statement.',
          $contentType: { $type: 'Statement', $mandatory: true },
        },
        paramBlock: { $type: 'json:String', $description: 'Parameter, text or expression.', $mandatory: true },
        firstCharParamIndex: position('Where the parameter begins.'),
        lastCharParamIndex: position('Where the parameter ends.'),
        firstCharContentIndex: position('Where the content begins.'),
        lastCharContentIndex: position('Where the content ends.'),
      },
    },
  },
});
