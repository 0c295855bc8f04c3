import type { ActivityCode } from '#kormex/records/actions/LookUpActions';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { ResponseTo } from '../server/responses';
import type { CodeSearch, CustomFieldValue } from './BookingData';

/** Whether a code can be selected. It needs a label, because the trip is charged to that label. */
const hasLabel = ({ label }: ActivityCode): boolean => !!label;

/** Looks up project codes, activity codes and the values of custom fields. */
export const codes = defineMembers<Controller>()({
  /**
   * Starts a search, which replaces the previous one. The response to an earlier search is ignored, even if it arrives
   * last.
   */
  __startCodeSearch(text: string): CodeSearch {
    this.data.codeSearch = { text };
    return this.data.codeSearch;
  },

  autoCompleteEngagementCode(input: string): void {
    const callback = { fn: this.__showEngagementCodes, args: this.__startCodeSearch(input) };
    this._submitJsonRequest('getProjectCodes', { input }, callback);
  },
  __showEngagementCodes(response: ResponseTo<'getProjectCodes'>, codeSearch: CodeSearch): void {
    if (codeSearch !== this.data.codeSearch) return;
    const model = this.__handleResponse(response);
    this.raiseEvent({
      name: 'engagementCode.loaded',
      engagementCodes: model ? (model.engagementCodes?.filter(hasLabel) ?? null) : undefined,
    });
    this.raiseEvent({ name: 'refresh.Iscroller' });
  },

  autoCompleteActivityCode(input: string): void {
    this._submitJsonRequest('getActivityCodes', { input }, { fn: this.__showActivityCodes, args: input });
  },
  /** Shows the activity codes of a project, unless the traveller has selected another project in the meantime. */
  __showActivityCodes(response: ResponseTo<'getActivityCodes'>, projectLabel: string): void {
    const model = this.__handleResponse(response);
    const selectedProject = this.getEngagementCode();
    if (!model || (selectedProject && selectedProject.label !== projectLabel)) return;
    this.setActivityCodes((model.activityCodes ?? []).filter(hasLabel));
    this.raiseEvent({ name: 'activityCode.loaded' });
  },

  /**
   * Looks up the values of a custom field. The booking site returns all of them, so the callback filters them by the
   * typed text.
   */
  autoCompleteCustomFields(text: string, id: string | number): void {
    const callback = { fn: this.__showCustomFields, args: this.__startCodeSearch(text) };
    this._submitJsonRequest('getCustomFields', { input: `CUSTOM_FIELD_${id}` }, callback);
  },
  __showCustomFields(response: ResponseTo<'getCustomFields'>, codeSearch: CodeSearch): void {
    if (codeSearch !== this.data.codeSearch) return;
    const model = this.__handleResponse(response);
    const searchText = codeSearch.text.toUpperCase();
    const customFields =
      model &&
      (model.customFields ?? []).filter(
        (field): field is CustomFieldValue => !!field.code?.toUpperCase().includes(searchText),
      );
    this.raiseEvent({ name: 'customFields.loaded', customFields: customFields ?? undefined });
    this.raiseEvent({ name: 'refresh.Iscroller' });
  },

  getCustomField(id: string | number): CustomFieldValue | undefined {
    return this.data.cf?.find((storedValue) => String(storedValue.id) === String(id));
  },
  setCustomField(value: CustomFieldValue | null | undefined, id: string | number): void {
    if (!value) return;
    value.id = id;
    const storedValue = this.getCustomField(id);
    if (storedValue) storedValue.code = value.code;
    else this.data.cf = [...(this.data.cf ?? []), value];
  },
  setCustomFieldToNull(): void {
    this.data.cf = null;
  },
});
