/*
 * Looks up codes and keeps the chosen custom field values in the list `cf` of the session data.
 * The setter searches through the getter before it adds, so an id gets no second entry.
 */
import { members } from '../../../vanto/global/members';
import type { CustomFieldValue } from './BookingData';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** Looks up project codes, activity codes and the values of the site's own fields. */
export const codes = members<Controller>()({
  autoCompleteEngagementCode: notThereYet<[text: string]>('autoCompleteEngagementCode'),
  autoCompleteActivityCode: notThereYet<[projectCode: string]>('autoCompleteActivityCode'),
  autoCompleteCustomFields: notThereYet<[text: string, id: string | number]>('autoCompleteCustomFields'),

  getCustomField(id: string | number): CustomFieldValue | undefined {
    // Compares as text, so 7 finds an entry stored under "7".
    return this.data.cf?.find((kept) => String(kept.id) === String(id));
  },
  /** One value for each field. */
  setCustomField(value: CustomFieldValue | null | undefined, id: string | number): void {
    if (!value) return;
    value.id = id;
    const kept = this.getCustomField(id);
    // A second value for the same id changes the stored object in place.
    if (kept) kept.code = value.code;
    else this.data.cf = [...(this.data.cf ?? []), value];
  },
  setCustomFieldToNull(): void {
    this.data.cf = null;
  },
});
