import type { FormField } from './FieldRow';

/** Helper methods for the macros that render the fields of a form. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.FieldRowsScript',
  $prototype: {
    /** Whether the field has a value. In a drop-down list, only a value that is one of the options counts. */
    hasValue({ options, value }: FormField): boolean {
      return options ? options.some(({ code }) => String(code) === String(value ?? '')) : !!value;
    },
    /** Whether the traveller can't change the field. A field that still needs a value is never locked. */
    isLocked(field: FormField): boolean {
      return !!field.isFixed && (this.hasValue(field) || !field.checks);
    },
  },
});
