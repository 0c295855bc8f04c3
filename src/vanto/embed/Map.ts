import type { TemplateContext } from '../templates/engineTypes';

interface MapWidgetConfiguration {
  id: string;
  provider: string;
  initArgs?: unknown;
  loadingIndicator?: boolean;
}

/** A widget that shows a map of the map service given by `provider`. */
export default Vanto.classDefinition({
  $classpath: 'vanto.embed.Map',
  $extends: 'vanto.embed.Element',
  $dependencies: ['vanto.embed.controllers.MapController'],
  $constructor: function (cfg: MapWidgetConfiguration, context: TemplateContext, lineNumber: number): void {
    this.$Element.constructor.call(this, cfg, context, lineNumber);
    const { id, provider, initArgs, loadingIndicator } = cfg;
    const controller = vanto.embed.controllers.MapController;
    this._cfg = { ...this._cfg, controller, args: { id, provider, initArgs, loadingIndicator } };
  },
  $prototype: {
    _cfgBean: 'vanto.embed.CfgBeans.MapCfg',
  },
});
