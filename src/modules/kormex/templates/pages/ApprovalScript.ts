import { readField } from '#kormex/js/page/readField';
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
  /** Code of the chosen decision. The selects for its person are drawn anew with it. */
  approvalAction?: string | null;
  approverActionOptions: ApproverOption[];
}

/** The fields that hold a choice, by their ids. */
const fields = {
  comments: 'textArea_ID',
  action: 'approveSelection_ID',
  reAssignaction: 'approver_ID',
  multiActions: 'multiApprover_ID',
} satisfies Record<keyof UnsentDecision, string>;

const fieldNames = Object.keys(fields) as (keyof UnsentDecision)[];

/** A trip that waits for the approver's decision. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ApprovalScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: PageData; labels: Labels<'approval'> },
  $prototype: {
    ...approvalCards,
    ...approvalDecision,

    /** Trips of others are not stored on the device. */
    getPnrDetails(): TripRecord {
      return this.moduleCtrl.getCurrentPnr() as TripRecord;
    },

    $dataReady(): void {
      this.moduleCtrl.beginChange();
      const kept = kormex.appCtrl.getSingleApprovalData()?.[this.pnr.recLoc];
      const approvalAction = kept?.action || null;
      Object.assign(this.data, { approvalAction, approverActionOptions: this.approveAction(), showButton: false });
    },
    $viewReady(): void {
      this.loadOldData(kormex.appCtrl.getSingleApprovalData(), this.pnr.recLoc);
      if (!this.isWhollyShown()) this.moduleCtrl.showFailure();
    },
    // That of the traveller's page does nothing here
    onModuleEvent(): void {},

    /** Keeps what the approver has not sent yet while a page of the trip is open. */
    __persistData(): void {
      const choice = Object.fromEntries(fieldNames.map((name) => [name, readField(fields[name])]));
      kormex.appCtrl.setSingleApprovalData({ [this.pnr.recLoc]: choice as Record<keyof UnsentDecision, string> });
    },
    /** Fills it in again, once. A choice for another trip is forgotten. */
    loadOldData(kept: SingleApprovalData | null, recordLocator: string): void {
      kormex.appCtrl.setSingleApprovalData(null);
      const choice = kept?.[recordLocator];
      if (!choice) return;
      for (const name of fieldNames) {
        if (choice[name]) jQuery(`#${fields[name]}`).val(choice[name]).addClass('onSelection');
      }
      // A select begins with an option that can't be chosen
      this._allowConfirm(!jQuery('.footerSection option:checked').is(':disabled'));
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
