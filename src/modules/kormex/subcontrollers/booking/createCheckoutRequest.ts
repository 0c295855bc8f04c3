import type { ConfirmedCheckOut } from '#kormex/records/booking/CheckOutData';
import type { CheckoutRequest } from '#kormex/records/booking/CheckoutRequest';
import type { HotelGuarantee } from '#kormex/records/booking/PaymentInput';

/**
 * Creates a request from a copy of the checkout form's data, as the form continues to use the original. If `guarantees`
 * are passed, each hotel gets the card details entered for it.
 */
export function createCheckoutRequest(
  checkoutData: ConfirmedCheckOut | CheckoutRequest,
  guarantees?: HotelGuarantee[] | null,
): CheckoutRequest {
  const request = vanto.utils.Json.copy({ ...checkoutData, hotelListMOP: null }) as CheckoutRequest;
  request.hotelList?.forEach((hotel, index) => {
    const otherCC = guarantees?.[index]?.otherCC;
    if (otherCC) hotel.otherCC = vanto.utils.Json.copy(otherCC);
  });
  return request;
}
