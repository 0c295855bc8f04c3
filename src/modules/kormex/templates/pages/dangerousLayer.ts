import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { InstanceOf } from '#types/definitions';
import { members } from '#vanto/global/members';
import type { IconMacros } from '../lib/iconLibrary';
import type { icons } from '../lib/icons';

interface Layer extends InstanceOf<'modules.kormex.templates.pages.DangerousGoodsScript'> {}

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

export interface LayerFields {
  svgResources: IconMacros<typeof icons>;
}

const hide = (): void => {
  jQuery('#dangerousLayer, .overlay').hide();
};

/** What a flight must not carry, in a layer over the page that embeds it; that page shows it. */
export const dangerousLayer = members<Layer>()({
  $viewReady(): void {
    hide();
  },

  findGoods(): typeof goods {
    return goods;
  },
  macro_icon(name: (typeof goods)[number]): void {
    this.svgResources[`macro_ico_${name}`]('normal');
  },

  closeDangerousGoodsPopUp(event: TapEvent): void {
    stop(event);
    hide();
    jQuery('#mainPage').addClass('scrollStyleApp');
  },
});
