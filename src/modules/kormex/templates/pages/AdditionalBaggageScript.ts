import { enableButton } from '#kormex/js/page/enableButton';
import type { TapEvent } from '#kormex/js/page/taps';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import { readLocalTime } from '#kormex/records/readLocalTime';
import type { BaggageChoice } from '#kormex/records/tripPlan/BaggageChoice';
import type { PricedBag } from '#kormex/records/tripPlan/PricedBaggage';
import {
  type BagOption,
  type BagWay,
  countWebFlights,
  describeBag,
  listWays,
  type OfferedBag,
  writeOptionPrice,
} from './bagCatalogue';

/**
 * Lets the traveller add bags to the flights in the trip plan. Before the bags are added, the booking site returns
 * their price.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.AdditionalBaggageScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    ways: BagWay[];
    /** The selected bags for which the booking site has returned a price. */
    chosen: BaggageChoice;
    /** The selection for which a price has been requested. It replaces `chosen` when the response arrives. */
    asked: BaggageChoice;
    cart: { baggageSection: PricedBag[] };
    sliderShow: boolean;
  },
  $prototype: {
    readLocalTime,
    writeOptionPrice,

    $dataReady(): void {
      const { moduleCtrl } = this;
      this.ways = listWays(moduleCtrl.getBaggageData() ?? {}, moduleCtrl.getSummaryData() ?? {});
      this.chosen = { BaggageList: [], segmentsLength: 0 };
      this.asked = this.chosen;
      this.cart = { baggageSection: [] };
      this.sliderShow = true;
    },
    findScrollArea(): string {
      return 'baggageWrapper';
    },

    hasBags(): boolean {
      return this.ways.some(({ bags }) => bags.length > 0);
    },
    isChosen({ place }: OfferedBag): boolean {
      return this.chosen.BaggageList.some(({ indexForHide }) => indexForHide === place);
    },
    _findOption({ options, place }: OfferedBag): BagOption | undefined {
      return options[jQuery(`#priceSelected_ID${place}`).prop('selectedIndex') ?? 0];
    },
    setPriceSelection(_event: unknown, bag: OfferedBag): void {
      jQuery(`#price_ID${bag.place}`).text(writeOptionPrice(bag, this._findOption(bag)));
    },

    /** Adds a bag to the selection and requests the new price. The newest bag is the first in the list. */
    priceBasketSubmit(_event: TapEvent, bag: OfferedBag): void {
      if (this.isChosen(bag)) return;
      const { ways, chosen, moduleCtrl } = this;
      const plan = moduleCtrl.getSummaryData() ?? {};
      const entry = describeBag(bag, this._findOption(bag), ways, countWebFlights(plan));
      this.asked = {
        BaggageList: [entry, ...chosen.BaggageList],
        segmentsLength: chosen.segmentsLength + entry.segmentIndex,
      };
      moduleCtrl.priceBasketSubmit(this.asked);
    },
    deleteBaggageForSegement(_event: TapEvent, index: number): void {
      const { BaggageList, segmentsLength } = this.chosen;
      const marked = BaggageList.map((entry, position) => ({
        ...entry,
        deleteSegment: position === index,
        isSubmitTripplan: !entry.isFirstCase,
      }));
      this.asked = { BaggageList: marked.filter(({ deleteSegment }) => !deleteSegment), segmentsLength };
      this.moduleCtrl.deleteBaggageForSegment({ BaggageList: marked, segmentsLength });
    },
    onModuleEvent(event: ModuleEvent): void {
      if (event.name !== 'baggageSelectionForDisplay') return;
      this.chosen = this.asked;
      for (const { indexForHide } of this.chosen.BaggageList) enableButton(`#bagButton_ID${indexForHide}`, false);
      const { baggagePriceList } = event.args.priceForSelection;
      vanto.utils.Json.setValue(this.cart, 'baggageSection', baggagePriceList ?? []);
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },

    writeTotal(): string {
      const [first] = this.cart.baggageSection;
      if (first) return isEmpty(first.totalAmount) ? '' : `${first.currencyCode}\t${first.totalAmount}`;
      const { list_service, list_price } = this.moduleCtrl.getBaggageData() ?? {};
      const last = list_service?.findLast(({ categoryCode }) => categoryCode === 'BAG');
      const price = list_price?.find(({ serviceKey }) => serviceKey === last?.serviceKey);
      return `0.0 ${price?.currencyCode ?? ''}`;
    },
    findName({ bagEligibilityKey }: PricedBag): string {
      const bags = this.ways.flatMap((way) => way.bags);
      return bags.find(({ key }) => key === bagEligibilityKey)?.name ?? '';
    },
    onSlitTap(): void {
      this.sliderShow = !this.sliderShow;
      jQuery('#slider_ID').attr('aria-expanded', String(this.sliderShow));
      jQuery('.slit').slideToggle(() => this.moduleCtrl.raiseEvent('refresh.Iscroller'));
    },

    addTripPlan(): void {
      if (jQuery('#addTrip_ID').hasClass('enabledButton')) this.moduleCtrl.addTripPlan(this.chosen);
    },
    /**
     * Discards the selected bags. No request is needed, because the booking site doesn't store the bags before they are
     * added to the trip plan.
     */
    cancelBaggageFromTrip(): void {
      const { moduleCtrl, cart } = this;
      moduleCtrl.setBaggageData(null);
      if (cart.baggageSection.length > 0) moduleCtrl.setBaggagePrice(null);
      kormex.appCtrl.load('kormex/summary');
    },
  },
});
