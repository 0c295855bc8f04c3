import type {
  HotelCardType,
  HotelGuaranteeOffer,
  HotelPaymentChoices,
  PaymentField,
  PaymentOption,
} from '#kormex/records/booking/HotelGuaranteeOffer';
import { cardKinds } from '../../data/cards';
import { cardFields, type GuaranteeField, guaranteeFields, profileCardFields } from '../../data/guarantees';
import { getProfile, type ProfileCard } from '../../data/profiles';
import { hotels } from '../../hotels/hotels';
import type { PlannedStay } from '../../hotels/stays';
import { translate } from '../../language';
import type { TravellerContext } from '../../Topic';

const createPaymentField = (code: GuaranteeField, language: string, value: string | null = null): PaymentField => ({
  code,
  description: translate(guaranteeFields[code], language),
  mandatory: 'Y',
  readOnly: value ? 'Y' : 'N',
  dispFinishing: 'Y',
  value,
});

/**
 * Returns the expiry date of the cards in the traveller's profile: December of the year after next, such as "202812".
 */
const getCardExpiry = (): string => `${new Date().getFullYear() + 2}12`;

/**
 * Returns the code of the company that requires the guarantee for the room. This is the reseller of the room or, if
 * there is none, the hotel's chain. If there is no chain either, returns "HOUSE".
 */
const getGuaranteeProvider = ({ hotel, room }: PlannedStay): string =>
  hotels[hotel].rooms[room].seller ?? hotels[hotel].chain ?? 'HOUSE';

const createCardOption = ({ id, kind, name }: ProfileCard, stay: PlannedStay, language: string): PaymentOption => {
  const { chain } = hotels[stay.hotel];
  const fields = (chain && profileCardFields[chain]) ?? [];
  return {
    code: id,
    name,
    type: 'GUARANTEE',
    cc_type: kind,
    mopFields: fields.map((code) => createPaymentField(code, language, code === 'CC_EXP' ? getCardExpiry() : null)),
  };
};

const createPlainPaymentOption = (code: string, name: string, type: string): PaymentOption => ({
  code,
  name,
  type,
  mopFields: [],
});

/**
 * Returns the ways to guarantee a room. If the room is sold by a reseller, the traveller's company pays in advance. An
 * independent hotel also offers to hold the room without a card.
 */
function createPaymentOptions(stay: PlannedStay, { traveller, language }: TravellerContext): PaymentOption[] {
  const { rooms, chain } = hotels[stay.hotel];
  if (rooms[stay.room].seller) {
    const name = translate(['Paid by your company', 'Payé par votre société'], language);
    return [createPlainPaymentOption('CONFIGURED_FOP', name, 'PREPAID')];
  }
  const cards = getProfile(traveller.loginName).cards.map((card) => createCardOption(card, stay, language));
  const other = createPlainPaymentOption(
    'GUAR_HOTEL_1',
    translate(['Other credit card', 'Autre carte de crédit'], language),
    'GUARANTEE',
  );
  const holdOption = createPlainPaymentOption(
    'HOLD',
    translate(['Hold until 6 pm', 'Garder jusqu’à 18 h'], language),
    'HOLD',
  );
  return [...cards, other, ...(chain ? [] : [holdOption])];
}

const createHotelCardTypes = (language: string): HotelCardType[] =>
  Object.entries(cardFields).map(([code, fields]) => ({
    code,
    description: cardKinds[code].name,
    mopFields: fields.map((field) => createPaymentField(field, language)),
  }));

export function createGuaranteeOffer(stays: PlannedStay[], context: TravellerContext): HotelGuaranteeOffer {
  const { cards } = getProfile(context.traveller.loginName);
  const hotelPaymentOptions = stays.map(
    (stay): HotelPaymentChoices => ({
      providerId: getGuaranteeProvider(stay),
      paymentOptions: createPaymentOptions(stay, context),
    }),
  );
  return {
    hotelsMopList: hotelPaymentOptions,
    mopDetails: [...new Set(hotelPaymentOptions.map(({ providerId }) => providerId))].map((providerId) => ({
      providerId,
      hotelMopDetails: createHotelCardTypes(context.language),
    })),
    hotelMop: cards.map(({ id, name }) => ({ code: id, name })),
    selected_hotel_mop: cards[0].id,
    readonly_hotel_mop: false,
  };
}
