import { readField } from '#kormex/js/page/readField';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import { type FieldRow, required } from '../../lib/FieldRow';
import { findCode } from './findCode';
import { isSiteChoice } from './siteChoices';

type Product = 'air' | 'rail';

/** Lets the traveller select how to pay for the flights or the trains. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.MOPCardScript',
  $dependencies: ['vanto.utils.Json'],
  $prototype: {
    $dataReady(): void {
      attempt('MOPScript', '$dataReady', () => {
        const { type, dataModel } = this.data;
        const { isAir, isLowCost } = dataModel.tripType;
        this._takeDefaults();
        if (type === 'rail') this._startWithOffered('rail');
        else if (isAir) this._startWithOffered('air');
        else if (isLowCost) this._startWebfare();
      });
    },
    /** Selects the first payment option if the currently selected one isn't offered. */
    _startWithOffered(product: Product): void {
      const { checkOutData } = this.data;
      const key = `${product}MOP` as const;
      const chosen = checkOutData[key];
      if (!chosen || findCode(this._listChoices(product), chosen)) return;
      // If the selection is read-only, the list contains no other option. So clear the selection first.
      delete checkOutData[key];
      checkOutData[key] = this._listChoices(product)[0].code;
    },

    _listChoices(product: Product): CodeAndName[] {
      const { checkOutData, dataModel } = this.data;
      const chosen = checkOutData[`${product}MOP`];
      const offered = product === 'air' ? this.listAirChoices() : (dataModel.rail_mop ?? []);
      // If the booking site offers no options, the selected option is the only one.
      if (offered.length === 0 && chosen) return [{ code: chosen, name: this.__getCCLabel({ code: chosen }) }];
      return product === 'air' ? offered.filter(({ code }) => this.shouldAirMOPTypeBeDisplayed(code)) : offered;
    },
    listAirChoices(): CodeAndName[] {
      const { dataModel, label } = this.data;
      const { as_per_agreement_mop, call_me, invoicing_corp, cc, userCC } = dataModel;
      const { ACC, CON, INV, AIR_1 } = label.airMOP;
      const offered = [as_per_agreement_mop && ACC, call_me && CON, invoicing_corp && INV];
      const choices = offered.flatMap((choice) => (choice ? { code: choice.code, name: choice.label } : []));
      if (cc) {
        choices.push(...(userCC ?? []).map((card) => ({ code: card.code, name: this.__getCCLabel(card) })));
        choices.push({ code: AIR_1.code, name: AIR_1.label });
      }
      return choices;
    },
    shouldAirMOPTypeBeDisplayed(code: string): boolean {
      const { checkOutData, dataModel } = this.data;
      const isReadOnly = dataModel.readonly_air_mop && isSiteChoice(this.data, 'airMOP');
      return this._isOffered(code, checkOutData.airMOP, isReadOnly);
    },

    /** Whether the traveller is changing a booked trip whose means of payment can't be changed. */
    _isPaymentKept(): boolean {
      const { moduleCtrl } = this;
      return !!moduleCtrl.getSummaryToPnr() && moduleCtrl.getSiteParameters()?.SITE_ALLOW_MOP_MODIF === false;
    },
    _describeList(product: Product): FieldRow {
      const { checkOutData, config, dataModel, label } = this.data;
      const isOfSite = isSiteChoice(this.data, `${product}MOP`);
      const isReadOnly = isOfSite && !!dataModel[`readonly_${product}_mop`];
      const list = {
        id: `${product}MOPSelect`,
        title: config.cardTitle,
        options: this._listChoices(product),
        value: checkOutData[`${product}MOP`],
        prompt: label.EmptySelection,
        checks: required,
        isFixed: isReadOnly || (isOfSite && this._isPaymentKept()),
        onChange: product === 'air' ? this.setAirMOP : this.setRailMOP,
      };
      return { fields: [list], isReadOnly };
    },
    describeAirList(): FieldRow {
      return this._describeList('air');
    },
    describeRailList(): FieldRow {
      return this._describeList('rail');
    },

    setAirMOP(event: TapEvent): void {
      this._choose(event, 'air');
    },
    setRailMOP(event: TapEvent): void {
      this._choose(event, 'rail');
    },
    _choose(event: TapEvent, product: Product): void {
      stop(event);
      vanto.utils.Json.setValue(this.data.checkOutData, `${product}MOP`, readField(`${product}MOPSelect`));
      this._measureAgain();
    },

    describeWebfareList(): FieldRow {
      const { readonly_webfare_mop, TLATicketless } = this.data.dataModel;
      const row = this.$PaymentCardScript.describeWebfareList.call(this);
      const isFixed = TLATicketless ? this._isPaymentKept() : this._hasOneWebfareCard();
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
