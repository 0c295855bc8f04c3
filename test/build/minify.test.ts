import { runInNewContext } from 'node:vm';
import { expect, test } from 'vitest';
import { minifyScript, minifyTemplate } from '#build/minify';

test('a script loses the descriptions of beans and events, and no other text', () => {
  const script = `record = {
    $description: 'A package.',
    $beans: { Bean: { $type: 'json:String', $description: 'Last.' }, Element: { $description: { $type: 'json:String' } } },
    $events: { shown: 'It is shown.', moved: { description: 'It has moved.' } },
    $statics: { FAILED: 'It has failed.', description: 'Stays.' },
  }`;
  expect(runInNewContext(`${minifyScript(script)};record`)).toEqual({
    $beans: { Bean: { $type: 'json:String' }, Element: { $description: { $type: 'json:String' } } },
    $events: { shown: '', moved: { description: '' } },
    $statics: { FAILED: 'It has failed.', description: 'Stays.' },
  });
});

test('a script keeps the notices that its authors want to see in every copy', () => {
  expect(minifyScript('/*! By Anna */ run(); /* Runs. */')).toMatch(/By Anna(?!.*Runs)/s);
});

test('a macro keeps its names, and the line of a value that may be missing', () => {
  const macro = `(function (title) { with (this) {
    var count = 2;
    this.__$write("<p>\\n\\x24{a}", 3);
    this.__$write(title, 4);
  } })`;
  const written: unknown[][] = [];
  const template = { count: 1, title: 'own', __$write: (...args: unknown[]) => written.push(args) };
  runInNewContext(minifyTemplate(macro)).call(template, 'given');
  expect(written).toEqual([['<p>\n\x24{a}'], ['own', 4]]);
  expect(template.count).toBe(2);
});
