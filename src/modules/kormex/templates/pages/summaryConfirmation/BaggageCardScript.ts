import { askToDelete } from '#kormex/js/page/ask';
import { refuseInDemo } from '#kormex/js/page/refuseInDemo';
import type { BaggageListEntry } from '#kormex/records/tripPlan/BaggageChoice';
import type { BaggagePrice } from '#kormex/records/tripPlan/BaggagePrice';
import type { PartData } from './SummaryPartScript';

export interface BagsData extends PartData {
  /** What the bags cost together. */
  title: string;
  totalPrice: BaggagePrice;
}

interface BagGroup {
  location: string | null;
  /** The newest last, other than in the record. */
  bagData: BaggageListEntry[];
}

/** The bags that were added to the flights. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.summaryConfirmation.BaggageCardScript',
  $fields: {} as { data: BagsData; segsData: BagGroup[] },
  $prototype: {
    $dataReady(): void {
      this.segsData = [];
      for (const bag of this.data.totalPrice.baggageInput?.BaggageList ?? []) {
        const group = this.segsData.find(({ location }) => location === bag.location);
        if (group) group.bagData.unshift(bag);
        else this.segsData.push({ location: bag.location, bagData: [bag] });
      }
    },

    findPrices(): string[] {
      return [this.data.title];
    },

    describe(): string {
      const names = this.segsData.flatMap(({ bagData }) => bagData.map(({ bagName }) => bagName));
      return `${this.moduleRes.res.additionalBaggage.label.PageTitle}: ${names.join(', ')}`;
    },
    /** Takes out all of them. */
    deleteElement(): void {
      const { moduleCtrl } = this;
      if (refuseInDemo(moduleCtrl)) return;
      askToDelete(moduleCtrl, this.describe(), () => {
        moduleCtrl.raiseEvent('summary.loading');
        moduleCtrl.deleteBaggageElement();
      });
    },
  },
});
