import { warnIfDemoMode } from '#kormex/js/page/warnIfDemoMode';
import { askBeforeDeleting } from '#kormex/js/page/yesNoQuestions';
import type { BaggageListEntry } from '#kormex/records/tripPlan/BaggageSelection';
import type { PartData } from './SummaryPartScript';

interface Bag extends Pick<BaggageListEntry, 'bagName' | 'price'> {
  location: string | null;
}

export interface BagsData extends PartData {
  /** The total price of the bags. */
  title: string;
  /** The bags, newest first. */
  bags: Bag[];
}

interface BagGroup {
  location: string | null;
  /** The bags with this location, newest last. */
  bagData: Bag[];
}

/**
 * Shows the extra bags of the trip plan. While a booked trip is being changed, these can be bags that are already
 * booked.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.BaggageCardScript',
  $fields: {} as { data: BagsData; segsData: BagGroup[] },
  $prototype: {
    $dataReady(): void {
      this.segsData = [];
      for (const bag of this.data.bags) {
        const group = this.segsData.find(({ location }) => location === bag.location);
        if (group) group.bagData.unshift(bag);
        else this.segsData.push({ location: bag.location, bagData: [bag] });
      }
    },

    getPrices(): string[] {
      return [this.data.title];
    },

    describe(): string {
      const names = this.segsData.flatMap(({ bagData }) => bagData.map(({ bagName }) => bagName));
      return `${this.moduleRes.res.additionalBaggage.label.PageTitle}: ${names.join(', ')}`;
    },
    /**
     * Whether the bags can be deleted. This isn't possible for booked bags, which have no baggage price in the
     * controller.
     */
    isDeleteIconVisibleForElement(): boolean {
      return !!this.moduleCtrl.getBaggagePrice();
    },
    /** Asks the traveller for confirmation, then deletes all bags that were added to the trip plan. */
    deleteElement(): void {
      const { moduleCtrl } = this;
      if (warnIfDemoMode(moduleCtrl)) return;
      askBeforeDeleting(moduleCtrl, this.describe(), () => {
        moduleCtrl.raiseEvent('summary.loading');
        moduleCtrl.deleteBaggageElement();
      });
    },
  },
});
