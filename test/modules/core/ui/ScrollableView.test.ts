/*
 * These tests check the layout, the pull-to-refresh strip and the disposal of a scrollable view. A
 * stub takes the place of the global TouchScroller and records each instance, so a test plays the
 * scroller's part: it sets the position and calls the handlers that the view passed as options.
 * The stub must be in place before a view is shown. The templates are defined once, while the list
 * of scrollers starts empty for each test.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { startMainController } from '#test/modules/kormex/mainController';
import { defineTemplate, type ShownTemplate, show } from '#test/vanto/templates/screen';
import type { Scroller, ScrollerOptions } from '#types/phone';

/** The scrollers that the views have created. The test sets their scroll position `y`. */
let scrollers: (Scroller & { options: ScrollerOptions; y: number })[];

const extending = ', $extends: "modules.core.ui.ScrollableView"';

beforeAll(async () => {
  await startMainController();
  const texts = '{ pulltorefresh: "Pull", releasetorefresh: "Let go", updatinglabel: data.loading }';
  const icons = ', $macrolibs: { icons: "modules.kormex.templates.lib.SvgResources" }';
  defineTemplate(
    'test.PullView',
    `{macro main()}{call scrollView("rows", ${texts}, icons)/}{call stickyFooter("footer")/}{/macro}
    {macro rows()}Rows{/macro}{macro footer()}<div style="height: 60px"></div>{/macro}`,
    extending + icons,
    '$dataReady() { this.addPullToRefreshHandler({ fn: this.data.onPull, scope: this }); }',
  );
  // This template has its own refresh method only to collide with the final one of the view that
  // it extends.
  defineTemplate('test.OwnRefresh', '{macro content()}{/macro}', extending, 'refresh() {}');
});
beforeEach(() => {
  scrollers = [];
  vi.stubGlobal(
    'TouchScroller',
    class {
      y = 0;
      minScrollY = 0;
      refresh = vi.fn();
      destroy = vi.fn();
      constructor(
        _element: unknown,
        public options: ScrollerOptions,
      ) {
        scrollers.push(this as never);
      }
    },
  );
});

async function showView(data: object): Promise<ShownTemplate & { pull(y: number): string; strip: Element }> {
  const shown = await show('test.PullView', { data });
  const strip = shown.div.querySelector('.iScrollPullDown') as Element;
  // The list was emptied before the test, so its first entry belongs to the view just shown.
  const [scroller] = scrollers;
  const pull = (y: number): string => {
    // The position must be set before the handler runs, because move receives no coordinates and
    // can only read them from the scroller that it gets as `this`.
    scroller.y = y;
    scroller.options.move?.call(scroller);
    return strip.querySelector('.pullDownLabel')?.textContent ?? '';
  };
  return { ...shown, pull, strip };
}

test('the view fills the space between the header and its footer, and destroys its scroller when it is disposed', async () => {
  const { div, context } = await showView({});
  const container = div.querySelector('.iscrollVerticalContainer') as HTMLElement;
  const top = container.getBoundingClientRect().top;
  // The 60 pixels subtracted here are the height of the footer in test.PullView, so the two must
  // change together.
  expect([container.textContent?.trim(), container.style.height]).toEqual([
    expect.stringContaining('Rows'),
    `${window.innerHeight - top - 60 - 63}px`,
  ]);
  context.$dispose();
  expect(scrollers.map(({ destroy }) => vi.mocked(destroy).mock.calls.length)).toEqual([1]);
});

test('pulling more than 5 pixels past the strip above the list requests new content when the finger is lifted', async () => {
  const onPull = vi.fn();
  const { pull, strip } = await showView({ onPull });
  const [scroller] = scrollers;
  const hidden = -(scroller.options.topOffset ?? 0);
  // The elements are evaluated from left to right, so this is one continuous gesture. The label
  // changes at 6 but changes back only at 4: at 5 it keeps its previous state. While the label
  // says "Let go", minScrollY is 0, which keeps the strip within the scroll range.
  expect([pull(5), pull(6), scroller.minScrollY, pull(5), pull(4), scroller.minScrollY]).toEqual([
    'Pull',
    'Let go',
    0,
    'Let go',
    'Pull',
    hidden,
  ]);
  // The gesture ended at 4, below the threshold, so lifting the finger requests nothing.
  scroller.options.end?.call(scroller);
  expect(onPull).not.toHaveBeenCalled();
  pull(20);
  scroller.options.end?.call(scroller);
  // Without a loading text, the strip is reset as soon as the finger is lifted, and minScrollY
  // hides it again.
  expect([onPull.mock.calls.length, strip.className, scroller.minScrollY]).toEqual([1, 'iScrollPullDown', hidden]);
});

test('if there is a loading text, the strip above the list stays visible until the new content is loaded', async () => {
  const view: { current?: { setLoading(isLoading: boolean): void } } = {};
  // The template registers the handler with the view as its scope, so `this` gives the test access
  // to setLoading.
  const onPull = function (this: typeof view.current): void {
    view.current = this;
  };
  const { pull, strip } = await showView({ loading: 'Loading', onPull });
  const [scroller] = scrollers;
  pull(20);
  scroller.options.end?.call(scroller);
  const readStripState = () => [
    strip.querySelector('.pullDownLabel')?.textContent,
    strip.querySelector('.updatingIcon')?.classList.contains('hide'),
    scroller.minScrollY === 0,
  ];
  // The label shows the loading text, the icon lacks the class "hide", and a minScrollY of 0 holds
  // the strip in view until setLoading(false) reverts all three.
  expect(readStripState()).toEqual(['Loading', false, true]);
  view.current?.setLoading(false);
  expect(readStripState()).toEqual(['Pull', true, false]);
});

test('a view cannot replace the method that measures it', async () => {
  await new Promise((oncomplete) => Vanto.load({ templates: ['test.OwnRefresh'], oncomplete }));
  const View = Vanto.getClassRef('test.OwnRefresh') as unknown as new () => object;
  // Loading the template succeeds. The conflict is reported only when an instance is created, so
  // the constructor call has to be inside the function that is expected to throw.
  expect(() => new View()).toThrow("Method [refresh] on 'modules.core.ui.ScrollableViewScript' is final");
});
