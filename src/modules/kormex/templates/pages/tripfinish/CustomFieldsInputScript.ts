import type { CustomFieldValue } from '#kormex/controller/booking/BookingData';
import { readField } from '#kormex/js/page/readField';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { countResults } from '#kormex/js/shared/countResults';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { PublicData } from '#kormex/records/PublicData';
import { findFieldNumber } from '../../cards/tripfinish/customFieldKeys';

const readTyped = (): string => readField('customFieldText').trim();

/**
 * Suggests values for a custom field: the traveller types part of a code, and selects one of the codes that contain it.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.tripfinish.CustomFieldsInputScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: PublicData & { customFields?: CustomFieldValue[] } },
  $prototype: {
    countResults,

    $dataReady(): void {
      this.data.customFields = [];
    },

    $displayReady(): void {
      this.moduleCtrl.requestFocus('customFieldText');
    },

    onCFKeyUp(): void {
      const text = readTyped();
      if (text) this.moduleCtrl.autoCompleteCustomFields(text, findFieldNumber(this.moduleCtrl.getCFId()));
      else this._showValues([]);
    },

    onModuleEvent(event: ModuleEvent): void {
      // Ignore a response that arrives after the traveller has cleared the text.
      if (event.name === 'customFields.loaded' && readTyped()) this._showValues(event.customFields);
    },
    _showValues(values?: CustomFieldValue[]): void {
      vanto.utils.Json.setValue(this.data, 'customFields', values);
    },

    onCFSelected(event: TapEvent, value: CustomFieldValue): void {
      stop(event);
      globalThis.plugins?.nativeControls?.hideKeyboard();
      jQuery('#customFieldText').val(value.code);
      this.moduleCtrl.setCustomField(value, this.moduleCtrl.getCFId() ?? '');
      kormex.appCtrl.transitionBackward = true;
      kormex.appCtrl.load('kormex/tripFinish');
    },
  },
});
