import { dangerousLayer, type LayerFields } from './dangerousLayer';

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.DangerousGoodsScript',
  $fields: {} as LayerFields,
  $prototype: dangerousLayer,
});
