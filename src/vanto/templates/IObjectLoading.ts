export default Vanto.interfaceDefinition({
  $classpath: 'vanto.templates.IObjectLoading',
  $events: {
    objectLoaded: {
      description: 'The new object is there.',
      properties: { object: 'Its public wrapper; nothing when it could not be created.' },
    },
  },
});
