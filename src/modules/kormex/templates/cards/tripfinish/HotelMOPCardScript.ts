import type { TripFinishCardData, TripFinishStep } from '#kormex/records/booking/TripFinishCardData';

/** How each hotel is guaranteed. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.HotelMOPCardScript',
  $fields: {} as { data: TripFinishCardData<'hotel'> & { flowElements: { elementName: TripFinishStep }[] } },
  $prototype: {},
});
