import type { CustomField as FieldRecord } from '#kormex/records/booking/CustomField';
import type { Wording } from '../language';
import type { SiteCode } from './sites';

export interface CustomField {
  label: Wording;
  type: FieldRecord['type'];
  isMandatory?: true;
  /** What a field that can't be changed says. */
  fixed?: string;
  /** What a pattern asks for, and a text that fits it. */
  pattern?: { rule: RegExp; example: string };
  /** The choices of a list, with their names. */
  choices?: Record<string, Wording>;
  /** Codes of a long list, which are looked up. */
  codes?: string[];
}

interface CustomFields {
  /** Of the company's own. */
  company: CustomField[];
  /** What the airlines want to know. */
  airline: CustomField[];
}

/** Each is known by its place, from 1. */
export const customFields: Partial<Record<SiteCode, CustomFields>> = {
  KESTMAIN: {
    company: [
      { label: ['Employee number', 'Matricule'], type: 'FREE_TEXT', fixed: 'K-20417' },
      { label: ['Division', 'Division'], type: 'LIST', fixed: 'Locks and weirs' },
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
        choices: { OWN: ['Kestrel', 'Kestrel'], CUST: ['The customer', 'Le client'] },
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
        choices: { A: ['Aisle', 'Couloir'], W: ['Window', 'Hublot'] },
      },
      { label: ['Special meal', 'Repas spécial'], type: 'FREE_TEXT' },
    ],
  },
};
