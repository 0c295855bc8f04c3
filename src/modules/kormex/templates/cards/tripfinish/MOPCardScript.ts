/*
 * Builds the payment choice for flights and trains, and keeps the chosen code in `checkOutData`
 * under `airMOP` or `railMOP`. When the data is ready, the booking site's preselection is applied
 * first, and only then is a selection that the list doesn't offer replaced. The row methods read
 * this state to fill one selection field, and the field's handler writes the new code back. Air
 * and rail share the private methods and differ by the `product` argument. The low-cost methods
 * extend those of `$PaymentCardScript`.
 */
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import { type FieldRow, required } from '../../lib/FieldRow';
import { findCode } from './findCode';
import { isPreselectedBySite } from './sitePreselection';

type Product = 'air' | 'rail';

/** Lets the traveller select how to pay for the flights or the trains. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.MOPCardScript',
  $dependencies: ['vanto.utils.Json'],
  $prototype: {
    // Rail depends on the card's own type, the other cases on the trip. A trip with both `isAir`
    // and `isLowCost` takes the air branch, so its low-cost selection isn't checked here.
    $dataReady(): void {
      attempt('MOPScript', '$dataReady', () => {
        const { type, dataModel } = this.data;
        const { isAir, isLowCost } = dataModel.tripType;
        // This must come first, because it writes the preselected codes that the next steps
        // compare with the lists.
        this._applyDefaultPayments();
        if (type === 'rail') this._replaceUnavailablePayment('rail');
        else if (isAir) this._replaceUnavailablePayment('air');
        else if (isLowCost) this._selectDefaultWebfarePayment();
      });
    },
    /** Selects the first payment option if the currently selected one isn't offered. */
    _replaceUnavailablePayment(product: Product): void {
      const { checkOutData } = this.data;
      const key = `${product}MOP` as const;
      const selectedCode = checkOutData[key];
      if (!selectedCode || findCode(this._getPaymentOptions(product), selectedCode)) return;
      // If the selection is read-only, the list contains no other option. So clear the selection first.
      delete checkOutData[key];
      // If the site offers nothing, this line isn't reached: the list then consists of the
      // selected code itself, which counts as offered.
      checkOutData[key] = this._getPaymentOptions(product)[0].code;
    },

    // The result depends on the current selection, so fetch the list again after changing
    // `checkOutData`.
    _getPaymentOptions(product: Product): CodeAndName[] {
      const { checkOutData, dataModel } = this.data;
      const selectedCode = checkOutData[`${product}MOP`];
      const offeredOptions = product === 'air' ? this.getAirPaymentOptions() : (dataModel.rail_mop ?? []);
      // If the booking site offers no options, the selected option is the only one.
      if (offeredOptions.length === 0 && selectedCode)
        return [{ code: selectedCode, name: this.__getCCLabel({ code: selectedCode }) }];
      // Only air options are filtered, and the single option returned above skips the filter too.
      return product === 'air'
        ? offeredOptions.filter(({ code }) => this.shouldAirMOPTypeBeDisplayed(code))
        : offeredOptions;
    },
    // The order matters, because `_replaceUnavailablePayment` takes the first option. With
    // `call_me`, `cc` and one profile card, the list is `CON`, the card, `AIR_1`.
    getAirPaymentOptions(): CodeAndName[] {
      const { dataModel, label } = this.data;
      const { as_per_agreement_mop, call_me, invoicing_corp, cc, userCC } = dataModel;
      const { ACC, CON, INV, AIR_1 } = label.airMOP;
      const offeredLabels = [as_per_agreement_mop && ACC, call_me && CON, invoicing_corp && INV];
      const options = offeredLabels.flatMap((option) => (option ? { code: option.code, name: option.label } : []));
      if (cc) {
        options.push(...(userCC ?? []).map((card) => ({ code: card.code, name: this.__getCCLabel(card) })));
        options.push({ code: AIR_1.code, name: AIR_1.label });
      }
      return options;
    },
    shouldAirMOPTypeBeDisplayed(code: string): boolean {
      const { checkOutData, dataModel } = this.data;
      // `readonly_air_mop` alone doesn't shorten the list. The selection must also count as
      // preselected by the site.
      const isReadOnly = dataModel.readonly_air_mop && isPreselectedBySite(this.data, 'airMOP');
      return this._isPaymentOffered(code, checkOutData.airMOP, isReadOnly);
    },

    /** Whether the traveller is changing a booked trip whose means of payment can't be changed. */
    _isPaymentFixed(): boolean {
      const { moduleCtrl } = this;
      // The comparison is strict, so a missing `SITE_ALLOW_MOP_MODIF` leaves the payment
      // changeable.
      return !!moduleCtrl.getSummaryToPnr() && moduleCtrl.getSiteParameters()?.SITE_ALLOW_MOP_MODIF === false;
    },
    _createPaymentRow(product: Product): FieldRow {
      const { checkOutData, config, dataModel, label } = this.data;
      const isPreselected = isPreselectedBySite(this.data, `${product}MOP`);
      const isReadOnly = isPreselected && !!dataModel[`readonly_${product}_mop`];
      // `_setPayment` finds the field by this id, for example `airMOPSelect`, so both places must
      // build it in the same way.
      const paymentField = {
        id: `${product}MOPSelect`,
        title: config.cardTitle,
        options: this._getPaymentOptions(product),
        value: checkOutData[`${product}MOP`],
        prompt: label.EmptySelection,
        checks: required,
        isFixed: isReadOnly || (isPreselected && this._isPaymentFixed()),
        onChange: product === 'air' ? this.setAirMOP : this.setRailMOP,
      };
      // A payment that is fixed only because the trip is booked locks the field, but doesn't mark
      // the row as read-only.
      return { fields: [paymentField], isReadOnly };
    },
    createAirPaymentRow(): FieldRow {
      return this._createPaymentRow('air');
    },
    createRailPaymentRow(): FieldRow {
      return this._createPaymentRow('rail');
    },

    setAirMOP(event: TapEvent): void {
      this._setPayment(event, 'air');
    },
    setRailMOP(event: TapEvent): void {
      this._setPayment(event, 'rail');
    },
    _setPayment(event: TapEvent, product: Product): void {
      stop(event);
      vanto.utils.Json.setValue(this.data.checkOutData, `${product}MOP`, getFieldValue(`${product}MOPSelect`));
      this._refreshScrollerAfterResize();
    },

    createWebfarePaymentRow(): FieldRow {
      const { readonly_webfare_mop, TLATicketless } = this.data.dataModel;
      // The base method runs with this object as `this`, so its option list uses the
      // `shouldWebFareMOPTypeBeDisplayed` defined below.
      const row = this.$PaymentCardScript.createWebfarePaymentRow.call(this);
      // This replaces the base row's `isFixed`. With a single card and `readonly_webfare_mop`
      // null, the base fixes the field, but for a ticketless flight on a new trip it stays
      // changeable.
      const isFixed = TLATicketless ? this._isPaymentFixed() : this._hasOneWebfareCard();
      const isReadOnly = !!readonly_webfare_mop;
      return { ...row, fields: [{ ...row.fields[0], isFixed: isFixed || isReadOnly }], isReadOnly };
    },
    /**
     * Whether the traveller can select the card with the given code. The company's own card ("GHOST_1") isn't offered
     * for ticketless flights.
     */
    shouldWebFareMOPTypeBeDisplayed(code: string): boolean {
      if (code === 'GHOST_1' && this.data.dataModel.TLATicketless) return false;
      return this.$PaymentCardScript.shouldWebFareMOPTypeBeDisplayed.call(this, code);
    },
  },
});
