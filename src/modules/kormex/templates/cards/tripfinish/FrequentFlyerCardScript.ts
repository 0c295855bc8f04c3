import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** The frequent-flyer programme for each airline. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.FrequentFlyerCardScript',
  $fields: {} as { data: TripFinishCardData },
  $prototype: {},
});
