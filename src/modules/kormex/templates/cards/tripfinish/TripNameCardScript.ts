/**
 * Declares the shape of the data for a trip's name and reason, and adds no methods or defaults.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.TripNameCardScript',
  $fields: {} as {
    data: {
      tripReason: string;
      tripName: string;
      tripReasonDescription: string;
      tripNameReadOnly: boolean;
      isTripReasonDescriptionMandatory: boolean;
      isTripReasonDescriptionEnabled: boolean;
    };
  },
  $prototype: {},
});
