import type { JustificationReason } from '#kormex/records/tripPlan/JustificationReason';
import { findJustifications } from './justifications';

/** The reason that the traveller must give. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.cards.JustificationReasonCardScript',
  $prototype: {
    findReasons(): JustificationReason[] {
      return findJustifications(this.moduleCtrl).reasons;
    },

    changeReason(): void {
      jQuery('#reason').removeError();
      jQuery('#defReason').remove();
    },
  },
});
