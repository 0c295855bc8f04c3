/**
 * Maps the widget names of the touch library to the classpaths of their classes, in one shared
 * instance.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.touch.widgets.TouchWidgetLib',
  $extends: 'vanto.widgetLibs.WidgetLib',
  $singleton: true,
  $prototype: {
    widgets: {
      Slider: 'vanto.touch.widgets.Slider',
      DoubleSlider: 'vanto.touch.widgets.DoubleSlider',
      Button: 'vanto.touch.widgets.Button',
      Dialog: 'vanto.touch.widgets.Dialog',
      Popup: 'vanto.touch.widgets.Popup',
    } as const,
  },
});
