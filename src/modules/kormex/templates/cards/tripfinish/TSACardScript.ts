/*
 * Collects the traveller's middle name, date of birth and gender in `checkOutData.tsaData`.
 * `$dataReady` fills that object from the profile if it doesn't exist yet, and must run before the
 * rows are created or a handler is called. The rows show the stored values, and the handlers
 * change the same object in place, so entries survive another rendering. Values from the profile
 * are matched against the selection lists, so that a year or gender that isn't listed starts out
 * empty.
 */
import { parseLocalDate } from '#kormex/js/dates/parseLocalDate';
import { openAddress } from '#kormex/js/shared/addresses';
import type { TsaData } from '#kormex/records/booking/TravellerInput';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import { type FieldRow, type FormField, required } from '#kormex/templates/lib/FieldRow';
import { createNumberOptions, getMonthNames } from './dateLists';
import { findCode } from './findCode';

/**
 * The names serve as keys both in `dateInfo` and in the labels, so a new part needs an entry in
 * each.
 */
type DatePart = 'day' | 'month' | 'year';

const sexes = [{ code: 'M' }, { code: 'F' }] as const;

function getBirthYearOptions(): CodeAndName[] {
  const thisYear = new Date().getFullYear();
  // The newest year comes first, and both ends are included: in 2024 the list runs from 2024 down
  // to 1924, which makes 101 options.
  return createNumberOptions(thisYear, thisYear - 100);
}

/** Lets the traveller enter the personal details that the aviation security authority (TSA) requires. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.TSACardScript',
  $dependencies: ['vanto.utils.Date'],
  $fields: {} as { data: TripFinishCardData<'others'> },
  $prototype: {
    /**
     * Reads the details from the profile only once, so that the traveller's changes are preserved when the page is
     * rendered again.
     */
    $dataReady(): void {
      this.$ExpendableCardLayoutScript.$dataReady.call(this);
      this.data.checkOutData.tsaData ??= this._createTsaDataFromProfile();
    },
    _createTsaDataFromProfile(): TsaData {
      // Only the first traveller in the summary is used. If the summary or the traveller is
      // missing, all details start out empty.
      const [traveller] = this.moduleCtrl.getSummaryData()?.json?.TRAVELLER_INFORMATION ?? [];
      const { MIDDLE_NAME, DATE_OF_BIRTH, GENDER } = traveller?.IDENTITY_INFORMATION ?? {};
      const birthDate = parseLocalDate(DATE_OF_BIRTH);
      const year = birthDate && String(birthDate.getFullYear());
      // The month is stored counting from zero, as `getMonth` returns it. A birth date of 5 March
      // 1980 gives day "5", month "2" and year "1980".
      return {
        middleName: MIDDLE_NAME ?? '',
        dateInfo: {
          day: birthDate ? String(birthDate.getDate()) : '',
          month: birthDate ? String(birthDate.getMonth()) : '',
          year: findCode(getBirthYearOptions(), year) ?? '',
          monthNames: getMonthNames(),
        },
        gender: findCode(sexes, GENDER) ?? '',
      };
    },

    openTsaInformation(): void {
      openAddress(securityDataUrl);
    },

    // Returns the stored object itself, not a copy, because the handlers write to it. The cast
    // relies on `$dataReady` having filled it.
    _getTsaData(): TsaData {
      return this.data.checkOutData.tsaData as TsaData;
    },
    createTravellerRows(): FieldRow[] {
      const { midname, dob, gender, male, female } = this.moduleRes.res.tsa.label;
      const tsaData = this._getTsaData();
      const genderNames = { M: male, F: female };
      const middleNameField: FormField = {
        id: 'middleName',
        value: tsaData.middleName,
        autocomplete: 'additional-name',
        capitals: 'words',
        onChange: this.setMiddleName,
      };
      const genderField = {
        id: 'gender',
        value: tsaData.gender,
        options: sexes.map(({ code }) => ({ code, name: genderNames[code] })),
        checks: required,
        onChange: this.setGender,
      };
      // The id `tsaDob` is also used by `setDate` to remove the error mark from the row. The
      // middle name has no check, so it may stay empty.
      return [
        { label: midname, fields: [middleNameField] },
        { id: 'tsaDob', isStacked: true, label: `${dob.trim()}*`, fields: this._createBirthDateFields() },
        { label: `${gender}*`, fields: [{ ...genderField, prompt: this.data.label.EmptySelection }] },
      ];
    },
    _createBirthDateFields(): FormField[] {
      const { day, month, year, monthNames } = this._getTsaData().dateInfo;
      const { label } = this.data;
      // The codes are positions from "0" for January to "11" for December, to match the stored
      // month.
      const monthOptions = monthNames.map((name, index) => ({ code: String(index), name }));
      const createField = (id: string, part: DatePart, value: string, options: FormField['options']): FormField => {
        // `argument` tells the shared handler `setDate` which of the three parts has changed.
        return { id, title: label[part], prompt: label[part], value, options, onChange: this.setDate, argument: part };
      };
      return [
        createField('dobDay', 'day', day, createNumberOptions(1, 31)),
        createField('dobMonth', 'month', month, monthOptions),
        createField('dobYear', 'year', year, getBirthYearOptions()),
      ];
    },

    setMiddleName({ target }: vanto.templates.DomEventWrapper): void {
      this._getTsaData().middleName = target?.getValue() ?? '';
    },
    /** Stores a part of the date of birth, and removes the page's error message about the date. */
    setDate({ target }: vanto.templates.DomEventWrapper, part: DatePart): void {
      this._getTsaData().dateInfo[part] = target?.getValue() ?? '';
      // The error mark covers the whole row, so changing any one part clears it, before the date
      // is checked again.
      jQuery('#tsaDob').removeClass('error');
      jQuery('#invalidDateError').remove();
    },
    setGender({ target }: vanto.templates.DomEventWrapper): void {
      this._getTsaData().gender = target?.getValue() as TsaData['gender'];
    },
  },
});
