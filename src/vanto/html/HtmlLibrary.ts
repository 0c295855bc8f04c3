/** Widgets that write plain html elements and sub-templates, written "html" in templates. */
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
