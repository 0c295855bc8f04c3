import type { JustificationReason } from '#kormex/records/tripPlan/JustificationReason';
import { getJustificationOptions } from './justifications';

/** The list of reasons for not booking a hotel or for breaching the travel policy. The traveller has to select one. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.JustificationReasonCardScript',
  $prototype: {
    getJustificationReasons(): JustificationReason[] {
      return getJustificationOptions(this.moduleCtrl).reasons;
    },

    changeReason(): void {
      jQuery('#reason').removeError();
      jQuery('#defReason').remove();
    },
  },
});
