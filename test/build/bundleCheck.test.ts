/*
 * Packs small made-up classes into bundles and compares the faults that the bundle check finds
 * with the exact messages expected. Each case gives the bundles as file names with their parts,
 * and the same URL map and class list apply to them all.
 */
import { expect, test } from 'vitest';
import { findBundleFaults } from '#build/bundleCheck';
import { packBundle } from '#build/bundles';

const createDefinition = (classpath: string, more = ''): string =>
  `Vanto.classDefinition({ $classpath: '${classpath}', ${more} })`;
/**
 * `vanto.core.IO` is in none of the bundles, yet the expected lists don't mention it.
 */
const cart = { 'shop/Cart.js': createDefinition('shop.Cart', "$dependencies: ['shop.Item', 'vanto.core.IO']") };
const item = { 'shop/Item.js': createDefinition('shop.Item') };

test.each<[string, Record<string, Record<string, string>>, string[]]>([
  ['no fault in a complete bundle', { 'shop.js': { ...cart, ...item } }, []],
  [
    'a class in another bundle',
    { 'shop.js': cart, 'other.js': item },
    ['shop/Item.js is missing from shop.js, but shop/Cart.js depends on it', 'shop/Item.js is missing from shop.js'],
  ],
  [
    'a file that defines a class with another name',
    { 'shop.js': { ...cart, 'shop/Item.js': createDefinition('shop.Article') } },
    ['shop/Item.js does not define shop.Item'],
  ],
  [
    'a style sheet that does not exist',
    { 'shop.js': { ...cart, 'shop/Item.js': createDefinition('shop.Item', "$css: ['shop.ItemStyle']") } },
    ['shop/ItemStyle.tpl.css is missing from shop.js, but shop/Item.js depends on it'],
  ],
])('the bundle check finds %s', async (_fault, bundles, faults) => {
  // The map assigns the classes of `shop` to `shop.js`. That is why `shop/Item.js` counts as
  // missing even when `other.js` contains it.
  const files = new Map([['kormex-statics.js', "vanto.core.DownloadMgr.updateUrlMap({ shop: { '*': 'shop.js' } })"]]);
  for (const [path, parts] of Object.entries(bundles)) {
    files.set(path, packBundle(Object.entries(parts).map(([logicalPath, text]) => ({ logicalPath, text }))));
  }
  const classes = ['Cart', 'Item'].map((name) => ({ classpath: `shop.${name}`, logicalPath: `shop/${name}.js` }));
  expect(await findBundleFaults(files, classes)).toEqual(faults);
});
