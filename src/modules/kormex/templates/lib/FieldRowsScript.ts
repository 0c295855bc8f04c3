import type { FormField } from './FieldRow';

/** What the rows of a form know of their fields. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.FieldRowsScript',
  $prototype: {
    /** What a list does not offer is not chosen in it. */
    isGiven({ options, value }: FormField): boolean {
      return options ? options.some(({ code }) => String(code) === String(value ?? '')) : !!value;
    },
    /** What still has to be given can't be fixed. */
    isLocked(field: FormField): boolean {
      return !!field.isFixed && (this.isGiven(field) || !field.checks);
    },
  },
});
