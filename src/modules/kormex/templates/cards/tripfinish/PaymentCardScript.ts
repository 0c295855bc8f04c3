import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { PaymentCard } from '#kormex/records/booking/AirPaymentOffer';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import { type FieldRow, required } from '../../lib/FieldRow';
import { otherCard } from './otherCard';
import { applySitePreselection } from './sitePreselection';
import { storedCardCodes } from './storedCardCodes';

/**
 * Returns the code under which a payment option for low-cost flights is stored. The option to enter another card is
 * "AIR_1" in the list, but is stored as "LCC_1".
 */
const getStoredPaymentCode = (code: string): string => (code === 'AIR_1' ? 'LCC_1' : code);

/**
 * The common base of the form sections in which the traveller selects how to pay for flights or trains. It contains the
 * payment options for low-cost flights, and the form for a credit card that isn't in the profile.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.PaymentCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: TripFinishCardData<'air' | 'rail'> },
  $prototype: {
    ...otherCard,

    /**
     * Applies the means of payment that the booking site has preselected. For flights and trains this happens only
     * once, so that the traveller's own selection is preserved afterwards.
     */
    _applyDefaultPayments(): void {
      this.$ExpendableCardLayoutScript.$dataReady.call(this);
      const { checkOutData, dataModel } = this.data;
      const { isAir, isLowCost, isRail, isHotel } = dataModel.tripType;
      const includedProducts = { air: isAir, webfare: isLowCost, rail: isRail };
      for (const product of ['air', 'webfare', 'rail'] as const) {
        const defaultKey = `selected_${product}_mop` as const;
        if (!includedProducts[product] || !dataModel[defaultKey]) continue;
        applySitePreselection(this.data, { [`${product}MOP`]: dataModel[defaultKey] });
        dataModel[defaultKey] = null;
      }
      if (isLowCost) this._applySecurityCodeDefault();

      const { hotelMop, selected_hotel_mop } = dataModel;
      if (!isHotel || !selected_hotel_mop || !hotelMop?.length) return;
      if (hotelMop.some(({ code }) => code === selected_hotel_mop)) checkOutData.hotelMOP = selected_hotel_mop;
      checkOutData.hotelMOP ??= hotelMop[0].code;
    },
    /**
     * Shows the field for the card's security code if this is the booking site's default.
     * `_selectDefaultWebfarePayment` may hide the field again, depending on the selected card.
     */
    _applySecurityCodeDefault(): void {
      const { checkOutData, dataModel } = this.data;
      if (dataModel.displayCVVSection || dataModel.displayTLACVVSection) checkOutData.displayCVVSection = true;
      // Clear both defaults, so that they don't override the traveller's later selection.
      Object.assign(dataModel, { displayCVVSection: null, displayTLACVVSection: null });
    },

    /**
     * Selects the first card in the list if the selected card isn't offered. Then shows or hides the field for the
     * security code, depending on the card.
     */
    _selectDefaultWebfarePayment(): void {
      const { checkOutData } = this.data;
      const cards = this._getWebfareCards();
      checkOutData.webfareMOP ??= cards.find(({ code }) => code)?.code;
      const getOfferedCodes = (): string[] =>
        this.getWebfarePaymentOptions().map(({ code }) => getStoredPaymentCode(code));
      const selectedCode = checkOutData.webfareMOP;
      if (!getOfferedCodes().includes(selectedCode ?? '')) {
        // If the selection is read-only, the list contains no other card. So clear the selection first.
        delete checkOutData.webfareMOP;
        checkOutData.webfareMOP = getOfferedCodes()[0] ?? selectedCode;
      }
      const { CVVSupported } = cards.find(({ code }) => code === checkOutData.webfareMOP) ?? {};
      if (!isUndefined(CVVSupported)) checkOutData.displayCVVSection = CVVSupported;
    },

    _getWebfareCards(): PaymentCard[] {
      const { webfareCC, userCC } = this.data.dataModel;
      return (webfareCC?.length ? webfareCC : userCC) ?? [];
    },
    getWebfarePaymentOptions(): CodeAndName[] {
      const { dataModel, label } = this.data;
      const cards = this._getWebfareCards().filter(({ code }) => this.shouldWebFareMOPTypeBeDisplayed(code));
      const options = cards.map((card) => ({ code: card.code, name: this.__getCCLabel(card) }));
      if (dataModel.readonly_webfare_mop === false) options.push({ code: 'AIR_1', name: label.airMOP.AIR_1.label });
      return options;
    },
    shouldWebFareMOPTypeBeDisplayed(code: string): boolean {
      const { checkOutData, dataModel } = this.data;
      return this._isPaymentOffered(code, checkOutData.webfareMOP, dataModel.readonly_webfare_mop);
    },
    /**
     * Whether the traveller can select the option with the given code. Once an option is selected in a read-only list,
     * the list offers no other option.
     */
    _isPaymentOffered(code: string, selectedCode?: string, isReadOnly?: boolean | null): boolean {
      return !['LCC_1', 'GUAR_HOTEL_1'].includes(code) && (!selectedCode || !isReadOnly || code === selectedCode);
    },

    /**
     * Returns the name of a card. If it has none, uses the name of the same card in the profile, or a general name for
     * its code.
     */
    __getCCLabel({ code, name }: PaymentCard): string {
      const labelsByCode: Record<string, { label: string } | undefined> = this.data.label.airMOP;
      const profileCard = this.data.dataModel.userCC?.find((card) => card.code === code);
      return name || profileCard?.name || (labelsByCode[code]?.label ?? '');
    },

    createWebfarePaymentRow(): FieldRow {
      const { checkOutData, config } = this.data;
      const paymentField = {
        id: 'webfareMOPSelect',
        title: config.cardTitle,
        options: this.getWebfarePaymentOptions(),
        value: checkOutData.webfareMOP === 'LCC_1' ? 'AIR_1' : checkOutData.webfareMOP,
        isFixed: this._hasOneWebfareCard(),
        onChange: this.setWebfareMOP,
      };
      return { id: 'webfareMOPSelect-wrapper', fields: [paymentField] };
    },
    _hasOneWebfareCard(): boolean {
      return this._getWebfareCards().length === 1 && this.data.dataModel.readonly_webfare_mop !== false;
    },
    setWebfareMOP(event: TapEvent): void {
      stop(event);
      const { checkOutData } = this.data;
      const selectedCode = getFieldValue('webfareMOPSelect');
      const card = this._getWebfareCards().find(({ code }) => code === selectedCode);
      // Discard the security code, because it belongs to the previously selected card.
      delete checkOutData.CCDigitCode;
      checkOutData.displayCVVSection = !!card?.CVVSupported;
      vanto.utils.Json.setValue(checkOutData, 'webfareMOP', getStoredPaymentCode(selectedCode));
      this._refreshScrollerAfterResize();
    },

    needsSecurityCode(): boolean {
      const { webfareMOP, displayCVVSection } = this.data.checkOutData;
      return !!displayCVVSection && storedCardCodes.includes(webfareMOP ?? '');
    },
    createSecurityCodeRow(value?: string): FieldRow {
      const codeField = {
        id: 'CCSecurityCode',
        type: 'password',
        value,
        maxLength: 4,
        inputMode: 'numeric',
        autocomplete: 'cc-csc',
        checks: required,
      } as const;
      return { label: this.data.label.otherCC.SecurityCode, fields: [codeField] };
    },
    createStoredCardSecurityCodeRow(): FieldRow {
      const { fields, ...row } = this.createSecurityCodeRow(this.data.checkOutData.CCDigitCode);
      return { ...row, fields: [{ ...fields[0], name: 'securityCode', onChange: this.onSecurityCodeChange }] };
    },
    onSecurityCodeChange(): void {
      this.moduleCtrl.raiseEvent({
        name: 'tripFinish.saveData',
        keyData: ['CCDigitCode', getFieldValue('CCSecurityCode')],
      });
    },
  },
});
