/**
 * Defines the schema of an autocomplete suggestion. It is not restricted, since suggestions carry
 * further fields of their own, and only `exactMatch` is described, which defaults to false.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.form.AutoCompleteBean',
  $description: 'The suggestions of autocomplete fields.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Suggestion: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        exactMatch: {
          $type: 'json:Boolean',
          $description:
            'Whether the typed text is the complete code of the suggestion or, for an airport, of its city.',
          $default: false,
        },
      },
    },
  },
});
