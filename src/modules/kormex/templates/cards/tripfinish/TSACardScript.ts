import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** What the security authority asks about the passenger. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.TSACardScript',
  $fields: {} as { data: TripFinishCardData<'others'> },
  $prototype: {},
});
