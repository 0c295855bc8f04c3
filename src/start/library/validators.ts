type Validator = (value: string, ...parameters: string[]) => boolean;

const letters = 'A-Za-z\\u00C0-\\u1EF9';
const matches = (pattern: string | RegExp): Validator => {
  const expression = new RegExp(pattern);
  return (value) => expression.test(value);
};

/** Whether a string is a valid date of eight digits: the year, the month from 00 to 11, and the day. */
function isDate(value: string): boolean {
  const [, year, month, day] = (/^(\d{4})(\d\d)(\d\d)$/.exec(value) ?? []).map(Number);
  const date = new Date(2000, 0);
  date.setFullYear(year, month, day);
  return date.getMonth() === month && date.getDate() === day;
}

/**
 * Whether a credit card is still valid. It expires at the end of its month, which is selected in the field with the ID
 * `monthFieldId`.
 */
function isCardStillValid(year: string, monthFieldId: string): boolean {
  const month = (document.getElementById(monthFieldId) as HTMLSelectElement).value;
  return new Date(Number(year), Number(month)) > new Date();
}

/** The checks that a form field can list in its attribute `validators`. For a checkbox, the value is true or false. */
export const validators: Record<string, Validator> = {
  blank: () => true,
  req: (value) => Boolean(value),
  not: (value, forbidden) => forbidden !== undefined && value !== '' && value.toLowerCase() !== forbidden.toLowerCase(),
  sameAs: (value, id) => value === (document.getElementById(id) as HTMLInputElement).value,
  func: (_value, name, argument) =>
    Boolean((globalThis as unknown as Record<string, (argument: string) => unknown>)[name](argument)),
  list: (value, name) =>
    value
      .replaceAll(' ', '')
      .split(',')
      .every((element) => validators[name](element)),

  size: (value, count) => value.length === Number(count),
  minSize: (value, count) => value.length >= Number(count),
  maxSize: (value, count) => value.length <= Number(count),

  less: (value, limit) => value !== '' && Math.trunc(Number(value)) <= Number.parseInt(limit, 10),
  maxAmount: (value, limit) => Number.parseInt(value, 10) <= Number.parseInt(limit, 10),
  notzero: (value) => value === '' || Boolean(Number(value)),
  numeric: matches(/^\d*$/),
  number: matches(/^[\d.,]*$/),
  alphanum: matches(/^[A-Za-z\d.,]*$/),

  alpha: matches(`^[${letters} -]*$`),
  word: matches(`^$|^[\\w${letters} \\n\\r\\f\\t\\v"()*'&,;.-]`),
  firstName: matches(`^[${letters}',. \\n\\r\\f\\t\\v-]{0,25}$`),
  lastName: matches(`^[${letters}]{2}[${letters}',.\\s-]{0,38}$`),
  email: matches(/^$|^[\w+-]+(\.[\w+-]+)*@([\w-]+\.)*\w[\w-]{0,66}\.[A-Za-z]{2,63}(\.[A-Za-z]{2})?$/),
  password: matches(/^(?=.*\d)(?=.*[A-Za-z]).{7,15}$/),
  activationCode: matches(/^(\w{10})?$/),
  PhValidFormat: matches(/^(46|47|45|358)\d*$/),
  PhSNCFValidFormat: matches(/^((00?|33)\d{0,15})?$/),
  time: matches(/^([01]?\d|2[0-3]):[0-5]?\d$/),
  dobDateFormat: isDate,
  cardExpiry: isCardStillValid,
};
