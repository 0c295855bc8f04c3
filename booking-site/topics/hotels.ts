import * as v from 'valibot';
import type { HotelAward, HotelProperty } from '#kormex/records/tripPlan/HotelResult';
import type { TripPlanResponse } from '#kormex/records/tripPlan/TripPlan';
import { readyBasket } from '../basket';
import { isExplained, justification } from '../fareChoice';
import { filledText } from '../fields';
import { hotels as allHotels } from '../hotels/hotels';
import { getStayPrice, isRoomInPolicy, type PlannedStay } from '../hotels/stays';
import { createBuyer } from '../offers/Buyer';
import { createFacilities } from '../records/stay';
import { createPlanResponse } from '../records/tripPlan';
import type { Basket } from '../Sessions';
import { addHotelToPlan } from '../shopping';
import { defineAction, type Topic, type TravellerCall } from '../Topic';
import { demand } from '../Violation';
import type { Visitor } from '../Visitor';

/** Returns the selected room as a stay for the trip plan, and whether it is in policy. */
function getSelectedStay(
  { hotel, room }: { hotel: number; room: number },
  { stays }: Basket,
  { booking, traveller }: TravellerCall,
): { stay: PlannedStay; isInPolicy: boolean } {
  const { hotelSearch } = booking;
  const code = hotelSearch?.hotels[hotel] ?? '';
  const selectedHotel = allHotels[code];
  const selectedRoom = selectedHotel?.rooms[room];
  demand(hotelSearch && selectedRoom, 'hotel and room must be ones that the site has offered');
  const { checkIn, checkOut } = hotelSearch;
  const buyer = createBuyer(traveller);
  const itemId = 1 + Math.max(0, ...stays.map((stay) => stay.itemId));
  const stay = { hotel: code, room, checkIn, checkOut };
  return {
    stay: { itemId, ...stay, amount: getStayPrice(stay, buyer.currency) },
    isInPolicy: isRoomInPolicy(selectedHotel, selectedRoom, buyer),
  };
}

const addHotel = defineAction('summary@checkout', {
  input: v.strictObject({
    type: v.literal('hotel'),
    pageTicket: v.nullish(filledText),
    hotel: v.number(),
    room: v.number(),
    thumbnailUrl: v.nullish(v.pipe(v.string(), v.url())),
    awards: v.nullish(v.array(v.custom<HotelAward>((award) => v.is(v.object({ provider: filledText }), award)))),
    justification: v.optional(justification),
  }),
  booking: 'step',
  run({ justification: reason, ...selection }, call) {
    const { booking, traveller } = call;
    demand(!reason || isExplained(reason, traveller), 'the justification needs a text');
    const before = readyBasket(booking);
    const { stay, isInPolicy } = getSelectedStay(selection, before, call);
    if (!isInPolicy && !reason) return createPlanResponse(before, false, call);
    const stays = [...before.stays, stay];
    booking.basket = { ...before, stays, justification: reason ?? before.justification, isOpen: false };
    return createPlanResponse(booking.basket, true, call);
  },
});

const hotelDetails = defineAction('hotelDetails', {
  input: v.strictObject({
    PROPERTY: v.custom<HotelProperty & { PROPERTY_CODE: string }>((property) =>
      v.is(v.object({ PROPERTY_CODE: v.picklist(Object.keys(allHotels)) }), property),
    ),
  }),
  run: ({ PROPERTY }, { language }) => ({ hotelContent: createFacilities(PROPERTY.PROPERTY_CODE, language) }),
});

/** Creates a trip plan that contains only a hotel, for the demo. */
export function planHotel(visitor: Visitor): TripPlanResponse {
  visitor.logIn();
  return addHotelToPlan(visitor, 'MUC');
}

export const hotels: Topic = {
  actions: [addHotel, hotelDetails],
  demo: { hotelSummary: planHotel, summaryHotel: planHotel },
};
