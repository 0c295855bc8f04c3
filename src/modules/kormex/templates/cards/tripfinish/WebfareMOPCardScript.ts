import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** How the low-cost flights are paid. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.WebfareMOPCardScript',
  $fields: {} as { data: TripFinishCardData<'air'> },
  $prototype: {},
});
