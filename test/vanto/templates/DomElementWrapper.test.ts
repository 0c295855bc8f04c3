/*
 * Checks what a template script can do with a DOM element through its wrapper: which reads and
 * writes are refused with a logged error, which are permitted, and how a loading overlay lives and
 * ends with the wrapper. Each test wraps elements of a small tree that is built anew beforehand,
 * so changes made by one test don't reach the next.
 */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';

type Wrapper = vanto.templates.DomElementWrapper;

const get = (id: string): HTMLElement => document.getElementById(id) as HTMLElement;
const wrap = (id: string): Wrapper => new vanto.templates.DomElementWrapper(get(id));

beforeAll(async () => {
  await startFramework();
  await load('vanto.templates.DomElementWrapper');
});

beforeEach(() => {
  // The onclick attribute is present but empty: a permitted read would return an empty string,
  // which differs from the null that a refused one has to give. The trip id sits on the section,
  // so finding it from the inner elements takes a search through the ancestors.
  document.body.innerHTML = `<section data-trip-id="7"><div id="e" data-a="1" title="t" onclick=""><b>text</b></div>
    <input id="i" value="v"><button id="b"></button></section>`;
});

describe('a wrapped element', () => {
  test.each<[string, (wrapper: Wrapper) => unknown, string]>([
    ['event handlers', (wrapper) => wrapper.getAttribute('onclick'), "Invalid attribute name: 'onclick'."],
    ['attribute names with capitals', (wrapper) => wrapper.getAttribute('Title'), "Invalid attribute name: 'Title'."],
    ['new event handlers', (wrapper) => wrapper.setAttribute('onclick', ''), "Write access to attribute 'onclick'"],
    ['private data', (wrapper) => wrapper.getData('_x'), "Invalid expando name: '_x'."],
    ['data names with spaces', (wrapper) => wrapper.getParentWithData('a b'), "Invalid expando name: 'a b'."],
    ['new markup', (wrapper) => wrapper.setProperty('innerHTML', ''), 'Write access to property innerHTML of tag DIV'],
    ['properties of other tags', (wrapper) => wrapper.getValue(), 'Access to property value of tag DIV'],
    ['inherited names', (wrapper) => wrapper.getProperty('constructor'), 'Access to property constructor of tag DIV'],
  ])('denies access to %s, and logs an error', (_name, act, message) => {
    const before = get('e').outerHTML;
    // Refused calls may return null or undefined; both count as no result.
    expect(act(wrap('e')) ?? null).toBeNull();
    expect(takeErrors()).toEqual([expect.stringContaining(message)]);
    expect(get('e').outerHTML).toBe(before);
  });

  test('lets a script change the type of a button, but not of an input field', () => {
    wrap('i').setAttribute('type', 'file');
    wrap('b').setAttribute('type', 'reset');
    // The input has no type attribute at first, so null shows that the refused write left it
    // alone.
    expect([get('i').getAttribute('type'), get('b').getAttribute('type')]).toEqual([null, 'reset']);
    expect(takeErrors()).toHaveLength(1);
  });
});

test('a wrapper gives access to the permitted attributes, properties, styles and scroll positions', () => {
  const wrapper = wrap('e');
  expect([wrapper.tagName, wrapper.getAttribute('title'), wrapper.getData('a')]).toEqual(['DIV', 't', '1']);
  // Without the second argument only the element itself is read; with true the search goes on to
  // its ancestors.
  expect([wrapper.getData('trip-id'), wrapper.getData('trip-id', true)]).toEqual([null, '7']);
  expect(wrapper.getProperty('innerHTML')).toBe('<b>text</b>');
  // The search starts at the element itself, which carries data-a, so the result is the same div.
  expect(wrapper.getParentWithData('a')?.getAttribute('title')).toBe('t');
  expect(wrapper.getParentWithData('trip-id')?.tagName).toBe('SECTION');
  // The section is found, but the search doesn't return the body.
  expect([wrapper.getParentWithName('section')?.tagName, wrapper.getParentWithName('body')]).toEqual(['SECTION', null]);
  expect([wrapper.getChild(0)?.tagName, wrapper.getChild(1)]).toEqual(['B', null]);
  // The low height makes the content overflow, without which the element couldn't scroll to 3.
  wrapper.setStyle('height: 5px; overflow: auto');
  wrapper.setScroll({ scrollTop: 3, scrollLeft: null });
  // A null or absent position leaves the current one unchanged, so scrollTop is still 3 after
  // these two calls.
  wrapper.setScroll({ scrollTop: null });
  wrapper.setScroll();
  expect(wrapper.getScroll()).toEqual({ scrollTop: 3, scrollLeft: 0 });
  const input = wrap('i');
  input.setValue('new');
  input.focus();
  expect([input.getValue(), document.activeElement]).toEqual(['new', get('i')]);
  expect(takeErrors()).toEqual([]);
});

test('a wrapper for a text node wraps its parent element', () => {
  // The first child of the div is the b element, and its first child is the text node.
  const text = get('e').firstChild?.firstChild as Text;
  expect(new vanto.templates.DomElementWrapper(text).tagName).toBe('B');
});

test('a loading overlay is removed with its wrapper, and the owner is notified when it is added and removed', () => {
  const indicatorCalls: [boolean, number][] = [];
  const owner = { registerProcessingIndicator: (...call: [boolean, number]) => indicatorCalls.push(call) };
  const wrapper = new vanto.templates.DomElementWrapper(get('e'), owner as never);
  // No overlay exists yet, so this call must not notify the owner; the first recorded call belongs
  // to the next line.
  wrapper.setProcessingIndicator(false);
  wrapper.setProcessingIndicator(true, '<Wait>');
  const [, number] = indicatorCalls[0];
  // The message is shown as text, not parsed as markup. The number passed to the owner is also
  // part of the overlay's id.
  expect(get(`xOverlay${number}`).textContent).toBe('<Wait>');
  wrapper.$dispose();
  // Disposing twice must not notify the owner again, so the list below has just two entries.
  wrapper.$dispose();
  expect(get(`xOverlay${number}`)).toBeNull();
  expect(indicatorCalls).toEqual([
    [true, number],
    [false, number],
  ]);
  expect([wrapper.getAttribute('title'), wrapper.getProperty('title'), wrapper.getChild(0)]).toEqual([
    null,
    undefined,
    null,
  ]);
});
