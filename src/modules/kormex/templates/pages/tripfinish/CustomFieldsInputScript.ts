/*
 * Searches for values of a custom field and hands the choice back to the checkout form. Each key
 * release in the text field asks `moduleCtrl` for matches, which arrive later as a
 * `customFields.loaded` event and end up in `data.customFields`. Selecting a value stores it and
 * loads the `kormex/tripFinish` page.
 */
import type { CustomFieldValue } from '#kormex/controller/booking/BookingData';
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { formatResultCount } from '#kormex/js/shared/formatResultCount';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { PublicData } from '#kormex/records/PublicData';
import { getCustomFieldNumber } from '../../cards/tripfinish/customFieldKeys';

const getTypedText = (): string => getFieldValue('customFieldText').trim();

/**
 * Suggests values for a custom field: the traveller types part of a code, and selects one of the codes that contain it.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.tripfinish.CustomFieldsInputScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as { data: PublicData & { customFields?: CustomFieldValue[] } },
  $prototype: {
    formatResultCount,

    $dataReady(): void {
      this.data.customFields = [];
    },

    $displayReady(): void {
      this.moduleCtrl.requestFocus('customFieldText');
    },

    onCFKeyUp(): void {
      const text = getTypedText();
      // The text is trimmed, so a field with only spaces counts as empty: the suggestions are
      // emptied without a request.
      if (text) this.moduleCtrl.autoCompleteCustomFields(text, getCustomFieldNumber(this.moduleCtrl.getCFId()));
      else this._showSuggestions([]);
    },

    onModuleEvent(event: ModuleEvent): void {
      // Ignore a response that arrives after the traveller has cleared the text.
      if (event.name === 'customFields.loaded' && getTypedText()) this._showSuggestions(event.customFields);
    },
    _showSuggestions(values?: CustomFieldValue[]): void {
      vanto.utils.Json.setValue(this.data, 'customFields', values);
    },

    onCFSelected(event: TapEvent, value: CustomFieldValue): void {
      stop(event);
      globalThis.plugins?.nativeControls?.hideKeyboard();
      // Setting the value from code raises no key event, so this doesn't start another search.
      jQuery('#customFieldText').val(value.code);
      this.moduleCtrl.setCustomField(value, this.moduleCtrl.getCFId() ?? '');
      // This is set before `load`, because it applies to the page change that `load` starts.
      kormex.appCtrl.transitionBackward = true;
      kormex.appCtrl.load('kormex/tripFinish');
    },
  },
});
