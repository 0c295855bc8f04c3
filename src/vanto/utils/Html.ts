import type { HtmlAttributes } from '../templates/SectionConfiguration';

const serializedTags = /^(?:input|select|textarea|keygen)/i;
const unsentTypes = /^(?:submit|button|image|reset|file)$/i;

/** Such a name alone turns the attribute on, whatever its text says. */
const switches = /^(?:autofocus|checked|disabled|multiple|nowrap|readonly|selected)$/;

function isSent(field: HTMLInputElement): boolean {
  if (!field.name || !serializedTags.test(field.nodeName) || unsentTypes.test(field.type)) return false;
  return !field.matches(':disabled') && (field.checked || !/^(?:checkbox|radio)$/i.test(field.type));
}

/** What a field sends: of a list all that is chosen and can be. */
function listValues(field: HTMLInputElement | HTMLSelectElement): string[] {
  if (!('selectedOptions' in field)) return [field.value];
  return [...field.selectedOptions].filter((option) => !option.matches(':disabled')).map(({ value }) => value);
}

function writeAttribute(name: string, value: unknown): string {
  const isOff = value === false && switches.test(name);
  return isOff ? '' : ` ${name}="${vanto.utils.String.encodeForQuotedHTMLAttribute(String(value ?? ''))}"`;
}

/** Writes attributes and reads forms. */
export default Vanto.classDefinition({
  $classpath: 'vanto.utils.Html',
  $singleton: true,
  $dependencies: ['vanto.templates.DomElementWrapper', 'vanto.utils.Json', 'vanto.utils.String'],
  $statics: {
    datasetRegex: /^\w+$/,

    INVALID_CONFIGURATION: 'Invalid attribute %1.',
    INVALID_DATASET_KEY: 'Invalid dataset key %1. Dataset keys can contain only [a-zA-Z0-9_]',
  },
  $prototype: {
    /** The attributes of a record as they stand in a tag. */
    buildAttributeList(attributes: HtmlAttributes): string {
      let markup = '';
      for (const [name, value] of Object.entries(attributes)) {
        if (vanto.utils.Json.isMetadata(name)) continue;
        if (name === 'classList') markup += writeAttribute('class', [value].flat().join(' '));
        else if (name === 'dataset') markup += this._buildDataset(value as Record<string, unknown>);
        else if (vanto.templates.DomElementWrapper.attributesWhiteList.test(name) && !(value instanceof Object))
          markup += writeAttribute(name, value);
        else this.$logError(this.INVALID_CONFIGURATION, [name]);
      }
      return markup;
    },

    /** A key with a hyphen is warned about and written; one that would break the tag is left out. */
    _buildDataset(dataset: Record<string, unknown> | null): string {
      let markup = '';
      for (const [key, value] of Object.entries(dataset ?? {})) {
        if (vanto.utils.Json.isMetadata(key)) continue;
        if (!this.datasetRegex.test(key)) this.$logWarn(this.INVALID_DATASET_KEY, [key]);
        if (!/[\s"'<>/=]/.test(key)) markup += writeAttribute(`data-${key}`, value);
      }
      return markup;
    },

    /** The fields of a form as a form body. */
    serializeForm(form: HTMLFormElement): string {
      return (Array.from(form.elements) as HTMLInputElement[])
        .filter(isSent)
        .flatMap((field) => listValues(field).map((value) => [field.name, value.replace(/\r?\n/g, '\r\n')]))
        .map((pair) => pair.map(encodeURIComponent).join('='))
        .join('&')
        .replaceAll('%20', '+');
    },
  },
});
