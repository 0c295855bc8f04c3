/** The application's own widgets. Templates can use them with the prefix "kormex". */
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
