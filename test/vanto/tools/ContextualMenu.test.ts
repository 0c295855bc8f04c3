/*
 * Checks that the inspector class stays unloaded until the environment enables it, that a
 * right-click with Ctrl then shows the tool for the template under the pointer, and that disabling
 * it ends this. The controller defined here copies the class path from the inspected context into
 * its data, and the tool's template prints that in a `u` element. The test reads this element to
 * learn which template was inspected.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { addScript, load, startFramework, takeErrors } from '#test/framework';
import { defineController, type Loose } from '../templates/controllers';
import { defineTemplate, show } from '../templates/screen';

beforeAll(() => startFramework());

const isLoaded = (): boolean => !!Vanto.getClassRef('vanto.tools.contextual.ContextualMenu');

test('the inspector is loaded when its setting is turned on, and a right-click with Ctrl inspects a template', async () => {
  defineTemplate('inspected.Inner', '{macro main()}<b>inner</b>{/macro}');
  defineTemplate(
    'inspected.Page',
    `{macro main()}<i>outer</i>{@html:Template { classpath: 'inspected.Inner' } /}{/macro}`,
    `, $wlibs: { html: 'vanto.html.HtmlLibrary' }`,
  );
  const { div } = await show('inspected.Page');
  expect(isLoaded()).toBe(false);

  // `defineController` derives its class from this one.
  await load('vanto.templates.ModuleCtrl');
  await addScript('/source/css/vtdefskin.js');
  const close = vi.fn();
  defineController('Inspector', {
    $prototype: {
      init(this: Loose, { templateCtxt, driver }: Loose, callback: Loose) {
        // Each new controller redirects `close` to its own driver, so calling it closes the
        // inspector opened last.
        close.mockImplementation(() => driver.close());
        this._data = { classpath: templateCtxt.tplClasspath };
        this.$callback(callback);
      },
    },
  });
  defineTemplate('inspected.Tool', '{macro main()}<u>${data.classpath}</u>{/macro}');
  const contextualMenu = { enabled: true, template: 'inspected.Tool', moduleCtrl: 'sample.Inspector' };
  vanto.core.AppEnvironment.updateEnvironment({ contextualMenu });
  // The setting takes effect asynchronously, so the clicks have to wait for the class.
  await vi.waitUntil(isLoaded);

  const shown = (): string | undefined => document.querySelector('u')?.textContent;
  await userEvent.click(div.querySelector('b') as Element, { button: 'right' });
  expect(shown()).toBeUndefined();
  for (const [selector, classpath] of [
    ['b', 'inspected.Inner'],
    ['i', 'inspected.Page'],
  ]) {
    await userEvent.click(div.querySelector(selector) as Element, { button: 'right', modifiers: ['Control'] });
    await vi.waitUntil(shown);
    expect(shown()).toBe(classpath);
    close();
    // The old text must be gone before the next round, or `waitUntil(shown)` would accept it at
    // once.
    expect(shown()).toBeUndefined();
  }
  vanto.core.AppEnvironment.updateEnvironment({ contextualMenu: { enabled: false } });
  await userEvent.click(div.querySelector('b') as Element, { button: 'right', modifiers: ['Control'] });
  expect([shown(), takeErrors()]).toEqual([undefined, []]);
});
