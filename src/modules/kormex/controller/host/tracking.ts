import { describeUse } from '#kormex/js/shared/describeUse';
import { whenIdle } from '#kormex/js/shared/whenIdle';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';

/** One use of the application, for the booking site's statistics. */
export interface TrackingRecord {
  type: string;
  category: string;
  action: string;
  label: string;
}

const version = '1.0';

/** Sends one event to a tracking address, whose answer nobody reads. */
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

/** Reports what the traveller uses; never fails towards its caller. */
export const tracking = members<Controller>()({
  tracePageView(record: TrackingRecord): void {
    const { appCtrl } = kormex;
    // In demo mode nothing leaves for the booking site
    if (appCtrl.doNotTrack || appCtrl.isDemoMode()) return;
    // The traveller may log out meanwhile
    record.category = appCtrl.getTrackingCategory();
    record.label = vanto.modules.RequestMgr.getParam('SITE') ?? '';
    whenIdle(() => {
      try {
        this.data.trackingBaseUrl ??= this.__findTrackingAddress();
        track(`${this.data.trackingBaseUrl}/js/urchin/__utm.gif`, `/${record.category}`, record.action, record.label);
      } catch (error) {
        appCtrl.logWarning('tracking failed', error);
      }
    });
  },

  _traceUse(action: string): void {
    this.tracePageView(describeUse(action));
  },

  __findTrackingAddress(): string {
    const own = globalThis.plugins?.nativeControls ? kormex.defaultTarget.farmUrl : location.host;
    const address = (this.getFarmUrl() || own).replace(/\/$/, '');
    return address.includes('://') ? address : `https://${address}`;
  },
});
