export default Vanto.beanDefinitions({
  $package: 'vanto.widgets.form.AutoCompleteBean',
  $description: 'What the autocomplete fields suggest.',
  $namespaces: { json: 'vanto.core.JsonTypes' },
  $beans: {
    Suggestion: {
      $type: 'json:Object',
      $restricted: false,
      $properties: {
        exactMatch: { $type: 'json:Boolean', $description: 'The typed text is its whole code.', $default: false },
      },
    },
  },
});
