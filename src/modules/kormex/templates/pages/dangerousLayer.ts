import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { InstanceOf } from '#types/definitions';
import { defineMembers } from '#vanto/global/defineMembers';

interface Layer extends InstanceOf<'modules.kormex.templates.pages.DangerousGoodsScript'> {}

const hide = (): void => {
  jQuery('#dangerousLayer, .overlay').hide();
};

/**
 * The layer that explains what must not be carried on a flight. It is hidden until the traveller taps the link to it.
 */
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
