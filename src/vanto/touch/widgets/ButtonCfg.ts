export default Vanto.beanDefinitions({
  $package: 'vanto.touch.widgets.ButtonCfg',
  $description: 'Configuration of the touch button.',
  $namespaces: { json: 'vanto.core.JsonTypes', html: 'vanto.html.beans.ElementCfg' },
  $beans: {
    Properties: {
      $type: 'html:Properties',
      $properties: {
        isLink: { $type: 'json:Boolean', $description: 'Whether it looks and behaves as a link.', $default: false },
        delay: { $type: 'json:Integer', $description: 'Milliseconds until it looks pressed.' },
      },
    },
  },
});
