import { joinWords } from '#kormex/js/shared/joinWords';
import { formatTripStatuses } from '#kormex/js/trips/confirmation';
import type { ConfirmationData } from '#kormex/records/booking/ConfirmationData';
import type { DiscountCard } from '#kormex/records/DiscountCard';

interface DetailsData {
  state: 'SUMMARY' | 'CONFIRMATION';
  totalPrice: string;
  /** The booked trips. Missing on the trip plan page. */
  confirmationData?: ConfirmationData;
  subscribersData?: DiscountCard[] | null;
}

/** Shows the traveller, the trip reason and the total price, on the trip plan page and on the confirmation. */
export default Vanto.tplScriptDefinition({
  $classpath:
    'modules.kormex.templates.pages.summaryConfirmation.SummaryAndConfirmationTravellerDetailsAndTotalPriceScript',
  $fields: {} as { data: DetailsData },
  $prototype: {
    getBookingStatus(): string {
      const { booked = [], tripStatus } = this.data.confirmationData ?? {};
      return booked.length > 1 ? formatTripStatuses(booked) : (tripStatus?.name ?? '');
    },

    /**
     * Returns the trip reason. If neither the booking nor the trip plan contains one, uses the reason selected in the
     * search form.
     */
    getTripReason(): string {
      const { moduleCtrl, data } = this;
      const bookedReason = data.confirmationData?.booked[0]?.tripReason;
      const plannedReasonCode = moduleCtrl.getSummaryData()?.json?.TRIP?.TRIP_REASON?.CODE;
      const code = bookedReason?.code || plannedReasonCode || moduleCtrl.getSelectedTripReason() || '';
      const reason = moduleCtrl.getSiteParameters()?.tripReasons?.findLast((other) => other.code === code);
      return [reason ? reason.value || reason.name : code, bookedReason?.detail].filter(Boolean).join(' - ');
    },

    /**
     * Returns the traveller's name. On the confirmation page, this includes the middle name if the checkout form has
     * asked for it.
     */
    getTravellerName(): string {
      const { moduleCtrl } = this;
      const { firstName, lastName } = moduleCtrl.getUser() ?? {};
      const isTsaEnabled = moduleCtrl.getSiteParameters()?.SITE_TSA_FINISH_TRIP === true;
      const hasMiddleNameField = isTsaEnabled && moduleCtrl.getSummaryData()?.json?.BOOL_TSA_CHKBOX_DISP_1 === false;
      const middleName = hasMiddleNameField && this.data.state !== 'SUMMARY' && moduleCtrl.getMiddleName();
      return joinWords(firstName, middleName, lastName);
    },

    /**
     * Describes the discount cards that are selected for the trip, each with the traveller's last name, the card type
     * and the number.
     */
    listDiscountCards(): string[] {
      const cards = this.moduleCtrl.getSubscribersData() ?? this.data.subscribersData ?? [];
      const { lastName } = this.moduleCtrl.getUser() ?? {};
      return cards
        .filter(({ isSelected }) => isSelected)
        .map(({ cardType, accountNumber }) => joinWords(lastName, cardType, accountNumber));
    },
  },
});
