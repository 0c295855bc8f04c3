import { askToDropPlan } from '#kormex/js/page/ask';
import { readField } from '#kormex/js/page/readField';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';

/** How long to wait for the error messages to be shown before the scroll area is measured again, in milliseconds. */
const messageTime = 500;

/** Asks the traveller to justify a choice outside the travel policy, or a trip without a hotel. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.JustificationScript',
  $prototype: {
    findScrollArea(): string {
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
        this.$wait(messageTime, () => moduleCtrl.raiseEvent('refresh.Iscroller'));
        return;
      }
      moduleCtrl.raiseEvent('justification.loading');
      const answers = [readField('reason'), readField('comments')] as const;
      if (moduleCtrl.getIsNoHotelJustification()) moduleCtrl.bookingCtrl.saveNoHotelJustification(...answers);
      else moduleCtrl.justificationSave(...answers);
    },

    /** Asks for confirmation if going back from this page would discard the trip plan. */
    onModuleEvent({ name }: ModuleEvent): void {
      if (name === 'justification.showWarning') askToDropPlan(this.moduleCtrl);
    },
  },
});
