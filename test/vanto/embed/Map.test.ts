/*
 * Shows a page with an embedded map and follows the map's status in `vanto.map.MapManager`, from
 * loading to removal. The first test uses a provider object that it controls itself, the second
 * uses classpaths that cannot serve as providers. Both use the map id 'city', so each page is
 * disposed of before the next one is shown.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { load, startFramework, takeErrors } from '#test/framework';
import { defineTemplate, show } from '../templates/screen';

beforeAll(async () => {
  await startFramework();
  await load('vanto.embed.EmbedLib', 'vanto.embed.Map');
  defineTemplate(
    'maps.Page',
    `{macro main()}{@embed:Map { id: 'city', provider: data.provider, loadingIndicator: true, type: 'p' } /}{/macro}`,
    `, $wlibs: { embed: 'vanto.embed.EmbedLib' }`,
  );
});

test('a map is created once, covered while it is loading, and shown again when its page returns', async () => {
  const { MapManager } = vanto.map;
  let finishLoading = (): void => {};
  const provider = {
    load: (callback: { fn(): void }) => {
      // Keeps the callback, so that the test decides when loading ends and can look at the overlay
      // before that.
      finishLoading = callback.fn;
    },
    getMap: vi.fn(({ domElement }: { domElement: HTMLElement }) => {
      domElement.append('map');
      return domElement;
    }),
    disposeMap: vi.fn(),
  };
  MapManager.addProvider('plain', provider as never);
  const first = await show('maps.Page', { data: { provider: 'plain' } });
  const overlays = (): number => document.querySelectorAll('.xLDI').length;
  expect([MapManager.getMapStatus('city'), overlays()]).toEqual(['loading', 1]);
  finishLoading();
  expect([MapManager.getMapStatus('city'), overlays(), first.div.textContent]).toEqual(['ready', 0, 'map']);
  // Disposing of the page keeps the map: the second page shows it again without another call of
  // `getMap`.
  Vanto.disposeTemplate(first.div);

  const second = await show('maps.Page', { data: { provider: 'plain' } });
  expect([second.div.textContent, provider.getMap.mock.calls.length]).toEqual(['map', 1]);
  // Removing the provider is what disposes of its maps, and the status then becomes null.
  MapManager.removeProvider('plain');
  expect(provider.disposeMap).toHaveBeenCalledWith(provider.getMap.mock.results[0].value);
  expect([MapManager.getMapStatus('city'), takeErrors()]).toEqual([null, []]);
  Vanto.disposeTemplate(second.div);
});

test('the element stays empty if the map provider is missing or incomplete', async () => {
  // This class has `load` but neither `getMap` nor `disposeMap`.
  Vanto.classDefinition({ $classpath: 'maps.Poor', $prototype: { load: () => {} } });
  for (const provider of ['maps.Poor', 'maps.Missing']) {
    const { div } = await show('maps.Page', { data: { provider } });
    // The status disappears once the provider has been rejected; an earlier check could still find
    // the overlay.
    await vi.waitUntil(() => !vanto.map.MapManager.getMapStatus('city'));
    expect([div.textContent, document.querySelectorAll('.xLDI').length]).toEqual(['', 0]);
    Vanto.disposeTemplate(div);
  }
  expect(takeErrors()).toEqual(['Provider maps.Poor is not valid', 'Provider maps.Missing cannot be found']);
});
