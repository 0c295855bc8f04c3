/**
 * Declares what the touch button can be configured with: the properties of an HTML element plus
 * `isLink` and `delay`. `delay` has no default here, as the widget itself falls back to 30.
 */
export default Vanto.beanDefinitions({
  $package: 'vanto.touch.widgets.ButtonCfg',
  $description: 'Configuration of the touch button.',
  $namespaces: { json: 'vanto.core.JsonTypes', html: 'vanto.html.beans.ElementCfg' },
  $beans: {
    Properties: {
      $type: 'html:Properties',
      $properties: {
        isLink: {
          $type: 'json:Boolean',
          $description: 'Whether the button looks and behaves like a link.',
          $default: false,
        },
        delay: {
          $type: 'json:Integer',
          $description: 'The delay in milliseconds before a touched button looks pressed.',
        },
      },
    },
  },
});
