/*
 * Keeps apart the selection of bags whose price is known and the one that still waits for its
 * price. Adding or deleting a bag builds a new pending selection from the priced one and sends a
 * request through the module controller. The event `baggageSelectionForDisplay` then turns the
 * pending selection into the priced one and fills the cart. What the page treats as selected, and
 * what goes into the trip plan, comes from the priced selection, so a bag without a price doesn't
 * count yet.
 */
import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { setButtonEnabled } from '#kormex/js/page/setButtonEnabled';
import type { TapEvent } from '#kormex/js/page/taps';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { BaggageSelection } from '#kormex/records/tripPlan/BaggageSelection';
import type { PricedBag } from '#kormex/records/tripPlan/PricedBaggage';
import {
  type BagBound,
  type BagOption,
  countOutboundWebFlights,
  createBaggageEntry,
  formatOptionPrice,
  listBagBounds,
  type OfferedBag,
} from './bagCatalogue';

/**
 * Lets the traveller add bags to the flights in the trip plan. Before the bags are added, the booking site returns
 * their price.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.AdditionalBaggageScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    bounds: BagBound[];
    /** The selected bags for which the booking site has returned a price. */
    pricedSelection: BaggageSelection;
    /** The selection for which a price has been requested. It replaces `pricedSelection` when the response arrives. */
    pendingSelection: BaggageSelection;
    /**
     * Empty until a price arrives. The first entry supplies the total for `formatTotalPrice`.
     */
    cart: { baggageSection: PricedBag[] };
    sliderShow: boolean;
  },
  $prototype: {
    readLocalTime,
    formatOptionPrice,

    $dataReady(): void {
      const { moduleCtrl } = this;
      this.bounds = listBagBounds(moduleCtrl.getBaggageData() ?? {}, moduleCtrl.getSummaryData() ?? {});
      this.pricedSelection = { BaggageList: [], segmentsLength: 0 };
      // Both fields can share one object because selections are replaced and not changed in place.
      this.pendingSelection = this.pricedSelection;
      this.cart = { baggageSection: [] };
      this.sliderShow = true;
    },
    getScrollAreaId(): string {
      return 'baggageWrapper';
    },

    hasBags(): boolean {
      return this.bounds.some(({ bags }) => bags.length > 0);
    },
    isSelected({ positionKey }: OfferedBag): boolean {
      // A bag whose price is still pending isn't found here.
      return this.pricedSelection.BaggageList.some(({ indexForHide }) => indexForHide === positionKey);
    },
    _getSelectedOption({ options, positionKey }: OfferedBag): BagOption | undefined {
      // Without a drop-down list on the page, jQuery returns undefined and the first option
      // counts. The result is undefined if the bag has no options.
      return options[jQuery(`#priceSelected_ID${positionKey}`).prop('selectedIndex') ?? 0];
    },
    setPriceSelection(_event: unknown, bag: OfferedBag): void {
      jQuery(`#price_ID${bag.positionKey}`).text(formatOptionPrice(bag, this._getSelectedOption(bag)));
    },

    /** Adds a bag to the selection and requests the new price. The newest bag is the first in the list. */
    priceBasketSubmit(_event: TapEvent, bag: OfferedBag): void {
      if (this.isSelected(bag)) return;
      const { bounds, pricedSelection, moduleCtrl } = this;
      const plan = moduleCtrl.getSummaryData() ?? {};
      const entry = createBaggageEntry(bag, this._getSelectedOption(bag), bounds, countOutboundWebFlights(plan));
      // A new object leaves `pricedSelection` as it is until the response arrives. Entries with
      // the segment indexes 1 and 2, added one after the other, bring `segmentsLength` from 0 to 1
      // and then to 3.
      this.pendingSelection = {
        BaggageList: [entry, ...pricedSelection.BaggageList],
        segmentsLength: pricedSelection.segmentsLength + entry.segmentIndex,
      };
      moduleCtrl.priceBasketSubmit(this.pendingSelection);
    },
    deleteBaggageForSegement(_event: TapEvent, index: number): void {
      const { BaggageList, segmentsLength } = this.pricedSelection;
      // `index` is a position in the priced list, newest bag first. With three bags and index 1,
      // the request carries all three with the second one marked, while the pending selection
      // keeps the first and the third.
      const markedEntries = BaggageList.map((entry, position) => ({
        ...entry,
        deleteSegment: position === index,
        isSubmitTripplan: !entry.isFirstCase,
      }));
      this.pendingSelection = {
        BaggageList: markedEntries.filter(({ deleteSegment }) => !deleteSegment),
        segmentsLength,
      };
      this.moduleCtrl.deleteBaggageForSegment({ BaggageList: markedEntries, segmentsLength });
    },
    onModuleEvent(event: ModuleEvent): void {
      if (event.name !== 'baggageSelectionForDisplay') return;
      // Must precede the loop, which disables the buttons of the bags in the new selection.
      this.pricedSelection = this.pendingSelection;
      for (const { indexForHide } of this.pricedSelection.BaggageList)
        setButtonEnabled(`#bagButton_ID${indexForHide}`, false);
      const { baggagePriceList } = event.args.priceForSelection;
      // A missing price list becomes an empty one, because `formatTotalPrice` reads its first
      // entry.
      vanto.utils.Json.setValue(this.cart, 'baggageSection', baggagePriceList ?? []);
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },

    formatTotalPrice(): string {
      const [pricedBag] = this.cart.baggageSection;
      if (pricedBag) return isEmpty(pricedBag.totalAmount) ? '' : `${pricedBag.currencyCode}\t${pricedBag.totalAmount}`;
      const { list_service, list_price } = this.moduleCtrl.getBaggageData() ?? {};
      // An empty cart shows zero in the currency of the last bag service, such as "0.0 EUR". If no
      // price matches, the currency is left out.
      const lastBagService = list_service?.findLast(({ categoryCode }) => categoryCode === 'BAG');
      const price = list_price?.find(({ serviceKey }) => serviceKey === lastBagService?.serviceKey);
      return `0.0 ${price?.currencyCode ?? ''}`;
    },
    getBagName({ bagEligibilityKey }: PricedBag): string {
      const bags = this.bounds.flatMap((bound) => bound.bags);
      return bags.find(({ key }) => key === bagEligibilityKey)?.name ?? '';
    },
    onSlitTap(): void {
      this.sliderShow = !this.sliderShow;
      jQuery('#slider_ID').attr('aria-expanded', String(this.sliderShow));
      // The event waits for the end of the animation, when the height of the page is final.
      jQuery('.slit').slideToggle(() => this.moduleCtrl.raiseEvent('refresh.Iscroller'));
    },

    addTripPlan(): void {
      if (jQuery('#addTrip_ID').hasClass('enabledButton')) this.moduleCtrl.addTripPlan(this.pricedSelection);
    },
    /**
     * Discards the selected bags. No request is needed, because the booking site doesn't store the bags before they are
     * added to the trip plan.
     */
    cancelBaggageFromTrip(): void {
      const { moduleCtrl, cart } = this;
      moduleCtrl.setBaggageData(null);
      // Without a priced bag in the cart there is no price to discard.
      if (cart.baggageSection.length > 0) moduleCtrl.setBaggagePrice(null);
      kormex.appCtrl.load('kormex/summary');
    },
  },
});
