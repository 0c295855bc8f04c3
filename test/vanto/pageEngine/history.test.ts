import { expect, test, vi } from 'vitest';
import type * as site from './site';

/** The window of a frame that contains the site, so that the test can reload the site without reloading itself. */
interface SitePage extends Window {
  site: typeof site;
}

const markup = `<!doctype html><title>Site</title><script type="module">
  import * as site from '/test/vanto/pageEngine/site.ts';
  await site.prepareSite();
  await site.openSite();
  window.site = site;
  frameElement.dispatchEvent(new Event('ready'));
</script>`;

test('back and forward show the right pages, and a reload shows the same page again', async () => {
  const frame = document.createElement('iframe');
  /**
   * Waits without a time limit of its own. The frame loads every source file separately, which on a busy machine may
   * take all the time that a test has.
   */
  const waitForSite = () => new Promise((resolve) => frame.addEventListener('ready', resolve, { once: true }));
  frame.src = `/server/site?type=text/html&body=${encodeURIComponent(markup)}`;
  document.body.append(frame);
  const page = frame.contentWindow as unknown as SitePage;
  const expectPage = (name: string): Promise<void> =>
    vi.waitFor(() => {
      expect(page.site.getSiteText()).toBe(`${name}: ${name} of Ida`);
      expect([page.location.hash, page.document.title]).toEqual([`#${name}`, `Page ${name}`]);
    });

  await waitForSite();
  await expectPage('one');
  const push = vi.spyOn(page.history, 'pushState');
  for (const pageId of ['two', 'three']) page.site.engine.navigate({ pageId });
  for (const [steps, name] of [
    [-1, 'two'],
    [-1, 'one'],
    [2, 'three'],
    [-1, 'two'],
  ] as const) {
    page.history.go(steps);
    await expectPage(name);
  }
  expect(push).toHaveBeenCalledTimes(2);

  page.location.reload();
  await waitForSite();
  await expectPage('two');
  page.history.back();
  await expectPage('one');
  page.history.go(2);
  await expectPage('three');
});
