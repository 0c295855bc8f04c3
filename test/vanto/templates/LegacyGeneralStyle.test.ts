/*
 * Renders a page under different skin settings and reads the computed styles of its font, list and
 * link. Both skin classes return the variable general, which each run sets before the page is
 * shown.
 */
import { beforeAll, expect, test } from 'vitest';
import { startFramework, takeErrors } from '#test/framework';
import { defineTemplate, show } from './screen';

let general: object;

beforeAll(async () => {
  await startFramework();
  for (const name of ['VantoSkin', 'VantoSkinInterface']) {
    Vanto.classDefinition({
      $classpath: `vanto.widgets.${name}`,
      $singleton: true,
      $prototype: { getGeneral: () => general },
    });
  }
  defineTemplate('legacy.Page', '{macro main()}<ul><li>item</li></ul>{/macro}');
});

const states = { normal: { color: 'rgb(1, 2, 3)' } };
test.each([
  [{ font: { size: 11 } }, { fontSize: '11px', listStyleType: 'none', color: 'rgb(0, 0, 238)' }],
  [
    { anchor: { states }, disable: { ul: { list: { style: true } } } },
    { listStyleType: 'disc', color: 'rgb(1, 2, 3)' },
  ],
])('the skin settings %o determine the styles of fonts, links and lists', async (settings, expected) => {
  general = settings;
  const { div } = await show('legacy.Page');
  // Browsers apply their default link colour only to anchors with an href; the first row expects
  // that colour.
  const link = div.appendChild(Object.assign(document.createElement('a'), { href: '#' }));
  const { fontSize } = getComputedStyle(document.body);
  const { listStyleType } = getComputedStyle(div.querySelector('ul') as Element);
  expect({ fontSize, listStyleType, color: getComputedStyle(link).color }).toMatchObject(expected);
  Vanto.disposeTemplate(div);
  // Drops the style sheet's context, so the next row gets styles built from its own settings, not
  // from these.
  vanto.templates.CSSCtxtManager.disposeContext('vanto.templates.LegacyGeneralStyle');
  expect(takeErrors()).toEqual([]);
});
