import { cityCentres } from '../data/cityCentres';
import { type Office, carOffices as ownOffices } from '../data/companies';
import { airports } from '../data/places';
import { findCity } from '../hotels/hotels';
import { findPlace } from '../records/location';
import { createPicker } from '../timetable/chance';

function describeOffice(airport: string): Office {
  const { name, latitude, longitude } = findPlace(airport);
  const pick = createPicker(airport, 'car');
  return {
    street: `${Math.floor(pick('number', 2, 90))} ${name} Airport Road`,
    postalCode: cityCentres[findCity(airport)]?.[2] ?? '',
    latitude: latitude + pick('latitude', -0.006, 0.006),
    longitude: longitude + pick('longitude', -0.009, 0.009),
  };
}

/** The offices of the car rental companies, by the code of the airport or station. */
export const carOffices: Record<string, Office> = {
  ...Object.fromEntries(Object.keys(airports).map((airport) => [airport, describeOffice(airport)])),
  ...ownOffices,
};
