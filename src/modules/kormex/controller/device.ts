/*
 * Answers from the controller's session data what is known of the phone, without asking the phone
 * in either getter.
 */
import type { AppInfo } from '../../../../types/phone';
import { members } from '../../../vanto/global/members';
import type { Controller } from './Controller';
import { notThereYet } from './notThereYet';

/** What is known of the phone, and its registration for push messages. */
export const device = members<Controller>()({
  getAppInfo(): AppInfo | undefined {
    // A stored null becomes undefined, so callers have a single absent value to check.
    return this.data.appInfo ?? undefined;
  },
  getPlatformInfo(): { platform?: string; version?: string } {
    // If nothing is stored yet, an empty record is kept here, so both fields can be undefined.
    this.data.platformInfo ??= {};
    return this.data.platformInfo;
  },
  successNotificationRegister: notThereYet<[result: { gcm?: string }]>('successNotificationRegister'),
  notificationSave: notThereYet<[registration: object]>('notificationSave'),
  errorNotificationRegister(): void {
    console.log('Issue in Registering for Push Notification');
  },
});
