import type { CustomField as FieldRecord } from '#kormex/records/booking/CustomField';
import type { Wording } from '../language';
import type { SiteCode } from './sites';

export interface CustomField {
  label: Wording;
  type: FieldRecord['type'];
  isMandatory?: true;
  /** The value of a field that the traveller can't change. */
  fixedValue?: string;
  /** The pattern that the entered text must match, and an example that matches it. */
  pattern?: { rule: RegExp; example: string };
  /** The values of a list, each with its name. */
  options?: Record<string, Wording>;
  /** The values of a long list. The application requests them separately. */
  codes?: string[];
}

interface CustomFields {
  /** The company's own fields. */
  company: CustomField[];
  /** The fields that the airlines ask for, such as the preferred seat. */
  airline: CustomField[];
}

/**
 * The custom fields of the checkout form, by site. A field is identified by its position in its list, counted from 1.
 */
export const customFields: Partial<Record<SiteCode, CustomFields>> = {
  KESTMAIN: {
    company: [
      { label: ['Employee number', 'Matricule'], type: 'FREE_TEXT', fixedValue: 'K-20417' },
      { label: ['Division', 'Division'], type: 'LIST', fixedValue: 'Locks and weirs' },
      {
        label: ['Cost centre, such as C-4410', 'Centre de coûts, tel que C-4410'],
        type: 'PATTERN',
        isMandatory: true,
        pattern: { rule: /^C-\d{4}$/, example: 'C-4410' },
      },
      {
        label: ['Who pays', 'Qui paie'],
        type: 'LIST',
        isMandatory: true,
        options: { OWN: ['Kestrel', 'Kestrel'], CUST: ['The customer', 'Le client'] },
      },
      {
        label: ['Customer', 'Client'],
        type: 'LIST',
        codes: ['ALBERTKANAAL', 'BODENSEE', 'DELTADIENST', 'EIDERSPERRWERK', 'MAASVLAKTE', 'RHONE-AVAL', 'SAVA'],
      },
      { label: ['Budget PIN', 'Code du budget'], type: 'PASSWORD' },
      { label: ['Note for the travel desk', 'Note pour l’agence'], type: 'FREE_TEXT' },
    ],
    airline: [
      {
        label: ['Seat', 'Siège'],
        type: 'LIST',
        options: { A: ['Aisle', 'Couloir'], W: ['Window', 'Hublot'] },
      },
      { label: ['Special meal', 'Repas spécial'], type: 'FREE_TEXT' },
    ],
  },
};
