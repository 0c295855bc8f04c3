import type { AirDeliveryOffer, FrequentFlyerProgramme } from '#kormex/records/booking/AirDeliveryOffer';

/** The traveller's programmes, without the empty places between them. */
export const listProgrammes = ({ frequentFlyer }: AirDeliveryOffer): FrequentFlyerProgramme[] =>
  (frequentFlyer ?? []).filter((programme) => programme !== null);
