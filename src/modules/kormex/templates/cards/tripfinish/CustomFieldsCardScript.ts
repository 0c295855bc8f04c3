import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { CustomField } from '#kormex/records/booking/CustomField';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import { type FieldRow, required } from '../../lib/FieldRow';
import { type CustomFieldKind, getCustomFieldKey } from './customFieldKeys';

/** Shows the additional fields that the traveller's company or a provider has defined. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.CustomFieldsCardScript',
  $fields: {} as { data: TripFinishCardData<'others'> & { cfType: CustomFieldKind } },
  $prototype: {
    getCustomFields(): CustomField[] {
      const { cfType, dataModel } = this.data;
      return dataModel[cfType === 'CF' ? 'customList' : 'providerCustomList'] ?? [];
    },

    isDropDown({ type, readOnly, valuesList }: CustomField): boolean {
      return type === 'LIST' && !readOnly && !isEmpty(valuesList);
    },
    createDropDownRow(field: CustomField, label: string): FieldRow {
      const dropDownField = {
        id: this.getElementId(field),
        name: String(field.id),
        options: field.valuesList ?? [],
        value: this.getCurrentValue(field),
        prompt: this.moduleRes.res.customField.label.SelectReason,
        checks: field.mandatory ? required : undefined,
        onChange: this.oncfClickSaveValues,
        argument: field,
      };
      // Place the label above the list, since the prompt and the values are long.
      return { label, isStacked: true, fields: [dropDownField] };
    },

    _getCustomFieldKey(id: number): string {
      return getCustomFieldKey(this.data.cfType, id);
    },
    getElementId({ id }: CustomField): string {
      return `customField_${this._getCustomFieldKey(id)}`;
    },

    /**
     * Returns the value of a field. A value that the traveller has selected on the separate search page takes
     * precedence over a saved or default value.
     */
    getCurrentValue({ id, value }: CustomField): string {
      const selectedValue = this.moduleCtrl.getCustomField(this._getCustomFieldKey(id));
      return selectedValue?.code ?? this.getCustomFieldValue(this.data.cfType, id, value);
    },
    getCustomFieldValue(cfType: CustomFieldKind, id: number, preset?: string | null): string {
      const { arrayToSave, CustomFields, ProviderCustomFields } = this.data.checkOutData;
      const savedFields: { name: string; code: string }[] =
        (cfType === 'CF' ? CustomFields : ProviderCustomFields) ?? [];
      const savedField = savedFields.find(({ name }) => name.endsWith(`CUSTOM_FIELD_VALUE_${id}_1`));
      return arrayToSave[getCustomFieldKey(cfType, id)] ?? savedField?.code ?? preset ?? '';
    },

    oncfClickSaveValues(_event: unknown, field: CustomField): void {
      this.data.checkOutData.arrayToSave[this._getCustomFieldKey(field.id)] = getFieldValue(this.getElementId(field));
    },

    /**
     * Opens the page on which the traveller can search for a value. The form is rendered again afterwards, so its
     * current state is saved first.
     */
    oncfClick(event: TapEvent, { id, label }: CustomField): void {
      const { moduleCtrl } = this;
      moduleCtrl.raiseEvent('tripFinish.backupData');
      stop(event);
      moduleCtrl.setCFName(label);
      moduleCtrl.setCFId(this._getCustomFieldKey(id));
      kormex.appCtrl.load('kormex/customField');
    },
  },
});
