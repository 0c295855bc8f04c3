/** "modules/kormex/subcontrollers" and "modules.kormex" both stand for the booking site's module "kormex". */
function findModule(path: string): string {
  const packages = path.split(/[./]/);
  if (packages[0] === 'modules') packages.shift();
  if (packages.at(-1) === 'subcontrollers') packages.pop();
  return packages.join('/');
}

/** Makes the addresses of the booking site's actions; an action "name@module" is that of another module. */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.KormExPatternURLCreationImpl',
  $extends: 'vanto.modules.urlService.PatternURLCreationImpl',
  $constructor: function (actionUrlPattern?: string, i18nUrlPattern?: string) {
    this.$PatternURLCreationImpl.constructor.call(this, actionUrlPattern, i18nUrlPattern);
  },
  $prototype: {
    createActionUrl(moduleName: string, actionName = '', sessionId?: string): string {
      const [action, module = findModule(moduleName)] = actionName.split('@');
      return this.$PatternURLCreationImpl.createActionUrl.call(this, module, action, sessionId);
    },
  },
});
