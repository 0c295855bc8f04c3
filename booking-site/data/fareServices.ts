/*
 * Defines which services come with each fare, in two tables joined by the service name. The first
 * gives a service its category code and its name in two languages, and the second sorts service
 * names by status for each family. The keys of the second table equal the `code` values in
 * `fareFamilies`, so a family added there needs an entry here under the same code.
 */
import type { Wording } from '../language';

/** The services that a fare can include, each with the code of its category and its name. */
export const fareServices = {
  carryOn: ['BG', ['Cabin bag', 'Bagage cabine']],
  bag: ['BG', ['Checked bag up to 23 kg', 'Bagage en soute jusqu’à 23 kg']],
  secondBag: ['BG', ['Second checked bag', 'Deuxième bagage en soute']],
  snack: ['ML', ['Snack and drink', 'Collation et boisson']],
  meal: ['ML', ['Hot meal', 'Repas chaud']],
  seat: ['SA', ['Seat reservation', 'Choix du siège']],
  miles: ['FF', ['Miles', 'Miles']],
  lounge: ['LG', ['Lounge', 'Salon']],
  standby: ['SB', ['Earlier flight on the same day', 'Vol plus tôt le même jour']],
  wifi: ['IE', ['Wi-Fi', 'Wi-Fi']],
} satisfies Record<string, [type: string, name: Wording]>;

/**
 * The exact keys are known here because `fareServices` uses `satisfies` instead of a type
 * annotation, which would widen them to `string`. A misspelt service in `familyServices` therefore
 * fails to compile. The type doesn't require a family to list every service: LIGHT, for instance,
 * says nothing about 'meal' or 'wifi'.
 */
type ServiceName = keyof typeof fareServices;

/** The services of each fare family: those that are included ("INC"), cost extra ("CHA") or aren't offered ("NOF"). */
export const familyServices: Record<string, Record<'INC' | 'CHA' | 'NOF', ServiceName[]>> = {
  LIGHT: { INC: ['carryOn', 'snack'], CHA: ['bag', 'seat'], NOF: ['standby', 'lounge'] },
  BASE: { INC: ['carryOn', 'bag', 'snack'], CHA: ['secondBag', 'seat'], NOF: ['standby', 'lounge'] },
  CLASSIC: { INC: ['carryOn', 'bag', 'snack', 'miles'], CHA: ['secondBag', 'seat'], NOF: ['standby', 'lounge'] },
  FLEX: { INC: ['carryOn', 'bag', 'snack', 'seat', 'miles', 'standby'], CHA: ['secondBag', 'wifi'], NOF: ['lounge'] },
  PREMIUM: { INC: ['carryOn', 'bag', 'secondBag', 'meal', 'seat', 'miles'], CHA: ['wifi'], NOF: ['lounge'] },
  BUSINESS: {
    INC: ['carryOn', 'bag', 'secondBag', 'meal', 'seat', 'miles', 'lounge', 'standby', 'wifi'],
    CHA: [],
    NOF: [],
  },
  FIRST: {
    INC: ['carryOn', 'bag', 'secondBag', 'meal', 'seat', 'miles', 'lounge', 'standby', 'wifi'],
    CHA: [],
    NOF: [],
  },
  BASIC: { INC: [], CHA: ['carryOn', 'bag', 'seat', 'snack'], NOF: ['standby'] },
  PLUS: { INC: ['carryOn', 'bag', 'seat'], CHA: ['snack', 'secondBag'], NOF: ['lounge'] },
  SAVER: { INC: ['carryOn'], CHA: ['snack'], NOF: ['standby'] },
  ANYTIME: { INC: ['carryOn', 'standby'], CHA: ['snack'], NOF: [] },
  FIRSTCL: { INC: ['carryOn', 'meal', 'seat', 'wifi'], CHA: [], NOF: [] },
};
