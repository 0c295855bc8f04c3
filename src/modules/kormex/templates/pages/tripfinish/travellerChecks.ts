/*
 * Checks and stores the traveller details that accompany a booking: date of birth, approver,
 * custom fields, low-cost options and travel pass. One entry point validates and stores, the other
 * only stores, and both write to the shared `checkOutData`. Values are stored even when a check
 * fails, so a failed check blocks the step without discarding what was entered.
 */
import { attempt } from '#kormex/js/shared/attempt';
import type { FilledField } from '#kormex/records/booking/TravellerInput';
import { defineMembers } from '#vanto/global/defineMembers';
import { listForcedBookingMessages } from './forcedBooking';
import { checkForm, getFieldValue } from './formFields';

interface Form extends modules.kormex.templates.pages.tripfinish.TripFinishScript {}

/**
 * Months count from 0, and day 0 of the next month is the last day of this one: '2024' and '1'
 * give 29, for February.
 */
const getDaysInMonth = (year: string, month: string): number => new Date(Number(year), Number(month) + 1, 0).getDate();

/** Converts the values of a form to custom fields, in the format of the booking site. */
function readCustomFields<Prefix extends string>(form: JQuery, prefix: Prefix): FilledField<Prefix>[] {
  const values = Object.entries(form.serializeObject());
  // The field names must be numeric ids: the prefix CUSTOM_FIELD and the id '12' give
  // 'CUSTOM_FIELD_VALUE_12_1'.
  return values.map(([id, code]) => ({ name: `${prefix}_VALUE_${Number(id)}_1`, code: String(code) }));
}

/** Checks and stores the details that a trip requires besides payment and delivery. */
export const travellerChecks = defineMembers<Form>()({
  __checkOthersPageValues(): boolean {
    const check = (): boolean => {
      const page = this.__getPage();
      // The array runs all three checks before the results are combined, so one failure doesn't
      // hide the messages of the others.
      const results = [this.__checkTsaFields(), this.__checkApprover(), this.__checkCustomFields()];
      this.__saveWebfareOptions();
      this.__saveTravelPassOptions();
      const areFormsValid = checkForm(page.find('#webfareForm')) && checkForm(page.find('#tripReasonCard'));
      return areFormsValid && results.every(Boolean);
    };
    // If `attempt` gives back no result, the step counts as failed.
    return attempt('TripFinishScript', '__checkOthersPageValues', check) ?? false;
  },

  __saveOthersPageValues(): void {
    attempt('TripFinishScript', '__saveOthersPageValues', () => {
      this.__saveCustomFields();
      this.__saveWebfareOptions();
      this.__saveTravelPassOptions();
    });
  },

  __checkTsaFields(): boolean {
    const { tsaData } = this.data.checkOutData;
    if (!tsaData) return true;
    const { day, month, year } = tsaData.dateInfo;
    // The parts are strings, so January, '0', still counts as filled in.
    const isDateComplete = !!day && !!month && !!year;
    const isDateValid = isDateComplete && Number(day) <= getDaysInMonth(year, month);
    if (!isDateValid) this._showDateError(isDateComplete);
    // The form is checked first, so that its own messages appear even if the date is already known
    // to be wrong.
    return checkForm(this.__getPage().find('#tsaCard')) && isDateValid;
  },
  /** Shows an error message for the date of birth. The card removes the message when the date changes. */
  _showDateError(isDateComplete: boolean): void {
    // Repeated checks don't stack messages; the one already shown stays.
    if (document.getElementById('invalidDateError')) return;
    const missing = kormex.appCtrl.errors.getData()['350004'].localizedMessage;
    const message = isDateComplete ? this.moduleRes.res.tsa.label.error.dob : missing;
    const tooltip = jQuery('<div>', { id: 'invalidDateError', class: 'tooltip-error', 'data-announce': '' });
    tooltip.append(jQuery('<em>', { class: 'arrow' }), jQuery('<div>').text(message));
    this.__getPage().find('#tsaDob').addClass('error').after(tooltip);
  },

  _forceToBook(): boolean {
    return listForcedBookingMessages(this.data.dataModel).length > 0;
  },
  __checkApprover(): boolean {
    const { checkOutData, dataModel } = this.data;
    // An approver is needed only if the model offers some and no message announces a booking
    // without approval. In that last case `_completeCheckOutData` also chooses 'BOOK'.
    if (isEmpty(dataModel.travel_approver) || checkOutData.approver || this._forceToBook()) return true;
    // Called only to show the messages; the step fails whatever it returns.
    checkForm(this.__getPage().find('#formApprover'));
    return false;
  },

  __checkCustomFields(): boolean {
    const { checkOutData, dataModel } = this.data;
    const { customList, providerCustomList } = dataModel;
    if (isEmpty(customList) && isEmpty(providerCustomList)) return true;
    const forms = this.__getPage().find('#formCustomFields, #formProviderCustomFields').get();
    const results = forms.map((form) => checkForm(jQuery(form)));
    // `__saveCustomFields` skips an empty list, so clear the values that were saved for it earlier.
    if (customList) checkOutData.CustomFields = [];
    if (providerCustomList) checkOutData.ProviderCustomFields = [];
    // Saves before the results are combined, so invalid entries are stored too.
    this.__saveCustomFields();
    return results.every(Boolean);
  },
  __saveCustomFields(): void {
    const { checkOutData, dataModel } = this.data;
    const page = this.__getPage();
    if (!isEmpty(dataModel.customList)) {
      checkOutData.CustomFields = readCustomFields(page.find('#formCustomFields'), 'CUSTOM_FIELD');
    }
    if (!isEmpty(dataModel.providerCustomList)) {
      const form = page.find('#formProviderCustomFields');
      checkOutData.ProviderCustomFields = readCustomFields(form, 'PROVIDER_CUSTOM_FIELD');
    }
  },

  __saveWebfareOptions(): void {
    const { checkOutData, dataModel } = this.data;
    if (!dataModel.tripType.isLowCost) return;
    const page = this.__getPage();
    // A missing or empty field gives the number 0, while a filled one stays a string, such as '2'.
    checkOutData.numberOfBags = getFieldValue(page, 'numberOfBags') || 0;
    if (dataModel.webfareInfo) checkOutData.lccProviderList = dataModel.webfareInfo.slistBagProviders;
    const boxes = page.find<HTMLInputElement>('#speedyBoardingOptions input').get();
    // Boxes that aren't ticked are listed too, with code 0, so the list covers each option on the
    // page.
    checkOutData.prioBoarding = boxes.map(({ value, checked }) => ({ name: value, code: checked ? 1 : 0 }));
  },
});
