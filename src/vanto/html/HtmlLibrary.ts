/**
 * The widget library for form fields and inner templates. Templates refer to it as "html", for example in
 * `{@html:Template}`.
 */
export default Vanto.classDefinition({
  $classpath: 'vanto.html.HtmlLibrary',
  $extends: 'vanto.widgetLibs.WidgetLib',
  $singleton: true,
  $prototype: {
    widgets: {
      TextInput: 'vanto.html.TextInput',
      TextArea: 'vanto.html.TextArea',
      Template: 'vanto.html.Template',
      CheckBox: 'vanto.html.CheckBox',
      RadioButton: 'vanto.html.RadioButton',
      Select: 'vanto.html.Select',
    } as const,
  },
});
