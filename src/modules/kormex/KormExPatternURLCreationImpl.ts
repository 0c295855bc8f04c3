/**
 * Returns the booking site's name for a module: "kormex" for both "modules/kormex/subcontrollers" and "modules.kormex".
 */
function getSiteModuleName(path: string): string {
  const packages = path.split(/[./]/);
  if (packages[0] === 'modules') packages.shift();
  if (packages.at(-1) === 'subcontrollers') packages.pop();
  return packages.join('/');
}

/**
 * Creates the URLs of the booking site's server actions. The action name "summary@checkout" stands for the action
 * "summary" of the module "checkout".
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.KormExPatternURLCreationImpl',
  $extends: 'vanto.modules.urlService.PatternURLCreationImpl',
  $constructor: function (actionUrlPattern?: string, i18nUrlPattern?: string) {
    this.$PatternURLCreationImpl.constructor.call(this, actionUrlPattern, i18nUrlPattern);
  },
  $prototype: {
    createActionUrl(moduleName: string, actionName = '', sessionId?: string): string {
      const [action, module = getSiteModuleName(moduleName)] = actionName.split('@');
      return this.$PatternURLCreationImpl.createActionUrl.call(this, module, action, sessionId);
    },
  },
});
