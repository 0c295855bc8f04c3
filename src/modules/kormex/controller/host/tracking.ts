import { createTrackingRecord } from '#kormex/js/shared/createTrackingRecord';
import { runWhenIdle } from '#kormex/js/shared/runWhenIdle';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';

/** A page view or an action of the traveller, for the booking site's statistics. */
export interface TrackingRecord {
  type: string;
  category: string;
  action: string;
  label: string;
}

const version = '1.0';

/** Sends an event to a tracking URL, and ignores the response. */
function track(address: string, category: string, action: string, label: string): void {
  const query = new URLSearchParams({ page: '/KoRMEX', category, action, label });
  const getParams = `utmwv=${version}&${query}`;
  const { plugins } = globalThis;
  if (!plugins?.nativeHttpRequest) {
    new Image(1, 1).src = `${address}?${getParams}`;
    return;
  }
  const { host } = new URL(address);
  plugins.nativeHttpRequest.get({
    requestURL: address,
    getParams,
    cookie: document.cookie,
    host,
    referer: `http://${host}/korm/qvb/kormex/index?LANGUAGE=GB&SITE=,CPU,CPU`,
    userAgent: navigator.userAgent,
  });
}

/** Reports how the traveller uses the application. A failure must never affect the caller. */
export const tracking = defineMembers<Controller>()({
  tracePageView(record: TrackingRecord): void {
    const { appCtrl } = kormex;
    // In demo mode, nothing may be sent to the booking site.
    if (appCtrl.doNotTrack || appCtrl.isDemoMode()) return;
    // Read these values now, as the traveller may log out before the event is sent.
    try {
      record.category = appCtrl.getTrackingCategory();
      record.label = vanto.modules.RequestMgr.getParam('SITE') ?? '';
    } catch (error) {
      appCtrl.logWarning('tracking failed', error);
      return;
    }
    runWhenIdle(() => {
      try {
        this.data.trackingBaseUrl ??= this.__getTrackingBaseUrl();
        track(`${this.data.trackingBaseUrl}/js/urchin/__utm.gif`, `/${record.category}`, record.action, record.label);
      } catch (error) {
        appCtrl.logWarning('tracking failed', error);
      }
    });
  },

  _trackAction(action: string): void {
    this.tracePageView(createTrackingRecord(action));
  },

  __getTrackingBaseUrl(): string {
    const defaultHost = globalThis.plugins?.nativeControls ? kormex.defaultTarget.farmUrl : location.host;
    const address = (this.getFarmUrl() || defaultHost).replace(/\/$/, '');
    return address.includes('://') ? address : `https://${address}`;
  },
});
