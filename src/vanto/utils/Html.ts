import type { HtmlAttributes } from '../templates/SectionConfiguration';

const serializedTags = /^(?:input|select|textarea|keygen)/i;
const unsubmittedTypes = /^(?:submit|button|image|reset|file)$/i;

/** Boolean attributes. Their mere presence turns them on, whatever their value is. */
const booleanAttributes = /^(?:autofocus|checked|disabled|multiple|nowrap|readonly|selected)$/;

function isSubmittedField(field: HTMLInputElement): boolean {
  if (!field.name || !serializedTags.test(field.nodeName) || unsubmittedTypes.test(field.type)) return false;
  return !field.matches(':disabled') && (field.checked || !/^(?:checkbox|radio)$/i.test(field.type));
}

/** Returns the values that a field submits. For a select list, these are the selected options that aren't disabled. */
function getSubmittedValues(field: HTMLInputElement | HTMLSelectElement): string[] {
  if (!('selectedOptions' in field)) return [field.value];
  return [...field.selectedOptions].filter((option) => !option.matches(':disabled')).map(({ value }) => value);
}

function buildAttribute(name: string, value: unknown): string {
  const isOff = value === false && booleanAttributes.test(name);
  return isOff ? '' : ` ${name}="${vanto.utils.String.encodeForQuotedHTMLAttribute(String(value ?? ''))}"`;
}

/** Creates the markup of attributes, and serialises forms. */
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
    buildAttributeList(attributes: HtmlAttributes): string {
      let markup = '';
      for (const [name, value] of Object.entries(attributes)) {
        if (vanto.utils.Json.isMetadata(name)) continue;
        if (name === 'classList') markup += buildAttribute('class', [value].flat().join(' '));
        else if (name === 'dataset') markup += this._buildDataAttributes(value as Record<string, unknown>);
        else if (vanto.templates.DomElementWrapper.attributesWhiteList.test(name) && !(value instanceof Object))
          markup += buildAttribute(name, value);
        else this.$logError(this.INVALID_CONFIGURATION, [name]);
      }
      return markup;
    },

    /**
     * Returns the markup for `data-` attributes. A key with a hyphen or another special character causes a warning. It
     * is omitted only if it would break the tag.
     */
    _buildDataAttributes(dataset: Record<string, unknown> | null): string {
      let markup = '';
      for (const [key, value] of Object.entries(dataset ?? {})) {
        if (vanto.utils.Json.isMetadata(key)) continue;
        if (!this.datasetRegex.test(key)) this.$logWarn(this.INVALID_DATASET_KEY, [key]);
        if (!/[\s"'<>/=]/.test(key)) markup += buildAttribute(`data-${key}`, value);
      }
      return markup;
    },

    /** Returns the fields of a form as a URL-encoded request body. */
    serializeForm(form: HTMLFormElement): string {
      return (Array.from(form.elements) as HTMLInputElement[])
        .filter(isSubmittedField)
        .flatMap((field) => getSubmittedValues(field).map((value) => [field.name, value.replace(/\r?\n/g, '\r\n')]))
        .map((pair) => pair.map(encodeURIComponent).join('='))
        .join('&')
        .replaceAll('%20', '+');
    },
  },
});
