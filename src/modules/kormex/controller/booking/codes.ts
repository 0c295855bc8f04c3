import type { ActivityCode } from '#kormex/records/actions/LookUpActions';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { AnswerTo } from '../server/answers';
import type { CustomFieldValue, LookUp } from './BookingData';

/** Whether a code can be selected. It needs a label, because the trip is charged to that label. */
const isGiven = ({ label }: ActivityCode): boolean => !!label;

/** Looks up project codes, activity codes and the values of custom fields. */
export const codes = members<Controller>()({
  /**
   * Starts a search, which replaces the previous one. The response to an earlier search is ignored, even if it arrives
   * last.
   */
  __startLookUp(text: string): LookUp {
    this.data.lookUp = { text };
    return this.data.lookUp;
  },

  autoCompleteEngagementCode(input: string): void {
    const callback = { fn: this.__showEngagementCodes, args: this.__startLookUp(input) };
    this._submitJsonRequest('getProjectCodes', { input }, callback);
  },
  __showEngagementCodes(answer: AnswerTo<'getProjectCodes'>, lookUp: LookUp): void {
    if (lookUp !== this.data.lookUp) return;
    const model = this.__handleResponse(answer);
    this.raiseEvent({
      name: 'engagementCode.loaded',
      engagementCodes: model ? (model.engagementCodes?.filter(isGiven) ?? null) : undefined,
    });
    this.raiseEvent({ name: 'refresh.Iscroller' });
  },

  autoCompleteActivityCode(input: string): void {
    this._submitJsonRequest('getActivityCodes', { input }, { fn: this.__showActivityCodes, args: input });
  },
  /** Shows the activity codes of a project, unless the traveller has selected another project in the meantime. */
  __showActivityCodes(answer: AnswerTo<'getActivityCodes'>, project: string): void {
    const model = this.__handleResponse(answer);
    if (!model || this.getEngagementCode()?.label !== project) return;
    this.setActivityCodes((model.activityCodes ?? []).filter(isGiven));
    this.raiseEvent({ name: 'activityCode.loaded' });
  },

  /**
   * Looks up the values of a custom field. The booking site returns all of them, so the callback filters them by the
   * typed text.
   */
  autoCompleteCustomFields(text: string, id: string | number): void {
    const callback = { fn: this.__showCustomFields, args: this.__startLookUp(text) };
    this._submitJsonRequest('getCustomFields', { input: `CUSTOM_FIELD_${id}` }, callback);
  },
  __showCustomFields(answer: AnswerTo<'getCustomFields'>, lookUp: LookUp): void {
    if (lookUp !== this.data.lookUp) return;
    const model = this.__handleResponse(answer);
    const part = lookUp.text.toUpperCase();
    const customFields =
      model && (model.customFields ?? []).flatMap(({ code }) => (code?.toUpperCase().includes(part) ? { code } : []));
    this.raiseEvent({ name: 'customFields.loaded', customFields: customFields ?? undefined });
    this.raiseEvent({ name: 'refresh.Iscroller' });
  },

  getCustomField(id: string | number): CustomFieldValue | undefined {
    return this.data.cf?.find((kept) => String(kept.id) === String(id));
  },
  setCustomField(value: CustomFieldValue | null | undefined, id: string | number): void {
    if (!value) return;
    value.id = id;
    const kept = this.getCustomField(id);
    if (kept) kept.code = value.code;
    else this.data.cf = [...(this.data.cf ?? []), value];
  },
  setCustomFieldToNull(): void {
    this.data.cf = null;
  },
});
