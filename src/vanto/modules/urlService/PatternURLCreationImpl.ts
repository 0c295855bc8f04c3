import type { ServiceSpec } from '../RequestObject';

function fillPlaceholders(pattern: string, values: Record<string, string | undefined>): string {
  let url = pattern;
  for (const [name, value] of Object.entries(values)) url = url.replaceAll(`\${${name}}`, () => value ?? '');
  return url;
}

/**
 * Creates URLs from two patterns, one for server actions and one for resource files. The patterns can contain
 * placeholders for the module, the session, and the action or locale.
 */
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
      return fillPlaceholders(this.actionUrlPattern, { moduleName, actionName, sessionId });
    },

    createServiceUrl(moduleName: string, serviceSpec: ServiceSpec, sessionId?: string): string {
      return this.createActionUrl(moduleName, serviceSpec.actionName, sessionId);
    },

    createI18nUrl(moduleName: string, sessionId?: string, locale?: string): string {
      return fillPlaceholders(this.i18nUrlPattern, { moduleName, sessionId, locale });
    },
  },
});
