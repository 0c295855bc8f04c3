import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { getPlannedHotelName } from '#kormex/js/trips/hotelNames';
import { listPlannedHotels } from '#kormex/js/trips/listPlannedHotels';
import type { HotelCardType, PaymentField, PaymentOption } from '#kormex/records/booking/HotelGuaranteeOffer';
import type { HotelGuarantee } from '#kormex/records/booking/PaymentInput';
import type { TripFinishCardData, TripFinishStep } from '#kormex/records/booking/TripFinishCardData';
import type { SummaryHotel } from '#kormex/records/tripPlan/SummaryHotel';
import type { FieldRow, FormField } from '../../lib/FieldRow';
import { createPaymentFieldRow, readCardDetails } from './hotelFields';

/** The code of the payment option for a card that isn't in the profile. */
const otherCardCode = 'GUAR_HOTEL_1';

/**
 * Lets the traveller select how each hotel booking is guaranteed. The next checkout step is available once the
 * selection for every hotel has been applied.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.HotelMOPCardScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: TripFinishCardData<'hotel'> & { flowElements: { elementName: TripFinishStep }[] };
    /** How each hotel booking is guaranteed, in the order of the hotels. */
    guarantees: HotelGuarantee[];
    /** The payment option (`options`) and the card type (`cardTypes`) selected in the form of each hotel. */
    options: PaymentOption[];
    cardTypes: HotelCardType[];
  },
  $prototype: {
    getPlannedHotelName,

    /** Reuses existing guarantees, so that the traveller's selection is preserved after a visit to another page. */
    $dataReady(): void {
      const { checkOutData, dataModel } = this.data;
      this.guarantees = checkOutData.hotelListMOP ??= this._createGuarantees();
      this.options = dataModel.hotelMOPSelect = [];
      this.cardTypes = dataModel.otherCCSelect = [];
      this.guarantees.forEach(({ position }, index) => {
        this._selectPaymentOption(index, position);
      });
      dataModel.enableRight = false;
      this._enableStepButtons();
    },
    _createGuarantees(): HotelGuarantee[] {
      const guarantees: HotelGuarantee[] = [];
      this.getHotelData().forEach((_hotel, index) => {
        const options = this._getPaymentOptions(index);
        const selectedIndex = options.findLastIndex(({ code }) => code === this.data.dataModel.selected_hotel_mop);
        const position = Math.max(selectedIndex, 0);
        const option = options[position];
        if (!option) return;
        guarantees[index] = {
          position,
          value: option.code,
          type: option.type,
          isVisible: !this.isGuaranteeConfigured(index),
          otherCC: {},
        };
      });
      return guarantees;
    },

    /** Returns the hotels that aren't booked yet. If all are booked, returns all of them. */
    getHotelData(): SummaryHotel[] {
      const hotels = listPlannedHotels(this.moduleCtrl.getSummaryData());
      const unbookedHotels = hotels.filter((hotel) => !hotel.CONFIRMATION_NUMBER);
      return unbookedHotels.length ? unbookedHotels : hotels;
    },
    /**
     * Returns the payment options of a hotel. The option to enter another card is omitted if there are no card types
     * for this hotel.
     */
    _getPaymentOptions(index: number): PaymentOption[] {
      const options = this.data.dataModel.hotelsMopList?.[index]?.paymentOptions ?? [];
      return options.filter(({ code }) => code !== otherCardCode || this._getCardTypes(index).length > 0);
    },
    _getCardTypes(index: number): HotelCardType[] {
      const { hotelsMopList, mopDetails } = this.data.dataModel;
      const hotelProviderId = String(hotelsMopList?.[index]?.providerId);
      return mopDetails?.find(({ providerId }) => String(providerId) === hotelProviderId)?.hotelMopDetails ?? [];
    },
    /** Whether the booking site has already arranged the guarantee, so that the traveller has nothing to select. */
    isGuaranteeConfigured(index: number): boolean {
      return this._getPaymentOptions(index)[0]?.code === 'CONFIGURED_FOP';
    },
    getCCHotelName(index: number): string {
      return this._getPaymentOptions(index)[this.guarantees[index].position].name;
    },

    _selectPaymentOption(index: number, optionIndex: number): void {
      const availableCardTypes = this._getCardTypes(index);
      this.cardTypes[index] =
        availableCardTypes.find(({ code }) => code === this.guarantees[index].otherCC.CCType) ?? availableCardTypes[0];
      vanto.utils.Json.setValue(this.options, index, this._getPaymentOptions(index)[optionIndex]);
    },

    createPaymentOptionsRow(index: number): FieldRow {
      const { config, dataModel } = this.data;
      const value = String(this.guarantees[index].position);
      const options = this._getPaymentOptions(index)
        .map(({ name }, position) => ({ code: String(position), name }))
        .filter(({ code }) => !dataModel.readonly_hotel_mop || code === value);
      const paymentField: FormField = {
        id: `hotelMOPSelect${index}`,
        name: 'hotelMOPSelect',
        title: config.cardTitle,
        options,
        value,
        isFixed: dataModel.readonly_hotel_mop,
        onChange: this.setHotelMOP,
        argument: index,
      };
      return { fields: [paymentField] };
    },
    setHotelMOP(_event: unknown, index: number): void {
      const position = Number(getFieldValue(`hotelMOPSelect${index}`));
      // Store the selected option immediately: any card details entered from now on belong to it.
      Object.assign(this.guarantees[index], { position, otherCC: {} });
      this._selectPaymentOption(index, position);
      this._refreshScroller();
    },

    createPaymentFieldRows(index: number): FieldRow[] {
      const { otherCC: labels } = this.data.label;
      const { otherCC } = this.guarantees[index];
      const option = this.options[index];
      // The details of another card are also stored when its type changes, but `CCType` only when the form is applied.
      const isApplied = option.code === otherCardCode ? !!otherCC.CCType : Object.keys(otherCC).length > 0;
      const createRow = (field: PaymentField): FieldRow => {
        // A preset value must not replace what the traveller has entered instead.
        const value = isApplied && field.readOnly !== 'Y' ? null : field.value;
        return createPaymentFieldRow({ ...field, value }, otherCC, index, labels);
      };
      if (option.code !== otherCardCode) return this._getVisiblePaymentFields(index, option).map(createRow);
      const fields = this.cardTypes[index]?.mopFields ?? [];
      const visibleFields = fields.filter(({ code }) => code !== 'CC_CONCEALED_ID' && code !== 'CC_COMPANY');
      return [this._createCardTypeRow(index), ...visibleFields.map(createRow)];
    },
    /**
     * Returns the visible fields of a payment option. If the option belongs to a certain card type, the labels of the
     * fields come from that card type.
     */
    _getVisiblePaymentFields(index: number, { cc_type, mopFields }: PaymentOption): PaymentField[] {
      const cardTypeFields = this._getCardTypes(index).find(({ code }) => code === cc_type)?.mopFields;
      const fields = (mopFields ?? []).map((field) => {
        const description = cardTypeFields?.find(({ code }) => code === field.code)?.description;
        return cardTypeFields ? { ...field, description } : field;
      });
      return fields.filter(
        ({ code, description, dispFinishing }) => code !== 'CC_CONCEALED_ID' && dispFinishing === 'Y' && description,
      );
    },
    _createCardTypeRow(index: number): FieldRow {
      const cardTypeField: FormField = {
        id: `otherCCSelect${index}`,
        name: 'otherCCSelect',
        options: this._getCardTypes(index).map(({ code, description }) => ({ code, name: description })),
        value: this.cardTypes[index]?.code,
        onChange: this.setOtherCCSelect,
        argument: index,
      };
      return { label: this.data.label.otherCC.CCType, fields: [cardTypeField] };
    },
    /**
     * Changes the card type, which decides what fields the form has. Values that the traveller has already entered are
     * preserved in the fields that remain.
     */
    setOtherCCSelect(_event: unknown, index: number): void {
      const type = this._getCardTypes(index).find(({ code }) => code === getFieldValue(`otherCCSelect${index}`));
      if (!type) return;
      this.guarantees[index].otherCC = readCardDetails(this._getForm(index));
      vanto.utils.Json.setValue(this.cardTypes, index, type);
      this._refreshScroller();
    },

    _getForm: (index: number): JQuery => jQuery(`#hotelFormCCAndBillingAddr${index}`),

    onApplyHotelMOP(_event: unknown, index: number): void {
      const form = this._getForm(index);
      if (form.check([])) {
        const { code, type } = this.options[index];
        const otherCC = readCardDetails(form);
        if (code === otherCardCode) otherCC.CCType = this.cardTypes[index]?.code;
        Object.assign(this.guarantees[index], { value: code, type, otherCC });
        vanto.utils.Json.setValue(this.guarantees[index], 'isVisible', false);
        this._enableStepButtons();
      }
      this._refreshScroller();
    },
    /** Enables the buttons that lead to the other checkout steps, unless the form of a hotel is still open. */
    _enableStepButtons(): void {
      if (this.guarantees.some(({ isVisible }) => isVisible)) return;
      this.data.dataModel.enableRight = true;
      jQuery('#rightArrow button').removeClass('disabled');
      if (this.data.flowElements.length > 2) jQuery('#leftArrow button').removeClass('disabled');
    },

    openHotelForm(_event: unknown, index: number): void {
      jQuery('#leftArrow button, #rightArrow button').addClass('disabled');
      vanto.utils.Json.setValue(this.guarantees[index], 'isVisible', true);
      this._refreshScroller();
    },

    _refreshScroller(): void {
      this.moduleCtrl.raiseEvent('refresh.Iscroller');
    },
  },
});
