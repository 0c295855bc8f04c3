import type { SearchPlace } from '#kormex/records/search/SearchPlace';

const airport = { stateCode: '', stateName: '', type: 7, exactMatch: true };

/**
 * The places of the trip in demo mode. They are also sent as placeholders if a request requires a search but there is
 * none.
 */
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
