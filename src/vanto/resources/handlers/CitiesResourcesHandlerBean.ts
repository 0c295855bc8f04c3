/**
 * Describes the suggestions that the city handler creates. They have no type or airport name, so
 * the handler tells duplicates apart by code alone and keeps the first match for each code.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.resources.handlers.CitiesResourcesHandlerBean',
  $description: 'The suggestions of city fields.',
  $namespaces: { json: 'vanto.core.JsonTypes', base: 'vanto.widgets.form.AutoCompleteBean' },
  $beans: {
    Suggestion: {
      $type: 'base:Suggestion',
      $properties: {
        iata: { $type: 'json:String', $description: 'The location code.', $mandatory: true },
        cityName: { $type: 'json:String' },
        stateCode: { $type: 'json:String' },
        stateName: { $type: 'json:String' },
        countryCode: { $type: 'json:String' },
        countryName: { $type: 'json:String' },
      },
    },
  },
});
