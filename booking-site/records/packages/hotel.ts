/*
 * Turns a hotel stay into two records: the offer in a result list and the conditions of its room.
 * The offer only announces that conditions are available and leaves them null, while
 * createStayConditions delivers them separately. Both functions look up the hotel by the code in
 * the stay and take its first room, which keeps the conditions in step with the offer.
 */
import type { HotelConditionSection, HotelConditions, HotelOffer } from '#kormex/records/packages/HotelOffer';
import { createUrl } from '../../address';
import { chains, facilities } from '../../data/hotels';
import { createRoomTerms } from '../../hotelShopper/actions';
import { hotels } from '../../hotels/hotels';
import { translate } from '../../language';
import type { PackageStay } from '../../packages/findPackages';
import type { TravellerContext } from '../../Topic';
import { createPointLocation } from '../location';
import { createAddress, createPrice, getOfferNumber } from './parts';

export function createHotelOffer(
  { hotel: code, price }: PackageStay,
  index: number,
  { host, language }: TravellerContext,
): HotelOffer {
  // The rest pattern gathers the fields that aren't named here, including the street and postal
  // code that createAddress reads. Naming one of those two in the pattern would remove it from the
  // address.
  const { name, chain, stars, nearbyPlace, latitude, longitude, phone, fax, rooms, facilityCodes, ...address } =
    hotels[code];
  const [room] = rooms;
  // The offer and its room share this one object, so their prices can't differ.
  const total = createPrice(price.amount, price.currency);
  const picture = `modules/shopper/pkg-korm-mobile/pictures/${code}.svg`;
  // The breakfast flag is read from the first wording of the room's name rather than the
  // translated one, so it doesn't change with the traveller's language. A fax entry is added only
  // if the hotel has a number.
  return {
    type: 'HOTEL',
    index: getOfferNumber(index),
    subIndex: 0,
    price: total,
    dangerousGoods: false,
    purchaseConditionsAvailable: true,
    hotel: { code, name },
    company: { code: chain ?? '', name: chain ? chains[chain].name : '' },
    gdsCode: `${chain ?? ''}${code}`,
    stars,
    description: null,
    facilities: facilityCodes.map((facility) => ({ code: facility, name: translate(facilities[facility], language) })),
    imagesURLs: [{ url: createUrl(host, picture), width: 120, height: 120 }],
    location: {
      ...createAddress({ ...address, point: createPointLocation(nearbyPlace, name, latitude, longitude) }),
      location: null,
    },
    phoneNumbers: [
      { code: 'V', name: 'Voice', value: phone },
      ...(fax ? [{ code: 'F', name: 'Fax', value: fax }] : []),
    ],
    room: {
      index: 0,
      bookingCode: room.code,
      occupancy: '1',
      breakfastIncluded: /breakfast/.test(room.name[0]),
      type: { code: room.code, name: translate(room.name, language) },
      price: total,
    },
    conditionsResult: { conditions: null, messages: [] },
  };
}

export function createStayConditions({ hotel }: PackageStay, context: TravellerContext): HotelConditions {
  const { title, lines } = createRoomTerms({ property: hotel, room: hotels[hotel].rooms[0].code }, context);
  // The first line describes the room and the others become the nested rules: three lines give one
  // description and two elements.
  const [room, ...rules] = lines;
  const elements = rules.map((description): HotelConditionSection => ({ name: null, description, elements: null }));
  const name = translate(['Cancellation and payment', 'Annulation et paiement'], context.language);
  return {
    conditions: {
      sections: [{ name: title, description: room, elements: [{ name, description: null, elements }] }],
    },
    messages: [],
  };
}
