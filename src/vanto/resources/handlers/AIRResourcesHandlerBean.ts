/**
 * Describes the suggestions that the airport handler creates, of which only the code is mandatory.
 * A city of type 1 has null as its airport name. A city of type 7 is followed by an airport of
 * type 2 with the same code, so a code alone doesn't identify a suggestion.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.resources.handlers.AIRResourcesHandlerBean',
  $description: 'The suggestions of airport fields.',
  $namespaces: { json: 'vanto.core.JsonTypes', base: 'vanto.widgets.form.AutoCompleteBean' },
  $beans: {
    Suggestion: {
      $type: 'base:Suggestion',
      $properties: {
        type: {
          $type: 'json:Integer',
          $description:
            '1: a city with several airports; 2: an airport that is listed with its city; 4: an airport whose own code or name was found; 5: a city with one airport; 7: a city with several airports, one of which has the same code as the city.',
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
