/*
 * Turns the conditions of a fare family into the text lines of its fare rules, one set of lines
 * for each category code. A caller picks an entry of `fareRules` and passes `write` the family and
 * the fee as text. Only the penalties, voluntary changes, advance reservations and minimum stay
 * depend on the family; the other entries return fixed lines. `changeOrRefundFee` is a plain
 * number, so it has to be formatted before it is passed in.
 */
import type { Wording } from '../language';
import type { FareFamily } from './fares';

/**
 * `fee` is inserted into the lines as it stands, so it must already contain the currency.
 */
type RuleFormatter = (family: FareFamily, fee: string) => string[];

interface FareRule {
  name: Wording;
  /** Returns the lines of the rule as the reservation system shows them: in English and in capital letters. */
  write: RuleFormatter;
}

/**
 * The returned formatter ignores its arguments and hands out the same array on each call, so
 * callers must not modify the result.
 */
const createFixedRule =
  (...lines: string[]): RuleFormatter =>
  () =>
    lines;

/**
 * Serves both as the whole of `VC` and as the first page of `PE`, so an edit here changes both
 * categories. The indentation is part of the text: none for the heading, two spaces for the
 * period, four for the condition.
 */
const formatChangeRule: RuleFormatter = ({ change }, fee) => {
  if (change === 'free') return ['CHANGES', '  ANY TIME', '    CHANGES PERMITTED FOR REISSUE/REVALIDATION.'];
  if (change === 'no') return ['CHANGES', '  ANY TIME', '    TICKET IS NON-CHANGEABLE.'];
  return [
    'CHANGES',
    '  BEFORE DEPARTURE',
    `    CHARGE ${fee} FOR REISSUE/REVALIDATION.`,
    '  AFTER DEPARTURE',
    `    CHARGE ${fee} FOR REISSUE/REVALIDATION.`,
    '    CHANGES NOT PERMITTED IN CASE OF NO-SHOW.',
  ];
};

const formatRefundRule: RuleFormatter = ({ refund }, fee) => {
  if (refund === 'free') return ['CANCELLATIONS', '  ANY TIME', '    TICKET IS REFUNDABLE.'];
  if (refund === 'fee') return ['CANCELLATIONS', '  BEFORE DEPARTURE', `    CHARGE ${fee} FOR REFUND.`];
  // Reached for each value other than 'free' and 'fee'. LIGHT and CLASSIC, both with 'no', get
  // these four lines.
  return ['CANCELLATIONS', '  ANY TIME', '    TICKET IS NON-REFUNDABLE.', '    UNUSED TAXES ARE REFUNDABLE.'];
};

/** The line that marks the end of a page in the output of the reservation system. */
const endOfPage = '>';

/** The fee in euros for a change or a refund that isn't free. */
export const changeOrRefundFee = 60;

/** The fare rules, by the code of their category. */
export const fareRules: Record<string, FareRule> = {
  PE: {
    name: ['Penalties', 'Pénalités'],
    // Each of the two parts is closed by its own page marker. CLASSIC, for example, gives six
    // lines on changes, a marker, four lines on refunds and a marker, twelve in all.
    write: (family, fee) => [...formatChangeRule(family, fee), endOfPage, ...formatRefundRule(family, fee), endOfPage],
  },
  SU: {
    name: ['Surcharges', 'Suppléments'],
    write: createFixedRule('NO SURCHARGES APPLY.', 'AIRPORT TAXES MAY CHANGE.'),
  },
  AP: {
    name: ['Advance reservations and ticketing', 'Réservation et émission'],
    // `group` is an index into `fareGroups`, so reordering those columns would change which fares
    // get the 7-day rule. With 0 it applies to LIGHT, BASE, BASIC and SAVER.
    write: ({ group }) => [
      group === 0 ? 'RESERVATIONS ARE REQUIRED AT LEAST 7 DAYS BEFORE DEPARTURE.' : 'NO ADVANCE RESERVATION REQUIRED.',
      'TICKETING MUST BE COMPLETED WITHIN 24 HOURS AFTER RESERVATIONS ARE MADE.',
    ],
  },
  TE: {
    name: ['Ticket endorsement', 'Mentions du billet'],
    write: createFixedRule('THE TICKET MUST SHOW: FARE RESTRICTIONS APPLY.'),
  },
  SO: { name: ['Stopovers', 'Escales'], write: createFixedRule('NO STOPOVERS PERMITTED.') },
  TF: { name: ['Transfers', 'Correspondances'], write: createFixedRule('2 TRANSFERS PERMITTED IN EACH DIRECTION.') },
  EL: { name: ['Eligibility', 'Bénéficiaires'], write: createFixedRule('VALID FOR ADULT PASSENGERS.') },
  FL: {
    name: ['Flight application', 'Vols concernés'],
    write: createFixedRule('VALID ON THE FLIGHTS OF THE TICKET ONLY.'),
  },
  MN: {
    name: ['Minimum stay', 'Séjour minimum'],
    // Depends on the same group index as `AP`: LIGHT (0) has a minimum stay, FLEX (2) has none.
    write: ({ group }) => [group === 0 ? 'TRAVEL BACK NOT BEFORE THE DAY AFTER DEPARTURE.' : 'NO MINIMUM STAY.'],
  },
  MX: {
    name: ['Maximum stay', 'Séjour maximum'],
    write: createFixedRule('TRAVEL BACK NO LATER THAN 12 MONTHS AFTER DEPARTURE.'),
  },
  BO: { name: ['Blackout dates', 'Dates exclues'], write: createFixedRule('NO BLACKOUT DATES APPLY.') },
  SE: { name: ['Seasonality', 'Saisons'], write: createFixedRule('PERMITTED ALL YEAR.') },
  DA: { name: ['Day and time', 'Jours et heures'], write: createFixedRule('PERMITTED ON ALL DAYS AT ALL TIMES.') },
  SR: {
    name: ['Sales restrictions', 'Restrictions de vente'],
    write: createFixedRule('SALE IS RESTRICTED TO CORPORATE ACCOUNTS.'),
  },
  TR: {
    name: ['Travel restrictions', 'Restrictions de voyage'],
    write: createFixedRule('VALID FOR TRAVEL WITHIN 11 MONTHS.'),
  },
  MD: {
    name: ['Miscellaneous data', 'Divers'],
    write: createFixedRule('COMBINABLE WITH OTHER FARES OF THE SAME AIRLINE.'),
  },
  VC: { name: ['Voluntary changes', 'Modifications volontaires'], write: formatChangeRule },
};

/** The texts for a short summary of the fare rules. */
export const ruleSummaryTexts = {
  change: ['Change', 'Modification'],
  refund: ['Refund', 'Remboursement'],
  stay: ['Stay', 'Séjour'],
  before: ['Before departure', 'Avant le départ'],
  after: ['After departure', 'Après le départ'],
  noShow: ['No-show', 'Non-présentation'],
  no: ['Not allowed', 'Non autorisé'],
  free: ['Free of charge', 'Sans frais'],
  fee: ['Charge of', 'Frais de'],
  maxStay: ['Travel back within 12 months', 'Retour dans les 12 mois'],
} satisfies Record<string, Wording>;
