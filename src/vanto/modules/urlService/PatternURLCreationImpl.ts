import type { ServiceSpec } from '../RequestObject';

/** Every "${name}" of the pattern replaced by its value. */
function fill(pattern: string, values: Record<string, string | undefined>): string {
  let url = pattern;
  for (const [name, value] of Object.entries(values)) url = url.replaceAll(`\${${name}}`, () => value ?? '');
  return url;
}

/** Makes addresses from two patterns with the placeholders of the module, the action, the session and the locale. */
export default Vanto.classDefinition({
  $classpath: 'vanto.modules.urlService.PatternURLCreationImpl',
  $implements: ['vanto.modules.urlService.IUrlService'],
  $fields: {} as { actionUrlPattern: string; i18nUrlPattern: string },
  $constructor: function (actionUrlPattern?: string, i18nUrlPattern?: string) {
    this.actionUrlPattern = actionUrlPattern ?? '';
    this.i18nUrlPattern = i18nUrlPattern ?? '';
  },
  $prototype: {
    createActionUrl(moduleName: string, actionName?: string, sessionId?: string): string {
      return fill(this.actionUrlPattern, { moduleName, actionName, sessionId });
    },

    createServiceUrl(moduleName: string, serviceSpec: ServiceSpec, sessionId?: string): string {
      return this.createActionUrl(moduleName, serviceSpec.actionName, sessionId);
    },

    createI18nUrl(moduleName: string, sessionId?: string, locale?: string): string {
      return fill(this.i18nUrlPattern, { moduleName, sessionId, locale });
    },
  },
});
