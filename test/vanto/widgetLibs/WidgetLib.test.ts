/*
 * Checks how a widget library names the classes behind its widgets, and how it copes with a widget
 * that throws. The first test adds an entry to the shared HTML library and leaves it there. The
 * second builds its own library instance and passes it a hand-made writer that only collects text
 * and registered widgets, so it needs neither a template nor a page.
 */
import { beforeAll, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import type { MarkupWriter } from '#vanto/templates/engineTypes';

beforeAll(async () => {
  await startFramework();
  await load('vanto.widgetLibs.WidgetLib', 'vanto.html.HtmlLibrary');
});

test('getWidgetDependencies returns the classes that have to be loaded for a widget', () => {
  const library = vanto.html.HtmlLibrary;
  expect(library.getWidgetDependencies('Nothing', true)).toBeNull();
  expect(library.getWidgetDependencies('Template', false)).toEqual(['vanto.html.Template']);
  // The same entry gives an empty list with `false` and its class with `true`, so the second
  // argument decides whether a class that is already present is listed too.
  Object.assign(library.widgets, { Known: 'vanto.core.JsObject' });
  expect(library.getWidgetDependencies('Known', false)).toEqual([]);
  expect(library.getWidgetDependencies('Known', true)).toEqual(['vanto.core.JsObject']);
});

test('if a widget fails, an error message is written into the markup and an error is logged', () => {
  Vanto.classDefinition({
    $classpath: 'test.Widget',
    $constructor: function (configuration: { text?: string }) {
      Object.assign(this, configuration);
    },
    $fields: {} as { text?: string },
    $prototype: {
      writeMarkup(writer: { write(text: string): void }): void {
        writer.write((this.text as string).toUpperCase());
      },
    },
  });
  const library = new vanto.widgetLibs.WidgetLib();
  library.widgets = { Widget: 'test.Widget' };
  const written: string[] = [];
  const registered: object[] = [];
  const writer = {
    tplCtxt: { tplClasspath: 'test.Page' },
    write: (text: string) => written.push(text),
    registerBehavior: (widget: object) => registered.push(widget),
  } as unknown as MarkupWriter;
  library.processWidgetMarkup('Widget', writer, { text: 'a' }, 7);
  library.processWidgetMarkup('Widget', writer, undefined, 8);
  expect(library.processWidgetMarkupBegin('Widget', writer, {}, 9)).toBeUndefined();
  library.processWidgetMarkup('Other', writer, {}, 10);
  expect(written).toEqual(['A', '#Error in widget:Widget#', '#Error in widget:Widget#', '#Error in widget:Other#']);
  expect(registered).toHaveLength(3);
  // Messages are cut to 70 characters, so the last one, with a two-digit line number, ends a
  // letter earlier.
  expect(takeErrors().map((message) => message.slice(0, 70))).toEqual([
    'Template test.Page, line 8: an error occurred while initializing widge',
    'Template test.Page, line 9: an error occurred while initializing widge',
    'Template test.Page, line 10: an error occurred while initializing widg',
  ]);
});
