import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';

/** The company's own fields, or the provider's. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.CustomFieldsCardScript',
  $fields: {} as { data: TripFinishCardData<'others'> & { cfType: 'CF' | 'providerCF' } },
  $prototype: {},
});
