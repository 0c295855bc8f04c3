import { expect, test } from 'vitest';
import { findBundleFaults } from '#build/bundleCheck';
import { packBundle } from '#build/bundles';

const define = (classpath: string, more = ''): string =>
  `Vanto.classDefinition({ $classpath: '${classpath}', ${more} })`;
const sound = { 'shop/Cart.js': define('shop.Cart', "$dependencies: ['shop.Item', 'vanto.core.IO']") };
const item = { 'shop/Item.js': define('shop.Item') };

test.each<[string, Record<string, Record<string, string>>, string[]]>([
  ['nothing', { 'shop.js': { ...sound, ...item } }, []],
  [
    'a class in another bundle',
    { 'shop.js': sound, 'other.js': item },
    ['shop/Item.js is not in shop.js, and shop/Cart.js needs it', 'shop/Item.js is not in shop.js'],
  ],
  [
    'a file that defines another class',
    { 'shop.js': { ...sound, 'shop/Item.js': define('shop.Article') } },
    ['shop/Item.js does not define shop.Item'],
  ],
  [
    'a style sheet that does not exist',
    { 'shop.js': { ...sound, 'shop/Item.js': define('shop.Item', "$css: ['shop.ItemStyle']") } },
    ['shop/ItemStyle.tpl.css is not in shop.js, and shop/Item.js needs it'],
  ],
])('the bundle check finds %s', async (_fault, bundles, faults) => {
  const files = new Map([['kormex-statics.js', "vanto.core.DownloadMgr.updateUrlMap({ shop: { '*': 'shop.js' } })"]]);
  for (const [path, parts] of Object.entries(bundles)) {
    files.set(path, packBundle(Object.entries(parts).map(([logicalPath, text]) => ({ logicalPath, text }))));
  }
  const classes = ['Cart', 'Item'].map((name) => ({ classpath: `shop.${name}`, logicalPath: `shop/${name}.js` }));
  expect(await findBundleFaults(files, classes)).toEqual(faults);
});
