/** The library of widgets that show content from outside their template. Its prefix in templates is "embed". */
export default Vanto.classDefinition({
  $classpath: 'vanto.embed.EmbedLib',
  $extends: 'vanto.widgetLibs.WidgetLib',
  $singleton: true,
  $prototype: {
    widgets: {
      Element: 'vanto.embed.Element',
      Map: 'vanto.embed.Map',
      Placeholder: 'vanto.embed.Placeholder',
    } as const,
  },
});
