/*
 * Keeps the trip's approver in `checkOutData.approver`. `$dataReady` adopts an approver
 * preselected in `selected_approver`, `createApproverRow` builds the list from `travel_approver`,
 * and `setApprover` writes the traveller's choice back. Approvers are compared by their identity
 * fields and not by object, since the stored one may be a reduced copy. Separately, `skipArroval`
 * raises a warning for each forced-booking message once the view is ready.
 */
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { joinWords } from '#kormex/js/shared/joinWords';
import { normaliseSwitches } from '#kormex/js/shared/normaliseSwitches';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import type { ApproverIdentity, TravelApprover } from '#kormex/records/booking/TravelApprover';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import { type FieldRow, required } from '../../lib/FieldRow';
import { listForcedBookingMessages } from '../../pages/tripfinish/forcedBooking';

/**
 * Serves both to compare approvers and to limit what `setApprover` copies, so a field added here
 * changes both.
 */
const identityFields = ['user_id', 'first_name', 'last_name', 'community_id'] as const;
/**
 * Missing, null and empty fields count as equal: `''` matches `undefined`, but all the listed
 * fields must agree.
 */
const isSameApprover = (one: ApproverIdentity, other: ApproverIdentity): boolean =>
  identityFields.every((key) => (one[key] || '') === (other[key] || ''));

/** Lets the traveller select who approves the trip. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.ApprovalCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: TripFinishCardData<'others'> },
  $prototype: {
    $dataReady(): void {
      this.$ExpendableCardLayoutScript.$dataReady.call(this);
      const { checkOutData, dataModel } = this.data;
      const { selected_approver: approver, travel_approver } = dataModel;
      if (!approver) return;
      // A preselected approver who isn't among those offered is dropped, and any approver already
      // stored stays.
      if (travel_approver?.some((offered) => isSameApprover(offered, approver))) checkOutData.approver = approver;
      // Cleared after its first use, because a later run would otherwise overwrite what the
      // traveller has selected since.
      dataModel.selected_approver = null;
    },

    $viewReady(): void {
      this.skipArroval();
    },
    /** If the trip will be booked without approval, shows the booking site's warning about this. */
    skipArroval(): void {
      for (const { localizedMessage } of listForcedBookingMessages(this.data.dataModel)) {
        this.moduleCtrl.raiseEvent({ name: 'warning.display', messages: [createOwnMessage(localizedMessage)] });
      }
    },

    createApproverRow(): FieldRow {
      const { config, dataModel, label } = this.data;
      const approvers = dataModel.travel_approver ?? [];
      const selectedIndex = approvers.findIndex((approver) => this.isSelectedApprover(approver));
      const approverField = {
        id: 'approverSelect',
        title: config.cardTitle,
        options: approvers.map(({ first_name, last_name }, index) => {
          // The code is the position in `travel_approver`, which `setApprover` converts back: the
          // third approver has code "2".
          return { code: String(index), name: joinWords(last_name, first_name) };
        }),
        value: selectedIndex < 0 ? null : String(selectedIndex),
        prompt: label.EmptySelection,
        checks: required,
        onChange: this.setApprover,
      };
      return { fields: [approverField] };
    },

    isSelectedApprover(approver: TravelApprover): boolean {
      const { approver: selected } = this.data.checkOutData;
      return !!selected && isSameApprover(selected, approver);
    },

    /**
     * Stores the selected approver in the checkout data. Unless `SITE_DISP_TRIP_PLAN_RULES` is on, stores only the
     * fields that identify the person.
     */
    setApprover(event: TapEvent): void {
      stop(event);
      const { checkOutData, dataModel } = this.data;
      const { Json } = vanto.utils;
      const approver = dataModel.travel_approver?.[Number(getFieldValue('approverSelect'))];
      const includeAllFields = normaliseSwitches(dataModel.siteParameters ?? {}).SITE_DISP_TRIP_PLAN_RULES === true;
      // If no approver is found at that position, the stored one is left unchanged.
      if (approver)
        Json.setValue(checkOutData, 'approver', Json.copy(approver, true, includeAllFields ? null : identityFields));
    },
  },
});
