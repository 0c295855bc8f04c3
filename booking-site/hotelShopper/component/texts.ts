/*
 * Holds the wording of the hotel search in English and French and turns it into one flat set of
 * strings for a single language. The names in the table are the only list of texts: the `Texts`
 * type is derived from them, and `getTexts` translates every entry at once, so its callers never
 * handle the pairs.
 */
import { translate, type Wording } from '../../language';

/**
 * In each pair, English comes first and French second. With `satisfies`, the compiler checks the
 * pairs but still knows each name, whereas an annotation as `Record<string, Wording>` would reduce
 * `keyof typeof texts` to `string`.
 */
const texts = {
  checkIn: ['Check-in', 'Arrivée'],
  checkOut: ['Check-out', 'Départ'],
  choose: ['Choose', 'Choisir'],
  city: ['City', 'Ville'],
  conditions: ['Purchase Conditions', 'Conditions d’achat'],
  failed: [
    'The hotels could not be loaded. Please try again.',
    'Les hôtels n’ont pas pu être chargés. Veuillez réessayer.',
  ],
  from: ['from', 'dès'],
  filter: ['Filter / Sort', 'Filtrer / Trier'],
  missingCity: ['Choose a city from the list', 'Choisissez une ville dans la liste'],
  noHotels: ['No hotel found', 'Aucun hôtel trouvé'],
  onlyInPolicy: ['Only within the travel policy', 'Seulement selon la politique voyage'],
  outOfPolicy: ['Out of policy', 'Hors politique voyage'],
  price: ['Lowest price first', 'Les moins chers d’abord'],
  perNight: ['per night', 'par nuit'],
  soldBy: ['Sold by', 'Vendue par'],
  sort: ['Sort by', 'Trier par'],
  starCount: ['stars', 'étoiles'],
  stars: ['Most stars first', 'Les plus étoilés d’abord'],
  total: ['in total', 'au total'],
  wrongDates: ['Check-out must be after check-in', 'Le départ doit suivre l’arrivée'],
} satisfies Record<string, Wording>;

export type Texts = Record<keyof typeof texts, string>;

/** Returns the texts of the hotel search in the given language, or in English if there is no translation. */
export const getTexts = (language: string): Texts =>
  Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, translate(text, language)])) as Texts;
