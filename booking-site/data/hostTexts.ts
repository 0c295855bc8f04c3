import { siteLanguages } from '../../src/resources/languages';
import { translate, type Wording } from '../language';

/**
 * The texts of calendar entries for trips. The mail client that embeds the application replaces the placeholders in
 * braces.
 */
const calendarEntryTexts: Record<string, Wording> = {
  air_subject: ['Flight {FLIGHT} to {ECITY}', 'Vol {FLIGHT} à destination de {ECITY}'],
  air_place: ['{BCITY} airport, terminal {BTERMINAL}', 'Aéroport de {BCITY}, terminal {BTERMINAL}'],
  air_summary: [
    'Leaves {BCITY} at {BTIME}, arrives in {ECITY} at {ETIME}. Booking {PNR}',
    'Départ de {BCITY} à {BTIME}, arrivée à {ECITY} à {ETIME}. Dossier {PNR}',
  ],
  air_subjectCheckin: ['Check in for flight {FLIGHT} to {ECITY}', 'Enregistrement du vol {FLIGHT} pour {ECITY}'],
  air_summaryCheckin: ['The flight leaves at {BTIME}. Booking {PNR}', 'Le vol part à {BTIME}. Dossier {PNR}'],
  train_subject: ['Train {TRAIN} to {ECITY}', 'Train {TRAIN} à destination de {ECITY}'],
  train_place: ['{BCITY} station', 'Gare de {BCITY}'],
  train_summary: [
    'Leaves {BCITY} at {BTIME}, arrives in {ECITY} at {ETIME}. Booking {PNR}',
    'Départ de {BCITY} à {BTIME}, arrivée à {ECITY} à {ETIME}. Dossier {PNR}',
  ],
  train_subjectCheckin: ['Be at the station for train {TRAIN}', 'Présentation en gare pour le train {TRAIN}'],
  train_summaryCheckin: ['The train leaves at {BTIME}. Booking {PNR}', 'Le train part à {BTIME}. Dossier {PNR}'],
  hotel_subject: ['Hotel {HOTEL} in {ECITY}', 'Hôtel {HOTEL} à {ECITY}'],
  hotel_place: ['{ADDRESS}, {ECITY}', '{ADDRESS}, {ECITY}'],
  hotel_checkin: ['Check-in', 'Arrivée'],
  hotel_checkout: ['Check-out', 'Départ'],
};

/**
 * Returns the names of the months or of the weekdays, each with its key, such as "days_d1" for Sunday. The first
 * weekday is that of 1 January 2023, which was a Sunday.
 */
function listDateNames(
  key: string,
  count: number,
  locale: string,
  options: Intl.DateTimeFormatOptions,
): [string, string][] {
  const isMonth = 'month' in options;
  const format = new Intl.DateTimeFormat(locale, { ...options, timeZone: 'UTC' });
  return Array.from({ length: count }, (_, index) => {
    const date = isMonth ? Date.UTC(2023, index) : Date.UTC(2023, 0, index + 1);
    return [`${key}${index + 1}`, format.format(date)];
  });
}

/** Returns the texts for the mail client that embeds the application, by key. */
export function createHostTexts(language: string): Record<string, string> {
  const locales: Record<string, string> = siteLanguages;
  const locale = locales[language].replace('_', '-');
  return Object.fromEntries([
    ...listDateNames('months_m', 12, locale, { month: 'long' }),
    ...listDateNames('shortMonths_m', 12, locale, { month: 'short' }),
    ...listDateNames('days_d', 7, locale, { weekday: 'long' }),
    ...Object.entries(calendarEntryTexts).map(([key, text]) => [key, translate(text, language)]),
  ]);
}
