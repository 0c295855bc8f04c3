/**
 * Declares the event through which listeners learn that a reload has ended, successfully or not.
 */
export default Vanto.interfaceDefinition({
  $classpath: 'vanto.templates.IObjectLoading',
  $events: {
    objectLoaded: {
      description: 'The reload has finished.',
      properties: { object: 'The public wrapper of the new object. Missing if the object could not be created.' },
    },
  },
});
