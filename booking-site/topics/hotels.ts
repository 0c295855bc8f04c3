/*
 * Adds a hotel room to the traveller's trip plan and describes the facilities of a hotel. To add a
 * room, the request names a hotel and a room by their positions, which are resolved against the
 * last hotel search in the booking. The room is then priced and checked against the policy, and
 * the booking gets a new plan only if the room is in policy or the traveller gives a reason.
 */
import * as v from 'valibot';
import type { HotelAward, HotelProperty } from '#kormex/records/tripPlan/HotelResult';
import type { TripPlanResponse } from '#kormex/records/tripPlan/TripPlan';
import { isJustificationSufficient, justification } from '../fareInput';
import { filledText } from '../fields';
import { hotels as allHotels } from '../hotels/hotels';
import { getStayPrice, isRoomInPolicy, type PlannedStay } from '../hotels/stays';
import { assertValid } from '../InvalidRequest';
import { createBuyer } from '../offers/Buyer';
import { createHotelFacilities } from '../records/stay';
import { createPlanResponse } from '../records/tripPlan';
import type { TripPlan } from '../Sessions';
import type { SiteClient } from '../SiteClient';
import { addHotelToPlan } from '../shopping';
import { defineAction, type Topic, type TravellerContext } from '../Topic';
import { getOpenTripPlan } from '../tripPlan';

/** Returns the selected room as a stay for the trip plan, and whether it is in policy. */
function getSelectedStay(
  { hotel, room }: { hotel: number; room: number },
  { stays }: TripPlan,
  { booking, traveller }: TravellerContext,
): { stay: PlannedStay; isInPolicy: boolean } {
  const { hotelSearch } = booking;
  // The request's hotel number is a position in the search results, which hold hotel codes. A
  // missing search or a wrong position doesn't fail here but leads to an undefined room, so that
  // one check covers these cases.
  const code = hotelSearch?.hotels[hotel] ?? '';
  const selectedHotel = allHotels[code];
  const selectedRoom = selectedHotel?.rooms[room];
  assertValid(hotelSearch && selectedRoom, 'hotel and room must be in the results of the last hotel search');
  const { checkIn, checkOut } = hotelSearch;
  const buyer = createBuyer(traveller);
  // The new id is one above the highest in the plan, so ids 1 and 3 are followed by 4. The 0 makes
  // the first stay number 1, because Math.max without arguments would return -Infinity.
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
  bookingFlowRole: 'step',
  // Of the selection, only hotel and room are used. The other fields are validated and then
  // ignored.
  run({ justification: reason, ...selection }, context) {
    const { booking, traveller } = context;
    assertValid(!reason || isJustificationSufficient(reason, traveller), 'the justification needs a text');
    const before = getOpenTripPlan(booking);
    const { stay, isInPolicy } = getSelectedStay(selection, before, context);
    // Returns before the booking is touched, so the same room can be requested again with a
    // justification.
    if (!isInPolicy && !reason) return createPlanResponse(before, false, context);
    const stays = [...before.stays, stay];
    // Builds a new plan and leaves the old object unchanged. If no reason is given, the
    // justification of an earlier step is kept.
    booking.tripPlan = { ...before, stays, justification: reason ?? before.justification, isOpen: false };
    return createPlanResponse(booking.tripPlan, true, context);
  },
});

/**
 * The request sends a whole property record, but only its code is checked, against the known
 * hotels. The inner schema is not strict, so the other fields may have any content.
 */
const hotelDetails = defineAction('hotelDetails', {
  input: v.strictObject({
    PROPERTY: v.custom<HotelProperty & { PROPERTY_CODE: string }>((property) =>
      v.is(v.object({ PROPERTY_CODE: v.picklist(Object.keys(allHotels)) }), property),
    ),
  }),
  run: ({ PROPERTY }, { language }) => ({ hotelContent: createHotelFacilities(PROPERTY.PROPERTY_CODE, language) }),
});

/** Creates a trip plan that contains only a hotel, for the demo. */
export function planDemoHotel(client: SiteClient): TripPlanResponse {
  client.logIn();
  return addHotelToPlan(client, 'MUC');
}

export const hotels: Topic = {
  actions: [addHotel, hotelDetails],
  demo: { hotelSummary: planDemoHotel, summaryHotel: planDemoHotel },
};
