import type { SearchPlace } from '#kormex/records/search/SearchPlace';

const airport = { stateCode: '', stateName: '', type: 7, exactMatch: true };

/** Between which the demo travels, and any search that only has to be one. */
export const samplePlaces = {
  departure: {
    ...airport,
    cityName: 'Madrid',
    iata: 'MAD',
    locationCode: 'MAD',
    airportName: 'Barajas',
    locationName: 'Barajas',
    countryCode: 'ES',
    countryName: 'Spain',
  },
  arrival: {
    ...airport,
    cityName: 'Munich',
    iata: 'MUC',
    locationCode: 'MUC',
    airportName: 'Munich International',
    countryCode: 'DE',
    countryName: 'Germany',
  },
} satisfies Record<string, SearchPlace>;
