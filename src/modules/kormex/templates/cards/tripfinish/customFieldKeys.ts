/** Who has defined a custom field: the traveller's company ("CF") or a provider ("providerCF"). */
export type CustomFieldKind = 'CF' | 'providerCF';

const prefix = 'PROVIDER_';

/**
 * Returns the key under which a custom field is stored. The keys of provider fields have a prefix, because a company
 * field can have the same number.
 */
export const getCustomFieldKey = (kind: CustomFieldKind, id: number): string => (kind === 'CF' ? '' : prefix) + id;

/** Returns the number that identifies a custom field on the booking site. This is the key without its prefix. */
export const getCustomFieldNumber = (key: string | number | null | undefined): string =>
  String(key ?? '').replace(prefix, '');
