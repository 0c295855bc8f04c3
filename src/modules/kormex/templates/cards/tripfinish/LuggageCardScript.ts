import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** The bags of low-cost flights, for each bound. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.LuggageCardScript',
  $fields: {} as { data: TripFinishCardData<'others'> },
  $prototype: {},
});
