import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { askBeforeDiscardingPlan } from '#kormex/js/page/yesNoQuestions';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** How long to wait for the error messages to be shown before the scroll area is measured again, in milliseconds. */
const scrollRefreshDelay = 500;

/** Asks the traveller to justify a choice outside the travel policy, or a trip without a hotel. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.JustificationScript',
  $prototype: {
    getScrollAreaId(): string {
      return 'iScrollWrapper';
    },

    fetchWarningText(): string {
      const isForHotel = this.moduleCtrl.getIsNoHotelJustification();
      return isForHotel ? this.moduleRes.res.noHotelJustification.label.WarningText : '';
    },

    onJustificationFormSubmit(event: TapEvent): void {
      stop(event);
      const { moduleCtrl } = this;
      if (!jQuery('#justificationForm').check([])) {
        this.$wait(scrollRefreshDelay, () => moduleCtrl.raiseEvent('refresh.Iscroller'));
        return;
      }
      moduleCtrl.raiseEvent('justification.loading');
      const justification = [getFieldValue('reason'), getFieldValue('comments')] as const;
      if (moduleCtrl.getIsNoHotelJustification()) moduleCtrl.bookingCtrl.saveNoHotelJustification(...justification);
      else moduleCtrl.justificationSave(...justification);
    },

    /** Asks for confirmation if going back from this page would discard the trip plan. */
    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'justification.showWarning') askBeforeDiscardingPlan(this.moduleCtrl);
    },
  },
});
