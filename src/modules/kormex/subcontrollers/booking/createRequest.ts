import type { ConfirmedCheckOut } from '#kormex/records/booking/CheckOutData';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { HotelGuarantee } from '#kormex/records/booking/PaymentInput';

/** What the form holds now, as the site takes it; the form goes on with its own record. With the guarantees, each hotel gets the card typed for it. */
export function createRequest(
  input: ConfirmedCheckOut | CheckoutRequest,
  guarantees?: HotelGuarantee[] | null,
): CheckoutRequest {
  const request = vanto.utils.Json.copy({ ...input, hotelListMOP: null }) as CheckoutRequest;
  request.hotelList?.forEach((hotel, index) => {
    const otherCC = guarantees?.[index]?.otherCC;
    if (otherCC) hotel.otherCC = vanto.utils.Json.copy(otherCC);
  });
  return request;
}
