import { getFieldValue } from '#kormex/js/page/getFieldValue';
import type { TapEvent } from '#kormex/js/page/taps';
import type { AirItinerary } from '#kormex/records/AirItinerary';
import type { ApproverOption } from '#kormex/records/ApproverOption';
import type { CarRental } from '#kormex/records/CarRental';
import type { ExternalService } from '#kormex/records/ExternalService';
import type { HotelStay } from '#kormex/records/HotelStay';
import type { PublicData } from '#kormex/records/PublicData';
import type { Labels } from '#kormex/records/ResourceSections';
import type { SingleApprovalData, UnsentDecision } from '#kormex/records/SingleApprovalData';
import type { Train } from '#kormex/records/Train';
import type { TripRecord } from '#kormex/records/TripRecord';
import { approvalCards } from './approvalCards';
import { approvalDecision } from './approvalDecision';

interface PageData extends PublicData {
  itineraryDetails?: null;
  /** The code of the selected decision. Changing it refreshes the lists of people to whom the trip can be passed. */
  approvalAction?: string | null;
  approverActionOptions: ApproverOption[];
}

/** The ids of the elements in which the approver enters a decision. */
const fieldIds = {
  comments: 'textArea_ID',
  action: 'approveSelection_ID',
  reAssignaction: 'approver_ID',
  multiActions: 'multiApprover_ID',
} satisfies Record<keyof UnsentDecision, string>;

const fieldNames = Object.keys(fieldIds) as (keyof UnsentDecision)[];

/** The page on which an approver views a trip and decides on it. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ApprovalScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: PageData; labels: Labels<'approval'> },
  $prototype: {
    ...approvalCards,
    ...approvalDecision,

    /**
     * Returns the trip that the approver has opened. The controller provides it, because trips of other travellers
     * aren't stored on the device.
     */
    getPnrDetails(): TripRecord {
      return this.moduleCtrl.getCurrentPnr() as TripRecord;
    },

    $dataReady(): void {
      this.moduleCtrl.onBookedTripOpened();
      const unsentDecision = kormex.appCtrl.getSingleApprovalData()?.[this.pnr.recLoc];
      const approvalAction = unsentDecision?.action || null;
      Object.assign(this.data, { approvalAction, approverActionOptions: this.approveAction(), showButton: false });
    },
    $viewReady(): void {
      this.loadOldData(kormex.appCtrl.getSingleApprovalData(), this.pnr.recLoc);
      if (!this.isTripFullyShown()) this.moduleCtrl.showGeneralError();
    },
    // Disables the event handling of the traveller's trip page, which this page extends.
    onModuleEvent(): void {},

    /** Stores the approver's unsent entries before another page of the trip is opened. */
    __persistData(): void {
      const visibleFields = fieldNames.filter((name) => document.getElementById(fieldIds[name]));
      const unsentDecision = Object.fromEntries(visibleFields.map((name) => [name, getFieldValue(fieldIds[name])]));
      kormex.appCtrl.setSingleApprovalData({ [this.pnr.recLoc]: unsentDecision });
    },
    /** Restores the stored entries and then discards them. Entries for another trip are discarded, too. */
    loadOldData(storedDecisions: SingleApprovalData | null, recordLocator: string): void {
      kormex.appCtrl.setSingleApprovalData(null);
      const unsentDecision = storedDecisions?.[recordLocator];
      if (!unsentDecision) return;
      for (const name of fieldNames) {
        if (unsentDecision[name]) jQuery(`#${fieldIds[name]}`).val(unsentDecision[name]).addClass('onSelection');
      }
      // A drop-down list in which the approver hasn't selected anything yet still shows its disabled prompt. Don't
      // enable the confirm button in that case.
      this._setConfirmEnabled(!jQuery('.footerSection option:checked').is(':disabled'));
    },

    onSegmentCardClick(event: TapEvent, element: AirItinerary | [Train, number]): void {
      this.__persistData();
      this.$PnrScript.onSegmentCardClick.call(this, event, element);
    },
    onHotelSegmentCardClick(event: TapEvent, hotel: [HotelStay, number]): void {
      this.__persistData();
      this.$PnrScript.onHotelSegmentCardClick.call(this, event, hotel);
    },
    onCarSegmentCardClick(event: TapEvent, car: [CarRental, number]): void {
      this.__persistData();
      this.$PnrScript.onCarSegmentCardClick.call(this, event, car);
    },
    onMiscSegmentCardClick(event: TapEvent, service: [ExternalService, number]): void {
      this.__persistData();
      this.$PnrScript.onMiscSegmentCardClick.call(this, event, service);
    },
    onApprovalSummaryClick(): void {
      this.__persistData();
      this.$PnrScript.onApprovalSummaryClick.call(this);
    },
  },
});
