/*
 * Embeds placeholders and plain elements in templates and checks what they show and when they are
 * refreshed. The placeholders get their content from one registered provider, which looks up a
 * path in the shared `contents`. A test therefore changes an entry first and then raises
 * `contentChange` with the paths concerned. Embedded elements are filled by a controller instead,
 * which is also told about their removal.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { load, logged, startFramework, takeErrors } from '#test/framework';
import type { Content } from '#vanto/embed/Content';
import type { Loose } from '../templates/controllers';
import { defineTemplate, loadTemplate, type ShownTemplate, show } from '../templates/screen';

/**
 * Content by path. Changing an entry has no visible effect until a placeholder asks the provider
 * again.
 */
const contents: Record<string, Content | Content[]> = {};
let provider: Loose;

beforeAll(async () => {
  await startFramework();
  await load('vanto.embed.EmbedLib', 'vanto.embed.PlaceholderManager');
  Vanto.classDefinition({
    $classpath: 'sample.Provider',
    $implements: ['vanto.embed.IContentProvider'],
    $prototype: { getContent: (path: string) => contents[path] },
  });
  provider = Vanto.getClassInstance('sample.Provider');
  vanto.embed.PlaceholderManager.register(provider);
});

const withEmbed = `, $wlibs: { embed: 'vanto.embed.EmbedLib' }`;

test('placeholders show texts and templates, and are refreshed when the content of their path changes', async () => {
  // Inside the placeholder 'body', this one has the path 'body.main', the names of both joined by
  // a dot.
  defineTemplate('place.Body', `{macro main(word)}{@embed:Placeholder { name: 'main' } /}\${word}{/macro}`, withEmbed);
  defineTemplate(
    'place.Page',
    `{macro main()}{@embed:Placeholder { name: 'body', type: 'section', attributes: { title: 'Body' } } /}{/macro}`,
    withEmbed,
  );
  // An array is shown piece by piece, and `args` go to the template's main macro: 'text', then
  // 'first' from the inner placeholder, then '!' give 'textfirst!'.
  contents.body = ['<i>text</i>', { classpath: 'place.Body', args: ['!'] }];
  contents['body.main'] = 'first';
  const { div, context } = await show('place.Page');
  const body = div.querySelector('section') as Element;
  // The template in the placeholder can finish after the page itself.
  await vi.waitUntil(() => context.isReady());
  expect([body.getAttribute('title'), body.textContent]).toEqual(['Body', 'textfirst!']);

  const text = body.querySelector('i');
  contents['body.main'] = 'second';
  // Paths are compared in full, so 'main' does not match 'body.main' and the old text stays.
  provider.$raiseEvent({ name: 'contentChange', contentPaths: ['main', 'other'] });
  expect(body.textContent).toBe('textfirst!');
  provider.$raiseEvent({ name: 'contentChange', contentPaths: ['body.main'] });
  // The `i` element is still the same object, which proves that only the inner placeholder was
  // rendered again.
  expect([body.textContent, body.querySelector('i')]).toEqual(['textsecond!', text]);

  contents.body = 'no template';
  provider.$raiseEvent({ name: 'contentChange', contentPaths: ['body'] });
  // The inner placeholder went away with the template, so this event must neither change the page
  // nor log an error.
  provider.$raiseEvent({ name: 'contentChange', contentPaths: ['body.main'] });
  expect([body.textContent, takeErrors()]).toEqual(['no template', []]);
});

test('the enclosing template shows data that the content of a placeholder has changed', async () => {
  const data = { title: 'none', name: (_title: string) => '' };
  defineTemplate('place.Named', `{macro main()}\${data.name('new')}{/macro}`);
  defineTemplate(
    'place.Titled',
    `{macro main()}
      {section { macro: 'title', type: 'h1', bindRefreshTo: [{ inside: data, to: 'title' }] }/}
      {@embed:Placeholder { name: 'named' } /}
    {/macro}
    {macro title()}\${data.title}{/macro}`,
    withEmbed,
  );
  // Loading the template beforehand lets the placeholder show it during the event, so the result
  // can be checked without waiting.
  await loadTemplate('place.Named');
  contents.named = '';
  const { div } = await show('place.Titled', { data });
  // Rendering the content calls this function, which changes the title through `setValue`. That
  // notifies the bound section outside the placeholder, so the heading turns from 'none' into
  // 'new'.
  data.name = (title) => {
    vanto.utils.Json.setValue(data, 'title', title);
    return '';
  };
  contents.named = { classpath: 'place.Named', args: [] };
  provider.$raiseEvent({ name: 'contentChange', contentPaths: ['named'] });
  expect([div.querySelector('h1')?.textContent, takeErrors()]).toEqual(['new', []]);
});

test('shows a box of the given size and colour while the content is loading', async () => {
  defineTemplate('place.Lazy', `{macro main()}{@embed:Placeholder { name: 'lazy' } /}{/macro}`, withEmbed);
  // A number is taken as pixels, so 40 becomes '40px', while a text such as '2em' is used as it
  // is.
  contents.lazy = { loading: true, width: 40, height: '2em', color: 'rgb(1, 2, 3)', innerHTML: '<b>soon</b>' };
  const { div } = await show('place.Lazy');
  const box = (div.querySelector('b') as Element).parentElement as HTMLElement;
  expect([box.style.width, box.style.height, box.style.backgroundColor]).toEqual(['40px', '2em', 'rgb(1, 2, 3)']);
});

test('a controller fills an embedded element and is notified when the element is removed', async () => {
  const older = vi.spyOn({ fill: (_element: Element) => {} }, 'fill');
  const controller = {
    onEmbeddedElementCreate: vi.fn((element: Element) => element.append('filled')),
    onEmbeddedElementDispose: vi.fn(),
  };
  // The third element has no controller and must simply stay empty, without an error.
  defineTemplate(
    'place.Embedding',
    `{macro main()}
      {@embed:Element { controller: data.controller, args: 'x', type: 'p', attributes: { title: 'Shop' } } /}
      {@embed:Element { controller: data.older } /}
      {@embed:Element {} /}
    {/macro}`,
    withEmbed,
  );
  // This controller only has the method name with a single 'd'. It is still called, but a
  // deprecation message is logged.
  const data = { controller, older: { onEmbededElementCreate: older } };
  const { div }: ShownTemplate = await show('place.Embedding', { data });
  const element = div.querySelector('p') as Element;
  expect([element.getAttribute('title'), element.textContent]).toEqual(['Shop', 'filled']);
  expect(controller.onEmbeddedElementCreate.mock.calls).toEqual([[element, 'x']]);
  expect(older).toHaveBeenCalledOnce();
  expect(logged.map(({ message }) => message)).toContain(
    'onEmbededElementCreate has been deprecated, please use onEmbeddedElementCreate',
  );
  Vanto.disposeTemplate(div);
  // On removal the controller gets the same element and `args` as on creation, so it can release
  // what it set up.
  expect(controller.onEmbeddedElementDispose.mock.calls).toEqual([[element, 'x']]);
  expect(takeErrors()).toEqual([]);
});
