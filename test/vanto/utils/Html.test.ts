/*
 * Checks how `vanto.utils.Html` turns attributes into markup and forms into query strings. The
 * table rows for `buildAttributeList` give a name, the attributes, the expected markup and a part
 * of each message that must be logged; rejected attributes are left out of the markup.
 * `serializeForm` is run on a real form in the page, so the browser's own parsing decides which
 * values exist.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, logged, startFramework, takeErrors } from '#test/framework';

beforeAll(async () => {
  await startFramework();
  await load('vanto.utils.Html');
});

test.each<[string, Record<string, unknown>, string, string[]]>([
  ['class names and text', { classList: ['a', 'b'], title: 'say "x"' }, ' class="a b" title="say &quot;x&quot;"', []],
  ['empty values', { value: null, dir: undefined, size: 0, 'vanto:x': 1 }, ' value="" dir="" size="0"', []],
  ['boolean attributes that are false', { disabled: false, readonly: false, classList: 'a' }, ' class="a"', []],
  [
    'attributes with the text "false"',
    { 'aria-expanded': false, spellcheck: false, dataset: { open: false } },
    ' aria-expanded="false" spellcheck="false" data-open="false"',
    [],
  ],
  ['handlers', { onclick: 'x()' }, '', ['Invalid attribute onclick.']],
  ['data', { dataset: { a: 0, 'b-c': 1 } }, ' data-a="0" data-b-c="1"', ['b-c']],
  ['invalid data names', { dataset: { 'a b': 1, 'a">': 1, "'": 1 } }, '', ['a b', 'a">', "'"]],
])('buildAttributeList returns the expected markup: %s', (_name, attributes, markup, complaints) => {
  // The array is emptied in place, because an imported binding cannot be reassigned and messages
  // of an earlier row would spoil the count.
  logged.length = 0;
  expect(vanto.utils.Html.buildAttributeList(attributes)).toBe(markup);
  expect(logged).toHaveLength(complaints.length);
  for (const [index, complaint] of complaints.entries()) expect(logged[index].message).toContain(complaint);
  takeErrors();
});

test('serializeForm returns the values that a browser would submit, except for buttons and files', () => {
  document.body.innerHTML = `<form id="f">
    <input name="text" value="two words"><input value="no name"><input name="off" value="x" disabled>
    <input type="checkbox" name="no" value="1"><input type="checkbox" name="yes" value="1" checked>
    <input type="radio" name="r" value="1"><input type="radio" name="r" value="2" checked>
    <textarea name="lines">a\n&amp;</textarea><select name="s"><option>1</option><option selected>2</option></select>
    <select name="m" multiple><option selected>1</option><option>2</option><option selected>3</option></select>
    <select name="none" multiple><option>1</option></select>
    <select name="hint"><option selected disabled>Choose</option></select>
    <fieldset disabled><input name="locked" value="x"></fieldset>
    <input type="submit" name="go" value="1"><button name="b" value="1"></button><input type="file" name="file"></form>`;
  const form = document.getElementById('f') as HTMLFormElement;
  // The line break in the text area becomes `%0D%0A`, and `&amp;` is already `&` after parsing,
  // hence `%26`. A selected option that is disabled yields nothing, as do a list without a
  // selection and a field in a disabled fieldset.
  expect(vanto.utils.Html.serializeForm(form)).toBe('text=two+words&yes=1&r=2&lines=a%0D%0A%26&s=2&m=1&m=3');
});
