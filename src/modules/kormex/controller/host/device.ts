import type { PushRegistration } from '#kormex/records/actions/AccountActions';
import type { AppInfo } from '#types/phone';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';

/** Provides information about the phone, and registers it for push notifications. */
export const device = defineMembers<Controller>()({
  /**
   * Returns the name and version of the phone's native package. If they aren't known yet, requests them from the phone
   * and returns undefined.
   */
  getAppInfo(): AppInfo | undefined {
    if (this.data.appInfo) return this.data.appInfo;
    globalThis.plugins?.nativeControls?.getAppInfo((response) => {
      this.data.appInfo = response as AppInfo;
    });
    return undefined;
  },
  getPlatformInfo(): { platform?: string; version?: string } {
    const phone = globalThis.plugins?.device;
    this.data.platformInfo ??= phone ? { platform: phone.platform, version: phone.version } : {};
    return this.data.platformInfo;
  },

  /** Called by the phone after it has registered for push notifications. */
  successNotificationRegister({ gcm }: { gcm?: string }): void {
    if (!gcm) return;
    const user = this.getUser();
    this.notificationSave({
      gcm,
      osType: this.getPlatformInfo().platform,
      coreCode: this.getSiteCode(),
      loginName: user?.userId,
      travellerId: user?.travelerId,
      appName: this.getAppInfo()?.appName,
    });
  },
  notificationSave(registration: PushRegistration): void {
    registration.deviceId = globalThis.plugins?.device?.uuid;
    this._submitJsonRequest('notificationSave', registration, { fn: () => {} });
  },
  errorNotificationRegister(): void {
    console.log('Issue in Registering for Push Notification');
  },
});
