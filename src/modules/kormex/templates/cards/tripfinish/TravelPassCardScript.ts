import type { SpecialProgram } from '#kormex/records/booking/AirPaymentOffer';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** Whether the travel pass pays. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.TravelPassCardScript',
  $fields: {} as {
    data: {
      multiPassCard: boolean;
      specialProgram: SpecialProgram;
      label: TripFinishCardData['label'];
      config: TripFinishCardData['config'];
    };
  },
  $prototype: {},
});
