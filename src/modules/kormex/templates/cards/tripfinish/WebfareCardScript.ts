import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** Bags and boarding of low-cost flights. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.WebfareCardScript',
  $fields: {} as { data: TripFinishCardData<'others'> },
  $prototype: {},
});
