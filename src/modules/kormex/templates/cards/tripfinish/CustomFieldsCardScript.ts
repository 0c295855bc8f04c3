import { readField } from '#kormex/js/page/readField';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { CustomField } from '#kormex/records/booking/CustomField';
import type { TripFinishCardData } from '#kormex/records/booking/TripFinishCardData';
import { type FieldRow, required } from '../../lib/FieldRow';
import { type CustomFieldKind, findFieldKey } from './customFieldKeys';

/** The company's own fields, or the provider's. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.cards.tripfinish.CustomFieldsCardScript',
  $fields: {} as { data: TripFinishCardData<'others'> & { cfType: CustomFieldKind } },
  $prototype: {
    listFields(): CustomField[] {
      const { cfType, dataModel } = this.data;
      return dataModel[cfType === 'CF' ? 'customList' : 'providerCustomList'] ?? [];
    },

    isChoice({ type, readOnly, valuesList }: CustomField): boolean {
      return type === 'LIST' && !readOnly && !isEmpty(valuesList);
    },
    describeChoice(field: CustomField, label: string): FieldRow {
      const list = {
        id: this.findElementId(field),
        name: String(field.id),
        options: field.valuesList ?? [],
        value: this.findValue(field),
        prompt: this.moduleRes.res.customField.label.SelectReason,
        checks: field.mandatory ? required : undefined,
        onChange: this.oncfClickSaveValues,
        argument: field,
      };
      // The prompt and the names of values are long
      return { label, isStacked: true, fields: [list] };
    },

    _findKey(id: number): string {
      return findFieldKey(this.data.cfType, id);
    },
    findElementId({ id }: CustomField): string {
      return `customField_${this._findKey(id)}`;
    },

    /** A value that was looked up counts before a default. */
    findValue({ id, value }: CustomField): string {
      const found = this.moduleCtrl.getCustomField(this._findKey(id));
      return found?.code ?? this.getCustomFieldValue(this.data.cfType, id, value);
    },
    getCustomFieldValue(cfType: CustomFieldKind, id: number, preset?: string | null): string {
      const { arrayToSave, CustomFields, ProviderCustomFields } = this.data.checkOutData;
      const saved: { name: string; code: string }[] = (cfType === 'CF' ? CustomFields : ProviderCustomFields) ?? [];
      const own = saved.find(({ name }) => name.endsWith(`CUSTOM_FIELD_VALUE_${id}_1`));
      return arrayToSave[findFieldKey(cfType, id)] ?? own?.code ?? preset ?? '';
    },

    oncfClickSaveValues(_event: unknown, field: CustomField): void {
      this.data.checkOutData.arrayToSave[this._findKey(field.id)] = readField(this.findElementId(field));
    },

    /** The form is drawn anew when the traveller comes back, so it is told to keep what it holds. */
    oncfClick(event: TapEvent, { id, label }: CustomField): void {
      const { moduleCtrl } = this;
      moduleCtrl.raiseEvent('tripFinish.backupData');
      stop(event);
      moduleCtrl.setCFName(label);
      moduleCtrl.setCFId(this._findKey(id));
      kormex.appCtrl.load('kormex/customField');
    },
  },
});
