/**
 * Declares a recursive schema in which `Statement` describes each node and its `content` holds
 * further statements, while `parent` points back up to the enclosing one. `Root` builds on
 * `Statement`, but accepts only the name `#ROOT#` and makes `content` mandatory, so even an empty
 * source needs a content array; other nodes may omit it. Texts, expressions and CDATA sections use
 * the same bean, so they too need `name`, `lineNumber` and `paramBlock`. The `position` helper
 * builds the four source offsets, which are optional integers counted from zero: 0 is accepted and
 * -1 is not.
 */
const position = (description: string) => ({ $type: 'json:Integer', $description: description, $minValue: 0 });

/** Defines the structure of the tree that a template source is parsed into. */
export default Vanto.beanDefinitions({
  $package: 'vanto.templates.TreeBeans',
  $description: 'The tree that a template source is parsed into.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Root: {
      $type: 'Statement',
      $description: 'The root of the tree, which contains the whole source.',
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
        lineNumber: {
          $type: 'json:Integer',
          $description: 'The line number in the source, starting at 1.',
          $mandatory: true,
        },
        parent: { $type: 'json:ObjectRef', $description: 'The enclosing statement.' },
        content: {
          $type: 'json:Array',
          $description: 'The nodes between the opening and the closing statement.',
          $contentType: { $type: 'Statement', $mandatory: true },
        },
        paramBlock: {
          $type: 'json:String',
          $description: 'The parameter of a statement, or the content of a text, an expression or a CDATA section.',
          $mandatory: true,
        },
        firstCharParamIndex: position('The position in the source at which the parameter begins.'),
        lastCharParamIndex: position('The position in the source at which the parameter ends.'),
        firstCharContentIndex: position('The position in the source at which the content begins.'),
        lastCharContentIndex: position('The position in the source at which the content ends.'),
      },
    },
  },
});
