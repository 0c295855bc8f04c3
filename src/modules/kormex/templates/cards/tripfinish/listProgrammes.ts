import type { AirDeliveryOffer, FrequentFlyerProgramme } from '#kormex/records/booking/AirDeliveryOffer';

/** Returns the traveller's frequent-flyer programmes, without the null entries of the original list. */
export const listProgrammes = ({ frequentFlyer }: AirDeliveryOffer): FrequentFlyerProgramme[] =>
  (frequentFlyer ?? []).filter((programme) => programme !== null);
