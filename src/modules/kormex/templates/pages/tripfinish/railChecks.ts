import { formatCompactDate } from '#kormex/js/dates/formatCompactDate';
import { attempt } from '#kormex/js/shared/attempt';
import { defineMembers } from '#vanto/global/defineMembers';
import { checkForm, findField, getFieldValue, isFieldValid } from './formFields';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

/**
 * The fields to check for a ticketless journey with the railway SJ, which identifies the traveller by an e-mail address
 * (EM) or a mobile number (MP).
 */
const referenceFields: Partial<Record<string, string[]>> = {
  EM: ['RTKLDocRef', 'RTKLPhoneNumber'],
  MP: ['RTKLDocRef'],
};

/**
 * The fields to check if the traveller collects the tickets from a machine, using a credit card (CC) or a
 * frequent-traveller card (FF) as identification.
 */
const machineFields: Partial<Record<string, string[]>> = {
  CC: ['Identification Name', 'CCIdentification Document Reference', 'CCyear'],
  FF: ['Identification Name', 'FFIdentification Document Reference', 'FFdob', 'FFyear'],
};

/** Checks the payment and ticket delivery for the trains. */
export const railChecks = defineMembers<Form>()({
  __checkRailPageValues(): boolean {
    const check = (): boolean => [this._checkRailPayment(), this._checkRailDelivery()].every(Boolean);
    return attempt('TripFinishScript', '__checkRailPageValues', check) ?? false;
  },

  _checkRailPayment(): boolean {
    if (!this.hasRailPayment() || this.data.checkOutData.railMOP) return true;
    checkForm(this.__getPage().find('#railMOPForm'));
    return false;
  },

  _checkRailDelivery(): boolean {
    const { checkOutData, dataModel } = this.data;
    const { railMOD } = checkOutData;
    if (dataModel.tripType.isRail && !isEmpty(dataModel.rail_mod) && !railMOD) {
      checkForm(this.__getPage().find('#railMODForm'));
      return false;
    }
    if (railMOD === 'RTKL') return this.__checkRailMODTicketless();
    return railMOD !== 'RTIC' || this.__checkRailDeliveryTicketless();
  },

  /** Whether all fields are valid. Stops at the first invalid field, so that only one error message is shown. */
  _areFieldsValid(names: string[] = []): boolean {
    return names.every((name) => isFieldValid(findField(this.__getPage(), name)));
  },

  __checkRailMODTicketless(): boolean {
    if (this.data.dataModel.railProvider === 'SJ') {
      return this._areFieldsValid(referenceFields[getFieldValue(this.__getPage(), 'RTKLdoc') ?? '']);
    }
    const contacts = ['Email', 'Mobile', 'EmailEmail', 'MobileMobile', 'confirmTo'];
    return this.__checkRailMODDateOfBirth() && this._areFieldsValid(contacts);
  },

  __checkRailDeliveryTicketless(): boolean {
    return this._areFieldsValid(machineFields[getFieldValue(this.__getPage(), 'FormIdentifier') ?? '']);
  },

  /** Checks the date of birth by writing it to the hidden field `RTKLdob`. In this field, January is month 0. */
  __checkRailMODDateOfBirth(): boolean {
    const page = this.__getPage();
    const readDatePart = (part: string): number => Number(getFieldValue(page, `RTKL${part}`));
    return isFieldValid(
      findField(page, 'RTKLdob').val(
        formatCompactDate(readDatePart('day'), readDatePart('month') - 1, readDatePart('year')),
      ),
    );
  },

  /**
   * Stores the payments for the hotels. There is nothing to check, because the hotel card doesn't let the traveller
   * continue until each hotel has a payment guarantee.
   */
  __saveAndCheckHotelPageValues(): boolean {
    const { checkOutData, dataModel } = this.data;
    const { hotelListMOP } = checkOutData;
    if (!dataModel.tripType.isHotel || !hotelListMOP) return true;
    checkOutData.hotelMOP = '';
    checkOutData.hotelList = hotelListMOP.map(({ value, type, otherCC }) =>
      value === 'GUAR_HOTEL_1' ? { value, type, otherCC } : { value, type },
    );
    return true;
  },
});
