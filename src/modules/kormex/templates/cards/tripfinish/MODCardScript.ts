import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** How the tickets reach the traveller, and who they are. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.MODCardScript',
  $fields: {} as { data: TripFinishCardData<'air' | 'rail'> },
  $prototype: {},
});
