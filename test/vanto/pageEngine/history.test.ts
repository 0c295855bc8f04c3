import { expect, test, vi } from 'vitest';
import type * as site from './site';

/** A browser page of its own, so that it can be loaded again. */
interface SitePage extends Window {
  site: typeof site;
}

const markup = `<!doctype html><title>Site</title><script type="module">
  import * as site from '/test/vanto/pageEngine/site.ts';
  await site.prepareSite();
  await site.openSite();
  window.site = site;
</script>`;

test('back and forward show the right pages, and each page comes up again at its address', {
  timeout: 90_000,
}, async () => {
  const frame = document.createElement('iframe');
  frame.src = `/server/site?type=text/html&body=${encodeURIComponent(markup)}`;
  document.body.append(frame);
  const page = frame.contentWindow as unknown as SitePage;
  const expectPage = (name: string): Promise<void> =>
    vi.waitFor(() => {
      expect(page.site?.shown()).toBe(`${name}: ${name} of Ida`);
      expect([page.location.hash, page.document.title]).toEqual([`#${name}`, `Page ${name}`]);
    });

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

  Reflect.deleteProperty(page, 'site');
  page.location.reload();
  await expectPage('two');
  page.history.back();
  await expectPage('one');
  page.history.go(2);
  await expectPage('three');
});
