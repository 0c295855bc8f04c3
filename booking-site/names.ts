/*
 * Turns English names inside a response into French or German. A replacer visits the whole model
 * and hands strings in the listed fields to the name lookup, which tries the fixed wordings first
 * and then the countries. The maps are built once when the module loads, so a lookup does not
 * search the lists. A name found in neither place stays as it is.
 */
import { countries } from './data/places';
import { translate, type Wording } from './language';

/** Translations of the names that the site's data contains in English. */
const wordings: Wording[] = [
  ['Athens', 'Athènes'],
  ['Barcelona', 'Barcelone'],
  ['Basel', 'Bâle'],
  ['Belgrade', 'Belgrade'],
  ['Brussels', 'Bruxelles'],
  ['Bucharest', 'Bucarest'],
  ['Cologne', 'Cologne'],
  ['Copenhagen', 'Copenhague'],
  ['Dusseldorf', 'Düsseldorf'],
  ['Edinburgh', 'Édimbourg'],
  ['Florence', 'Florence'],
  ['Frankfurt', 'Francfort'],
  ['Gdansk', 'Gdansk'],
  ['Geneva', 'Genève'],
  ['Gothenburg', 'Göteborg'],
  ['Hamburg', 'Hambourg'],
  ['Hanover', 'Hanovre'],
  ['Krakow', 'Cracovie'],
  ['Lisbon', 'Lisbonne'],
  ['London', 'Londres'],
  ['Luxembourg', 'Luxembourg'],
  ['Malta', 'Malte'],
  ['Mexico City', 'Mexico'],
  ['Milan', 'Milan'],
  ['Montreal', 'Montréal'],
  ['Munich', 'Munich'],
  ['Naples', 'Naples'],
  ['Nice', 'Nice'],
  ['Nuremberg', 'Nuremberg'],
  ['Prague', 'Prague'],
  ['Quebec', 'Québec'],
  ['Rome', 'Rome'],
  ['Seville', 'Séville'],
  ['Singapore', 'Singapour'],
  ['Strasbourg', 'Strasbourg'],
  ['Valencia', 'Valence'],
  ['Venice', 'Venise'],
  ['Vienna', 'Vienne'],
  ['Warsaw', 'Varsovie'],
  ['Wroclaw', 'Wroclaw'],
  ['Zurich', 'Zurich'],
  ['Customer visit', 'Visite client'],
  ['Internal meeting', 'Réunion interne'],
  ['Training', 'Formation'],
  ['Lowest', 'Mini'],
  ['1st Class', '1re classe'],
  ['2nd Class', '2de classe'],
];
const wordingsByName = new Map(wordings.map((wording): [string, Wording] => [wording[0], wording]));

/**
 * Maps a country's English name back to its code, because `Intl.DisplayNames` takes region codes
 * and not names.
 */
const countryCodes = new Map(Object.entries(countries).map(([code, { name }]): [string, string] => [name, code]));
/**
 * Other languages have no entry here, so for them a country keeps its English name.
 */
const countryNames: Record<string, Intl.DisplayNames | undefined> = {
  DE: new Intl.DisplayNames('de', { type: 'region' }),
  FR: new Intl.DisplayNames('fr', { type: 'region' }),
};

/** Translates a name from the site's data, such as that of a city or a country. Returns an unknown name unchanged. */
export function translateName(name: string, language: string): string {
  // A wording wins over a country of the same name. "Singapore" in "FR" thus becomes "Singapour"
  // from the list, without asking `Intl`.
  const [wording, country] = [wordingsByName.get(name), countryCodes.get(name)];
  if (wording) return translate(wording, language);
  return (country && countryNames[language]?.of(country)) || name;
}

/** The fields of a response that contain names to translate. */
const translatedFields = new Set(
  [
    'name shortName cabinName trainCabinDescription tripReason',
    'cityName formattedCityName locationName countryName fromName toName',
  ].flatMap((line) => line.split(' ')),
);

/**
 * The round trip through JSON returns a copy and leaves `model` unchanged, but fields that are
 * undefined disappear. Strings directly in an array are not translated, since the replacer gets
 * their index as `field`.
 */
export const translateNames = (model: object, language: string): object =>
  JSON.parse(
    JSON.stringify(model, (field, value) =>
      translatedFields.has(field) && typeof value === 'string' ? translateName(value, language) : value,
    ),
  );
