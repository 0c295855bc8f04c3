/** Widgets that hold content from outside their template, written "embed" in templates. */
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
