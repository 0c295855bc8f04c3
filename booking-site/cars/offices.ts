/*
 * Builds one table of car rental offices when the module loads, with an invented office near each
 * known airport. The offices from the company data are spread in last, so they replace an invented
 * one with the same code.
 */
import { cityCentres } from '../data/cityCentres';
import { type Office, carOffices as ownOffices } from '../data/companies';
import { airports } from '../data/places';
import { getHotelCityCode } from '../hotels/hotels';
import { getPlace } from '../records/location';
import { createNumberPicker } from '../timetable/chance';

function createCarOffice(airport: string): Office {
  const { name, latitude, longitude } = getPlace(airport);
  const pickNumber = createNumberPicker(airport, 'car');
  // Latitude shifts by up to 0.006 degrees, roughly 670 metres, which keeps the office near the
  // airport. Without a known city centre the postal code is empty.
  return {
    street: `${Math.floor(pickNumber('number', 2, 90))} ${name} Airport Road`,
    postalCode: cityCentres[getHotelCityCode(airport)]?.[2] ?? '',
    latitude: latitude + pickNumber('latitude', -0.006, 0.006),
    longitude: longitude + pickNumber('longitude', -0.009, 0.009),
  };
}

/** The offices of the car rental companies, by the code of the airport or station. */
export const carOffices: Record<string, Office> = {
  ...Object.fromEntries(Object.keys(airports).map((airport) => [airport, createCarOffice(airport)])),
  ...ownOffices,
};
