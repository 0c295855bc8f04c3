import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { InstanceOf } from '#types/definitions';
import { members } from '#vanto/global/members';

interface Layer extends InstanceOf<'modules.kormex.templates.pages.DangerousGoodsScript'> {}

const hide = (): void => {
  jQuery('#dangerousLayer, .overlay').hide();
};

/** What a flight must not carry, in a layer over the page that embeds it; that page shows it. */
export const dangerousLayer = members<Layer>()({
  $viewReady(): void {
    hide();
  },

  closeDangerousGoodsPopUp(event: TapEvent): void {
    stop(event);
    hide();
    jQuery('#mainPage').addClass('scrollStyleApp');
  },
});
