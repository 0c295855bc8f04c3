/*
 * Translates the hotel shopper's texts for one language in a single step, from a table of English
 * and French pairs.
 */
import { translate, type Wording } from '../language';
import type { TextName } from './records';

/**
 * The annotation ties the table to `TextName`: the compiler reports a name without a wording as
 * well as a wording without a name.
 */
const texts: Record<TextName, Wording> = {
  checkIn: ['Check-in', 'Arrivée'],
  checkOut: ['Check-out', 'Départ'],
  choose: ['Choose', 'Choisir'],
  city: ['City', 'Ville'],
  close: ['Close', 'Fermer'],
  failed: [
    'The hotels could not be asked for. Please try again.',
    'Les hôtels n’ont pas pu être demandés. Veuillez réessayer.',
  ],
  from: ['from', 'dès'],
  missingCity: ['Choose a city from the list', 'Choisissez une ville dans la liste'],
  nothing: ['No hotel found', 'Aucun hôtel trouvé'],
  outOfPolicy: ['Out of policy', 'Hors politique voyage'],
  perNight: ['per night', 'par nuit'],
  rooms: ['Rooms', 'Chambres'],
  terms: ['Terms and conditions', 'Conditions'],
  wrongDates: ['Check-out must be after check-in', 'Le départ doit suivre l’arrivée'],
};

/**
 * The cast is needed because `Object.fromEntries` forgets the names. It holds because `map` keeps
 * every entry of the table.
 */
export const writeTexts = (language: string): Record<TextName, string> =>
  Object.fromEntries(Object.entries(texts).map(([name, text]) => [name, translate(text, language)])) as Record<
    TextName,
    string
  >;
