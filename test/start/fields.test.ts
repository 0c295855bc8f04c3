/*
 * Tests the jQuery methods and global helpers that the application module installs: field
 * validation, error messages, taps, select menus and small utilities. Each test builds its own
 * form in an empty page. `validate` returns -1 for a valid field, the position of the failed
 * validator for an invalid one, and `undefined` if the field's attributes can't be used. The texts
 * of the errors come from a fake `kormex.appCtrl`, which the validation code reads through the
 * global object.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { ServerMessage } from '#kormex/records/ServerMessage';

/**
 * `Object.entries` turns the numeric keys into strings, so the `code` of each message is a string
 * such as "350004".
 */
const errors: Record<string, ServerMessage> = Object.fromEntries(
  Object.entries({
    350004: 'This field is mandatory. (350004)',
    350007: 'The maximum size for this field is {0}. (350007)',
    350011: 'Please check <your> input (350011)',
  }).map(([code, localizedMessage]) => [code, { code, localizedMessage, type: 'E' }]),
);

beforeAll(async () => {
  await import('#start/application');
  Object.assign(globalThis, { kormex: { appCtrl: { errors: { getData: () => errors } } } });
});

beforeEach(() => {
  // The tests use some ids several times, so the fields of an earlier test must be gone.
  document.body.innerHTML = '';
});

/** Adds a form with the given fields to the page, each field in a block of its own, and returns the form. */
function appendForm(...fields: string[]): JQuery {
  // The block matters because an error marks the block and places its message directly after it.
  const blocks = fields.map((field) => `<div class="block"><p>${field}</p></div>`);
  return jQuery(`<form>${blocks.join('')}</form>`).appendTo(document.body);
}

/**
 * Searches within the new form only, since one test adds many forms whose fields have the same id.
 */
const check = (validators: string, value: string): number | undefined =>
  appendForm(`<input id="field" validators="${validators}" errorNumbers="350011">`)
    .find('input')
    .val(value)
    .validate([]);

/**
 * Each key is the text of a `validators` attribute, with an argument after the colon. An empty
 * string among the good values means that the validator leaves empty fields to `req`. Some limits
 * are less obvious: `less:5` accepts 5.9 but not 6, and a password needs 7 to 15 characters with a
 * letter and a digit. `dobDateFormat` counts months from 0: 19991131 is 31 December, 19991231 has
 * no valid month, and 20010129 would be 29 February of a year that isn't a leap year.
 */
const cases: Record<string, { good: string[]; bad: string[] }> = {
  alpha: { good: ['', 'Jean-Élie Ng'], bad: ['R2'] },
  email: {
    good: ['', 'a.b+c@mail.example.co.uk', 'a_b@x.org', 'a@x.technology'],
    bad: ['a@b', 'a..b@x.org', 'a b@x.org', '@x.org'],
  },
  'list:email': { good: ['a@x.org, b@x.org'], bad: ['a@x.org,b'] },
  time: { good: ['23:59'], bad: ['24:00', '12', '12:60', ''] },
  'less:5': { good: ['5.9', '-7'], bad: ['6', '', 'four'] },
  'maxAmount:5': { good: ['5 nights'], bad: ['6', 'five', ''] },
  'minSize:2': { good: ['ab'], bad: ['a'] },
  'maxSize:2': { good: ['ab'], bad: ['abc'] },
  'size:2': { good: ['ab'], bad: ['a', 'abc'] },
  numeric: { good: ['', '007'], bad: ['1.0'] },
  'not:none': { good: ['some'], bad: ['NONE', ''] },
  not: { good: [], bad: ['some'] },
  notzero: { good: ['', '0.5'], bad: ['0.00', 'alert(1)'] },
  word: { good: ['', '"A" %', '(x)'], bad: ['%A'] },
  lastName: { good: ["Ng'ang'a", 'Ng'], bad: ['N', "'Neill", 'N'.repeat(41)] },
  firstName: { good: ['', 'J.'], bad: ['J2', 'J'.repeat(26)] },
  password: { good: ['abcdef1'], bad: ['abcde1', 'abcdefg', '1234567', `a1${'b'.repeat(14)}`] },
  number: { good: ['1.000,5'], bad: ['1a'] },
  alphanum: { good: ['A1.'], bad: ['A-1'] },
  activationCode: { good: ['', 'ABCDE_1234'], bad: ['ABC'] },
  PhValidFormat: { good: ['46701', '358401'], bad: ['', '+46701', '0701'] },
  PhSNCFValidFormat: { good: ['', '0612345678', '33612345678'], bad: ['612345678', `0${'0'.repeat(17)}`] },
  dobDateFormat: { good: ['19991131', '20000129'], bad: ['', '20010129', '19991231', '1999113'] },
};

test.each(Object.entries(cases))('the validator "%s" accepts only valid values', (validators, { good, bad }) => {
  // Comparing the wrongly judged values with an empty list makes a failed test name them.
  expect(good.filter((value) => check(validators, value) !== -1)).toEqual([]);
  // The result must be exactly 0. An `undefined` from an unknown validator would count as a
  // failure too.
  expect(bad.filter((value) => check(validators, value) !== 0)).toEqual([]);
});

test('an invalid field shows its error message, with markup escaped, by default until it loses the focus', () => {
  // Validators and error numbers belong together by their position.
  const form = appendForm('<input id="code" validators="req|activationCode" errorNumbers="350004|350011">');
  const field = form.find('input');
  const messages: ServerMessage[] = [];
  expect(field.validate(messages)).toBe(0);
  expect(form.text()).toBe('This field is mandatory. (350004)');
  // The value is trimmed to "ABC" first. It passes `req` at position 0 and fails `activationCode`
  // at position 1, so the second error number is used.
  expect(field.val('  ABC ').validate(messages)).toBe(1);
  expect(field.val()).toBe('ABC');
  // If the markup weren't escaped, "<your>" would become an element and be missing from the text.
  expect(form.children('.block.error + #code_error_350011.tooltip-error').text()).toBe(
    'Please check <your> input (350011)',
  );
  // The field already shows an error with this code, so no second message appears.
  field.addError(350011, 'again');
  expect(form.find('.tooltip-error')).toHaveLength(1);
  expect(messages).toEqual([errors[350004], errors[350011]]);
  field.trigger('blur');
  expect([field.hasError(), form.text()]).toEqual([false, '']);

  // With `true` as the third argument, the error survives the loss of focus and goes away only
  // through `removeError`.
  field.addError(1, 'stays', true);
  field.trigger('blur');
  expect([field.hasError(), form.text()]).toEqual([true, 'stays']);
  field.removeError();
  expect([field.hasError(), form.text()]).toEqual([false, '']);
});

test('checks the fields of a form, except hidden text areas, and marks each invalid one', () => {
  const form = appendForm(
    '<input type="hidden" id="a" validators="req" errorNumbers="350004">',
    '<textarea id="b" style="display: none" validators="req" errorNumbers="350004"></textarea>',
    '<input id="c" value="12" validators="maxSize:1" errorNumbers="350007">',
    '<input id="d" type="checkbox" validators="req" errorNumbers="350004">',
  );
  const messages: ServerMessage[] = [];
  expect(form.check(messages)).toBe(false);
  // The codes follow the order of the fields a, c and d. The hidden input counts, while the text
  // area with `display: none` is skipped.
  expect(messages.map(({ code }) => code)).toEqual(['350004', '350007', '350004']);
  // The argument of the validator, here 1, fills the placeholder of the message.
  expect(form.find('#c_error_350007').text()).toBe('The maximum size for this field is 1. (350007)');
  form.find('#a, #c').val('1');
  form.find('#d').prop('checked', true);
  expect(form.check([])).toBe(true);

  // With an unknown validator or without error numbers, the form counts as invalid, but no message
  // is shown.
  for (const attributes of ['validators="nonsense" errorNumbers="350004"', 'validators="req"']) {
    const unclear = appendForm(`<input id="e" ${attributes}>`);
    expect([unclear.find('input').validate([]), unclear.check([]), unclear.text()]).toEqual([undefined, false, '']);
  }
});

test('validation does not trim the value of a selected option', () => {
  const form = appendForm(
    '<select validators="req" errorNumbers="350004"><option value="">Reason</option><option value="CLI ">Client</option></select>',
  );
  const list = form.find('select');
  expect(form.check([])).toBe(false);
  // If validation wrote back "CLI" without the space, no option would match and the list would
  // lose its selection.
  list.val('CLI ');
  expect([form.check([]), list.val()]).toEqual([true, 'CLI ']);
});

test('a field can be validated by a method', () => {
  const field = appendForm('<input id="field">').find('input');
  const scope = { wanted: 'a', isWanted: (self: { wanted: string }, value: string) => self.wanted === value };
  // The method receives the scope and the bound value, not the content of the field, which is
  // empty here.
  field.addValidator({ scope, fcn: 'isWanted', bind: 'a' }, '350004');
  expect(field.validate([])).toBe(-1);
  // The result changes with the scope, so the method is called at each validation.
  scope.wanted = 'b';
  expect(field.validate([])).toBe(0);
});

test('a touch counts as a tap only if the finger did not move', () => {
  const handler = vi.fn();
  const button = jQuery('<button>').appendTo(document.body);
  // Registers the handler again in each round, before it sends the events.
  const touch = (...names: string[]): void => {
    button.tap(handler);
    for (const name of names) button[0].dispatchEvent(new Event(name));
  };
  touch('touchmove', 'touchend');
  expect([handler.mock.calls.length, button.hasClass('active')]).toEqual([0, false]);
  // Two ends of a touch after one registration call the handler only once.
  touch('touchend', 'touchend');
  expect([handler.mock.calls.length, button.hasClass('active')]).toEqual([1, true]);
});

test('a select menu shows the selected option in its text element', () => {
  const onSelect = vi.fn();
  // The text element is found by the id of the list followed by "-text".
  const form = appendForm(
    '<select id="s"><option value="1">One</option><option value="2">Two</option></select><i id="s-text">',
  );
  const select = form.find('select');
  select.selectmenu(onSelect);
  // A second call must not add the listeners twice, or `onSelect` would be called twice for one
  // change.
  select.selectmenu(onSelect);
  select.trigger('focus');
  expect(select.parent().attr('class')).toBe('focused');
  select.val('2').trigger('change');
  expect([form.find('#s-text').text(), select.parent().attr('class')]).toEqual(['Two', 'default']);
  expect(onSelect.mock.calls).toEqual([['2']]);
});

test('the helper functions fill in placeholders, recognise empty values, store records and serialise forms', () => {
  // Each value replaces only the first occurrence of its placeholder. "$&" has a special meaning
  // in `String.replace` but must be inserted literally.
  expect(jQuery.substitute('{0} of {1}, {0}', [1, '$&'])).toBe('1 of $&, {0}');
  // An empty string leaves the placeholder in place, and a missing template gives a fixed text.
  expect([jQuery.substitute('{0}', ''), jQuery.substitute('{0}', 7), jQuery.substitute(null, 7)]).toEqual([
    '{0}',
    '7',
    'NO TEMPLATE',
  ]);
  // Unlike `substitute`, this removes the placeholder if there is no value.
  expect([jQuery.templateReplace('a{1}b', null), jQuery.templateReplace('a{0}b', 1)]).toEqual(['ab', 'a1b']);
  expect([undefined, null, 0, ''].map(isUndefined)).toEqual([true, true, false, false]);
  // A space, 0 and an object without members don't count as empty, whereas `isBlank` also accepts
  // white space.
  expect([undefined, null, [], '', ' ', 0, {}].map(isEmpty)).toEqual([true, true, true, true, false, false, false]);
  expect([null, ' \n', 'a', 0].map(isBlank)).toEqual([true, true, false, false]);
  sessionStorage.setObject('record', { a: [1] });
  expect(sessionStorage.getObject('record')).toEqual({ a: [1] });
  sessionStorage.removeObject('record');
  expect(sessionStorage.getObject('record')).toBe(null);
  const form = appendForm('<input name="x" value="1"><input name="y" value="2"><input name="x" value="3">');
  // A name that occurs more than once gets an array of its values, while a single value stays a
  // string.
  expect(form.serializeObject()).toEqual({ x: ['1', '3'], y: '2' });
});
