import type { ResponseTo } from '#kormex/controller/server/responses';
import { normaliseSwitches } from '#kormex/js/shared/normaliseSwitches';
import { isRecord } from '#kormex/js/shared/shapes';
import type { HostEvent } from '#kormex/records/HostEvent';
import type { HostConfig, HostParameters, HostTexts } from '#kormex/records/HostSettings';
import type { Callback, RaisesEventsOf } from '#types/definitions';
import { createSearchPrefill } from './createSearchPrefill';

interface Start {
  callback: Callback;
  initInput: HostEvent;
}

function readMinutes(value: unknown, defaultMinutes: number): number {
  const minutes = Number.parseInt(String(value), 10);
  return Number.isNaN(minutes) ? defaultMinutes : minutes;
}

/**
 * Sends the booking site's calendar settings to the mail client that embeds the application, and fills in the search
 * form for the calendar event that the mail client has sent.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.outlook.OutlookModuleCtrl',
  $extends: 'vanto.templates.ModuleCtrl',
  $implements: ['modules.outlook.IOutlookModuleCtrl'],
  $statics: { $publicInterfaceName: 'modules.outlook.IOutlookModuleCtrl' },
  $fields: {} as RaisesEventsOf<'modules.outlook.IOutlookModuleCtrl'> & {
    config: HostConfig;
    i10n: HostTexts;
    __debug?: boolean;
  },
  $constructor: function () {
    this._enableMethodEvents = false;
    this.$ModuleCtrl.constructor.call(this);
    this.config = {} as HostConfig;
    this.i10n = {};
  },
  $prototype: {
    init(initInput: HostEvent, callback: Callback): void {
      this.__debug = initInput.debug;
      const responseCallback = { fn: this.__initModuleCallback, scope: this, args: { callback, initInput } };
      kormex.appCtrl.getCtrl()._submitJsonRequest('init@outlook', initInput, responseCallback);
    },

    /**
     * Handles the response with the settings. The login waits for the callback and continues even if the booking site
     * has no settings.
     */
    __initModuleCallback(response: ResponseTo<'init@outlook'>, { callback, initInput }: Start): void {
      // If the session has ended, there is nothing to do, because the next login sends this request again.
      if (response.noResponseReason === 'session') return;
      const { model } = response.response ?? {};
      if (isRecord(model?.siteParameters)) {
        this._loadConfig(normaliseSwitches(model.siteParameters));
        this._loadLocalization(model.localization ?? {});
        const { config, i10n } = this;
        this.$raiseEvent({ name: 'post.data', data: { _actionName: 'config', config, i10n } });
        this.$raiseEvent({ name: 'prefill.search', data: createSearchPrefill(initInput, config.search) });
      }
      this.$callback(callback, model);
    },

    _loadConfig(site: HostParameters): void {
      this.config = {
        search: {
          timeBeforeEvent: readMinutes(site.SITE_CAL_SRCH_BEFORE_EVT, 1440),
          timeAfterEvent: readMinutes(site.SITE_CAL_SRCH_AFTER_EVT, 180),
        },
        air: {
          checkinDuration: site.SITE_CAL_AIR_CHECKIN_DUR,
          checkinEvent: site.SITE_CAL_AIR_CHECKIN_EVT,
          flightEvent: site.SITE_CAL_AIR_FLIGHT_EVT,
        },
        train: {
          checkinDuration: site.SITE_CAL_TRN_CHECKIN_DUR,
          checkinEvent: site.SITE_CAL_TRN_CHECKIN_EVT,
          railEvent: site.SITE_CAL_TRN_TRAIN_EVT,
        },
        hotel: { event: site.SITE_CAL_HTL_EVT },
        car: { event: site.SITE_CAL_CAR_EVT },
        trip: { showTripConcierge: site.SITE_CAL_TCONCIERGE_LINK, share: site.SITE_CAL_TRIP_SHR },
        bing: { key: site.SITE_MOB_BING_MAPS_KEY },
        debug: site.SITE_CAL_DEBUG,
      };
    },

    /** Stores the texts in nested records: "months_m1" becomes the text `m1` in the record `months`. */
    _loadLocalization(texts: Record<string, string>): void {
      this.i10n = {};
      for (const [key, text] of Object.entries(texts)) {
        const groups = key.split('_');
        const name = groups.pop() as string;
        let level = this.i10n;
        for (const group of groups) {
          if (!isRecord(level[group])) level[group] = {};
          level = level[group] as HostTexts;
        }
        level[name] = text;
      }
    },
  },
});
