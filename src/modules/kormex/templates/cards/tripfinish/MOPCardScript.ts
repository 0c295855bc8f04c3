import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** How the flights, or the trains, are paid. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.MOPCardScript',
  $fields: {} as { data: TripFinishCardData<'air' | 'rail'> },
  $prototype: {},
});
