/** The application's own widgets, written "kormex" in templates. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.widgets.KoRMMobileWidgetsLib',
  $extends: 'vanto.widgetLibs.WidgetLib',
  $singleton: true,
  $prototype: {
    widgets: {
      CardDate: 'modules.kormex.widgets.CardDateWidget',
      CardCheckInCheckOut: 'modules.kormex.widgets.CardCheckInCheckOutWidget',
    } as const,
  },
});
