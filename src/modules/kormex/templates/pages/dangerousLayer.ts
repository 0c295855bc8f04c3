import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { InstanceOf } from '#types/definitions';
import { defineMembers } from '#vanto/global/defineMembers';

interface Layer extends InstanceOf<'modules.kormex.templates.pages.DangerousGoodsScript'> {}

const hide = (): void => {
  jQuery('#dangerousLayer, .overlay').hide();
};

/** The layer that explains what must not be carried on a flight. It stays hidden until the page around it shows it. */
export const dangerousLayer = defineMembers<Layer>()({
  $viewReady(): void {
    hide();
  },

  closeDangerousGoodsPopUp(event: TapEvent): void {
    stop(event);
    hide();
    jQuery('#mainPage').addClass('scrollStyleApp');
  },
});
