export default Vanto.beanDefinitions({
  $package: 'vanto.resources.handlers.AIRResourcesHandlerBean',
  $description: 'What the airport fields suggest.',
  $namespaces: { json: 'vanto.core.JsonTypes', base: 'vanto.widgets.form.AutoCompleteBean' },
  $beans: {
    Suggestion: {
      $type: 'base:Suggestion',
      $properties: {
        type: {
          $type: 'json:Integer',
          $description:
            '1: a city with several airports; 2: one of its airports; 4: the same, found by itself; 5: a city with one airport; 7: a city that is an airport and has more.',
        },
        iata: { $type: 'json:String', $description: 'The location code.', $mandatory: true },
        cityName: { $type: 'json:String' },
        airportName: { $type: 'json:String' },
        stateCode: { $type: 'json:String' },
        stateName: { $type: 'json:String' },
        countryCode: { $type: 'json:String' },
        countryName: { $type: 'json:String' },
      },
    },
  },
});
