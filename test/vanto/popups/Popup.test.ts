/*
 * Opens real popups in a browser page and checks their position, closing, stacking, focus,
 * animation and section handling. One template context, created before all tests, supplies the
 * sections, and a tall page with an absolutely placed anchor gives the popups something to scroll
 * and to align with. Each popup is recorded in `opened`, which the cleanup after each test uses to
 * dispose it and to check that nothing is left on the page. The expected coordinates assume a
 * viewport of 360 by 640 pixels.
 */
import { beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import { load, startFramework, takeErrors } from '#test/framework';
import type { PopupConfiguration } from '#vanto/popups/PopupConfiguration';
import type { TemplateContext } from '#vanto/templates/engineTypes';
import { defineTemplate, show } from '../templates/screen';
import { mouse, prepareScreen, touch } from '../touch/fingers';

type Popup = vanto.popups.Popup;

/**
 * Each pair names the point of the reference element and the point of the popup that are put
 * together: here the popup's top left corner lies on the anchor's bottom left corner.
 */
const below = { reference: 'bottom left', popup: 'top left' };
const above = { reference: 'top left', popup: 'bottom left' };
let context: TemplateContext;
let opened: Popup[];

beforeAll(async () => {
  await prepareScreen();
  await startFramework();
  await load('vanto.popups.Popup', 'vanto.touch.Tap');
  defineTemplate('popups.Host', '{macro main()}{/macro}');
  // Sections can be created only from the context of a template that is shown, so this has to
  // happen before the first call of `open`.
  ({ context } = await show('popups.Host'));
  const content = document.createElement('div');
  // The filler makes the page scrollable. The anchor spans 1000 to 1030 vertically in the
  // document, so its place on the screen is 1000 minus the scroll position.
  content.innerHTML = `<div style="height: 3000px"></div><button id="anchor"
    style="position: absolute; left: 20px; top: 1000px; width: 80px; height: 30px; padding: 0; border: 0">anchor</button>`;
  document.body.append(content);
});

beforeEach(() => {
  opened = [];
  // Vitest runs the returned function after the test. Popups are disposed from the newest to the
  // oldest, and afterwards no popup or mask may remain directly under the body and no untaken
  // error may be left.
  return () => {
    for (const popup of opened.reverse()) popup.$dispose();
    scrollTo(0, 0);
    expect([document.querySelectorAll('body > [vtdelegate]').length, takeErrors()]).toEqual([0, []]);
  };
});

const anchor = (): HTMLElement => document.getElementById('anchor') as HTMLElement;
const top = (popup: Popup): number => (popup.domElement as Element).getBoundingClientRect().top;
const frame = (): Promise<unknown> => new Promise(requestAnimationFrame);

/**
 * The content has a fixed size of 100 by 90 pixels, on which the expected positions rest. The
 * options are spread last, so a test can replace the section as well.
 */
function open(options: Partial<PopupConfiguration>, content = 'content'): Popup {
  const markup = `<div style="width: 100px; height: 90px">${content}</div>`;
  const section = context.createSection((writer: vanto.templates.MarkupWriter) => writer.write(markup));
  const popup = new vanto.popups.Popup();
  opened.push(popup);
  popup.open({ section: section as PopupConfiguration['section'], ...options });
  return popup;
}

/** Returns a list to which the names of the popup's events are added. */
function listen(popup: Popup): string[] {
  const heard: string[] = [];
  // The `*` key subscribes to every event, so the list shows the order of events and also proves
  // that no others were raised.
  popup.$on({ '*': ({ name }: { name: string }) => void heard.push(name), scope: window });
  return heard;
}

async function tap(x: number, y: number): Promise<void> {
  await touch('touchStart', [x, y]);
  await touch('touchEnd');
}

async function press(x: number, y: number): Promise<void> {
  await mouse('mousePressed', x, y);
  await mouse('mouseReleased', x, y);
}

test('a popup takes the first position that fits, follows scrolling and closes after a tap outside', async () => {
  // The scroll position is 420, which puts the anchor at 580 to 610 on the screen. Below it the
  // popup would end at 700, beyond 640, so the second position is taken and the top is 580 - 90 =
  // 490.
  scrollTo(0, 1000 - 640 + 60);
  const positions: unknown[] = [];
  // The popup is positioned during `open`, before the caller gets it and could add a listener. The
  // method is therefore replaced on the prototype for that call, and each event is passed on to
  // the base implementation so that the popup works as usual.
  const raiseEventSpy = vi.spyOn(vanto.popups.Popup.prototype, '$raiseEvent').mockImplementation(function (
    this: Popup,
    event,
  ) {
    if (typeof event === 'object' && event.name === 'onPositioned') positions.push(event.position);
    vanto.core.JsObject.prototype.$raiseEvent.call(this, event);
  });
  const popup = open({ domReference: anchor(), preferredPositions: [below, above] });
  raiseEventSpy.mockRestore();
  expect([top(popup), positions]).toEqual([580 - 90, [expect.objectContaining(above)]]);

  // The anchor moves up to 380, so there is room below it again and the popup returns to its first
  // choice, at 410.
  scrollBy(0, 200);
  await vi.waitUntil(() => top(popup) === 380 + 30);
  // The anchor's top is now at -20, outside the screen, and the popup is hidden rather than
  // closed. Scrolling back by 300 brings the anchor to 280 and shows the popup at 310.
  scrollBy(0, 400);
  await vi.waitUntil(() => (popup.domElement as HTMLElement).style.visibility === 'hidden');
  scrollBy(0, -300);
  await vi.waitUntil(() => !(popup.domElement as HTMLElement).style.visibility);
  expect(top(popup)).toBe(280 + 30);

  // The popup covers 20 to 120 across and 310 to 400 down, so the first tap is inside it and the
  // second is outside.
  await tap(50, 330);
  expect(popup.isOpen).toBe(true);
  await tap(300, 100);
  await vi.waitUntil(() => !popup.isOpen);
});

// Some computers with a touch screen send touch events although the browser doesn't announce touch support.
test.each([true, false])('a tap outside closes only the upper of two popups (touch support: %s)', async (announced) => {
  vanto.touch.Event.touch = announced;
  // The flag is shared by the whole page, so it is restored even if the test fails.
  onTestFinished(() => {
    vanto.touch.Event.touch = true;
  });
  // The browser sends a click after the tap. The listener is added beforehand so that the click
  // can't be missed, and waiting for it proves that the late mouse events don't close the lower
  // popup too.
  const clicked = new Promise((resolve) => addEventListener('click', resolve, { once: true }));
  const lower = open({ absolutePosition: { top: 0, left: 0 } });
  const upper = open({ absolutePosition: { top: 200, left: 0 } });
  // Each further popup gets a z-index that is 10 higher, which decides which of them is the upper
  // one.
  expect([lower, upper].map(({ domElement }) => domElement?.style.zIndex)).toEqual(['20010', '20020']);
  await tap(300, 500);
  await clicked;
  expect([lower.isOpen, upper.isOpen]).toEqual([true, false]);
});

test('a popup stays open after the tap that opened it, and closes when the mouse is pressed outside', async () => {
  let popup: Popup | null = null;
  // The delegate's id is set as an attribute of the anchor, which routes the anchor's events to
  // this function. The popup thus opens while the tap is still being handled.
  const id = vanto.utils.Delegate.add(({ type }: vanto.DomEvent) => {
    if (type === 'tap') popup = open({ domReference: anchor() });
  });
  // The anchor is now at 100 to 130 on the screen, so a tap at (50, 110) hits it.
  scrollTo(0, 900);
  anchor().setAttribute('vtdelegate', id);
  await tap(50, 110);
  await vi.waitUntil(() => popup);
  anchor().removeAttribute('vtdelegate');
  vanto.utils.Delegate.remove(id);
  await frame();
  await frame();
  // Listening starts only now, so the list holds just what the mouse press raises: the reason for
  // closing first, then the two closing events.
  const heard = listen(popup as unknown as Popup);
  await press(300, 500);
  expect(heard).toEqual(['onMouseClickClose', 'onBeforeClose', 'onAfterClose']);
});

test.each([
  ['finger', tap],
  ['mouse', press],
])('a press of the %s outside a modal popup only closes the popup', async (_name, act) => {
  const heard: string[] = [];
  const id = vanto.utils.Delegate.add(({ type }: vanto.DomEvent) => {
    // Only presses and their direct consequences are recorded; other events, such as mouse moves,
    // would make the lists differ between runs.
    if (/^(tap|touch|click|mouse(down|up))/.test(type)) heard.push(type);
  });
  scrollTo(0, 900);
  anchor().setAttribute('vtdelegate', id);
  const pressAnchor = async (): Promise<void> => {
    await act(50, 110);
    // The click comes last in the sequence, so the list is complete once it contains one.
    await vi.waitUntil(() => heard.includes('click'));
  };
  await pressAnchor();
  // `splice(0)` returns the events of an undisturbed press and empties the list. The press outside
  // the modal popup must add nothing to it, so after one more press on the anchor the list has to
  // equal this one again.
  const expected = heard.splice(0);
  const popup = open({ modal: true, center: true });
  await act(50, 110);
  await vi.waitUntil(() => !popup.isOpen);
  await pressAnchor();
  expect(heard).toEqual(expected);
  anchor().removeAttribute('vtdelegate');
  vanto.utils.Delegate.remove(id);
});

test('a listener can prevent a popup from closing, and clicks on given elements do not close it', async () => {
  scrollTo(0, 900);
  const popup = open({ center: true, ignoreClicksOn: [anchor()] });
  // Centred in 360 by 640, a popup of 100 by 90 starts at (360 - 100) / 2 = 130 and (640 - 90) / 2
  // = 275.
  expect((popup.domElement as Element).getBoundingClientRect()).toMatchObject({ x: 130, y: 275 });
  const heard = listen(popup);
  const preventClose = (event: { cancelClose: boolean }): void => {
    event.cancelClose = true;
  };
  popup.$on({ onBeforeClose: preventClose, scope: window });
  // This press hits the anchor, which is outside the popup but listed in `ignoreClicksOn`, so not
  // even the first closing event is raised.
  await press(50, 110);
  expect(heard).toEqual([]);
  await press(300, 500);
  // The click event precedes the cancellable one. After the cancellation, `onAfterClose` is
  // missing and the popup stays open.
  expect([heard, popup.isOpen]).toEqual([['onMouseClickClose', 'onBeforeClose'], true]);
});

test('modal popups cover the page, stop it from scrolling and hold the focus until the last one closes', async () => {
  const { style } = document.documentElement;
  const first = open({ modal: true, center: true, maskCssClass: 'mine' }, '<i>none</i><input id="first">');
  const second = open({ modal: true, center: true }, '<input id="second">');
  const masks = [first, second].map(({ modalMaskDomElement }) => modalMaskDomElement as HTMLElement);
  // A configured mask class replaces the default one instead of being added to it.
  expect(masks.map(({ className }) => className)).toEqual(['mine', 'xModalMask-default']);
  expect(masks[1].getBoundingClientRect()).toMatchObject({ x: 0, y: 0, width: 360 });
  // The mask covers the height of the whole document, not just the screen.
  expect([masks[1].offsetHeight >= 3000, style.overflow]).toEqual([true, 'hidden']);
  // Focus given to an element behind the masks moves to the first field of the uppermost popup.
  anchor().focus();
  expect(document.activeElement?.id).toBe('second');
  const heard = listen(second);
  await userEvent.keyboard('{Escape}');
  // Escape only raises an event here; the popup doesn't close by itself.
  expect(heard).toEqual(['onEscape']);

  second.close();
  await vi.waitUntil(() => document.activeElement?.id === 'first');
  const third = open({ modal: true, center: true });
  // The popups are closed in a different order from their stack. Scrolling must stay blocked while
  // any modal popup is open, so closing the older one changes nothing yet.
  first.close();
  expect(style.overflow).toBe('hidden');
  third.close();
  expect(style.overflow).toBe('');
});

test('a popup can close when the pointer leaves it, and the mouse wheel closes it unless `closeOnMouseScroll` is false', async () => {
  const options = { closeOnMouseOut: true, closeOnMouseOutDelay: 40 };
  const lower = open({ absolutePosition: { top: 0, left: 0 }, ...options });
  const upper = open({ absolutePosition: { top: 200, left: 0 }, closeOnMouseScroll: false });
  // Both events are sent without a pause. On a busy machine, a pause could be long enough for the popup to close.
  for (const name of ['mouseout', 'mouseover']) {
    lower.domElement?.dispatchEvent(new MouseEvent(name, { bubbles: true }));
  }
  // The wait of 60 ms is longer than the closing delay of 40 ms, so the popup is still open only
  // because `mouseover` cancelled the pending close.
  await new Promise((resolve) => setTimeout(resolve, 60));
  expect(lower.isOpen).toBe(true);
  // The pointer really enters the popup, which is 100 pixels wide, and then leaves it to the right
  // without coming back.
  await mouse('mouseMoved', 50, 50);
  await mouse('mouseMoved', 200, 50);
  await vi.waitUntil(() => !lower.isOpen);

  const third = open({ absolutePosition: { top: 0, left: 0 } });
  document.body.dispatchEvent(new WheelEvent('mousewheel', { bubbles: true }));
  expect([third.isOpen, upper.isOpen]).toEqual([false, true]);
});

test('`onAfterOpen` and `onAfterClose` are raised after the animation, which leaves no class on the page', async () => {
  const popup = new vanto.popups.Popup();
  opened.push(popup);
  // The popup is created here rather than by `open` so that the listener is in place before
  // `onBeforeOpen` is raised.
  const heard = listen(popup);
  const section = context.createSection(() => {}) as PopupConfiguration['section'];
  popup.open({ section, center: true, modal: true, animateIn: 'fade', animateOut: 'slide left' });
  expect(heard).toEqual(['onBeforeOpen']);
  await vi.waitUntil(() => heard.length === 2);
  popup.close();
  // Closing is animated too, so `onAfterClose` has not been raised yet when `close` returns.
  expect(heard).toEqual(['onBeforeOpen', 'onAfterOpen', 'onBeforeClose']);
  await vi.waitUntil(() => heard.length === 4);
  expect([heard.at(-1), document.body.className]).toEqual(['onAfterClose', '']);

  // Reopening interrupts the closing animation. The class that the animation put on the body has
  // to be gone at once, because that animation no longer finishes normally.
  popup.open({ section, center: true, animateOut: 'fade' });
  popup.close();
  popup.open({ section, center: true });
  expect(document.body.className).toBe('');
});

test('a popup releases its section when it gets another one', () => {
  const heard: string[] = [];
  const [first, second, third] = ['first', 'second', 'third'].map((name) => {
    const section = context.createSection(() => {}) as PopupConfiguration['section'];
    section.$on({ afterRemoveContent: () => heard.push(`${name} emptied`), scope: window });
    // The replacement records the call first and then runs the original destructor, which removes
    // the content. That is why "disposed" comes before "emptied" in the expected list.
    section.$destructor = function () {
      heard.push(`${name} disposed`);
      vanto.templates.Section.prototype.$destructor.call(this);
    };
    return section;
  });
  const popup = open({ section: first, center: true, keepSection: true });
  popup.close();
  // With `keepSection`, closing leaves the section intact, so the same one can be opened again.
  popup.open({ section: first, center: true, keepSection: true });
  expect(heard).toEqual([]);
  popup.close();
  popup.open({ section: second, center: true });
  // The first section was to be kept, so it is only emptied when it is replaced. The second has no
  // such option and is disposed.
  expect(heard).toEqual(['first emptied']);
  popup.setSection(third);
  expect(heard).toEqual(['first emptied', 'second disposed', 'second emptied']);
  // The popup never disposes a section that it was told to keep, so the test has to.
  first.$dispose();
});

test('a maximised popup opens at the scroll position of the page', () => {
  scrollTo(0, 900);
  const popup = open({ maximized: true, offset: { top: 10, left: 5 } });
  // The offset is subtracted from the top left corner of the screen, which gives -5 and -10
  // despite the scroll position of 900.
  expect((popup.domElement as Element).getBoundingClientRect()).toMatchObject({ x: -5, y: -10 });
});

test('a popup is repositioned when its content changes', () => {
  scrollTo(0, 1000 - 640 + 60);
  const popup = open({ domReference: anchor(), preferredPositions: [above] }, '<p id="more"></p>');
  const before = top(popup);
  // The content grows from 90 to 150 pixels. The popup's bottom stays at the anchor's top, so its
  // own top has to move up by 60 once the replaced HTML triggers a new positioning.
  ((popup.domElement as Element).firstElementChild as HTMLElement).style.height = '150px';
  vanto.utils.Dom.replaceHTML('more', 'more');
  expect(before - top(popup)).toBe(60);
});

test('content longer than the screen can be scrolled in a modal popup, and a change keeps the scroll position', () => {
  scrollTo(0, 900);
  const popup = open({ modal: true, center: true }, '<i id="more"></i>');
  const element = popup.domElement as HTMLElement;
  expect(element.style.overflow).toBe('');
  (element.firstElementChild as HTMLElement).style.height = '1000px';
  popup.refresh();
  // The popup is limited to the height of the screen and scrolls its content of 1000 pixels.
  expect(element.getBoundingClientRect()).toMatchObject({ y: 0, height: 640 });
  // The browser limits the value to 1000 - 640 = 360, and this position must survive the refresh
  // after the change.
  element.scrollTop = 1000;
  vanto.utils.Dom.replaceHTML('more', 'more');
  expect(element.scrollTop).toBe(360);
});

test('a modal popup with a preferred width is positioned by its actual height', () => {
  const popup = open({ modal: true, center: true, preferredWidth: 100 });
  const element = popup.domElement as HTMLElement;
  expect(element.getBoundingClientRect()).toMatchObject({ x: 130, y: 275 });
  (element.firstElementChild as HTMLElement).style.height = '1000px';
  popup.refresh();
  expect(element.getBoundingClientRect()).toMatchObject({ y: 0, height: 640 });
  // The element is 640 pixels high, but its full content remains reachable by scrolling.
  expect(element.scrollHeight).toBe(1000);
});
