/** The company's fields, or a provider's. */
export type CustomFieldKind = 'CF' | 'providerCF';

const prefix = 'PROVIDER_';

/** Names a field where those of both kinds are kept together, as both count from 1. */
export const findFieldKey = (kind: CustomFieldKind, id: number): string => (kind === 'CF' ? '' : prefix) + id;

/** The number of a field by which the site knows it. */
export const findFieldNumber = (key: string | number | null | undefined): string =>
  String(key ?? '').replace(prefix, '');
