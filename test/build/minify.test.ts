/*
 * Runs minified code in a separate context of Node's `vm` module and compares the resulting
 * values, except for comments, which leave no value behind and are searched for in the text.
 */
import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { minifyScript, minifyTemplate } from '#build/minify';

test('minifying a script removes the descriptions of beans and events, but no other text', () => {
  const script = `record = {
    $description: 'A package.',
    $beans: { Bean: { $type: 'json:String', $description: 'Last.' }, Element: { $description: { $type: 'json:String' } } },
    $events: { shown: 'It is shown.', moved: { description: 'It has moved.' } },
    $statics: { FAILED: 'It has failed.', description: 'Stays.' },
  }`;
  // The appended `;record` makes the assigned object the result of the script.
  // `Element.$description` must survive because its value is an object, so it declares a bean and
  // doesn't describe one.
  expect(runInNewContext(`${minifyScript(script)};record`)).toEqual({
    $beans: { Bean: { $type: 'json:String' }, Element: { $description: { $type: 'json:String' } } },
    $events: { shown: '', moved: { description: '' } },
    $statics: { FAILED: 'It has failed.', description: 'Stays.' },
  });
});

test('minifying a script keeps the comments that begin with an exclamation mark', () => {
  expect(minifyScript('/*! By Anna */ run(); /* Runs. */')).toMatch(/By Anna(?!.*Runs)/s);
});

test('minifying a macro keeps its variable names, and the line numbers of values that may be missing', () => {
  const macro = `(function (title) { with (this) {
    var count = 2;
    this.__$write("<p>\\n\\x24{a}", 3);
    this.__$write(title, 4);
  } })`;
  const written: unknown[][] = [];
  const template = { count: 1, title: 'own', __$write: (...args: unknown[]) => written.push(args) };
  runInNewContext(minifyTemplate(macro)).call(template, 'given');
  // Inside `with (this)`, the template's own `title` hides the argument 'given'. The constant text
  // loses its line number 3, while `title` keeps its 4.
  expect(written).toEqual([['<p>\n\x24{a}'], ['own', 4]]);
  expect(template.count).toBe(2);
});
