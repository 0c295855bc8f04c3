import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** Who approves the trip. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.ApprovalCardScript',
  $fields: {} as { data: TripFinishCardData<'others'> },
  $prototype: {},
});
