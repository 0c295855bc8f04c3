/*
 * Supplies a fixed list of dangerous goods and draws the icon of each through `svgResources`. A
 * name in the list must match an icon called `ico_` plus that name: "oxygen" calls
 * `macro_ico_oxygen`.
 */
import type { IconMacros } from './iconLibrary';
import type { icons } from './icons';

const goods = [
  'batteries',
  'explosives',
  'lighters',
  'aerosols',
  'oxygen',
  'flammable',
  'poison',
  'corrosive',
] as const;

export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.lib.DangerousGoodsScript',
  $fields: {} as { svgResources: IconMacros<typeof icons> },
  $prototype: {
    getDangerousGoods(): typeof goods {
      return goods;
    },
    macro_icon(name: (typeof goods)[number]): void {
      this.svgResources[`macro_ico_${name}`]('normal');
    },
  },
});
