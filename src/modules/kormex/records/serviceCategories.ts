import type { LabelKey } from './ResourceSections';

type ServiceCategory<Key = LabelKey<'fareFamily'>> = Key extends `category_${infer Code}` ? Code : never;

/**
 * The categories of services that a fare can include, such as "BG" for baggage, in the order in which they are shown.
 * The application has a name for each of them.
 */
export const serviceCategories = 'BF BG CO FF GT IE LG MD ML PT RO SA SB ST TS UN UP'.split(' ') as ServiceCategory[];
