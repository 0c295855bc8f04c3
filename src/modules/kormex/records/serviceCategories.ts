import type { LabelKey } from './ResourceSections';

type ServiceCategory<Key = LabelKey<'fareFamily'>> = Key extends `category_${infer Code}` ? Code : never;

/** The kinds of services of a fare that the application has names for, in the order in which they are shown. */
export const serviceCategories = 'BF BG CO FF GT IE LG MD ML PT RO SA SB ST TS UN UP'.split(' ') as ServiceCategory[];
