import type { PageId } from '#kormex/cfg/PageId';
import { openAddress } from '#kormex/js/shared/addresses';
import { attempt } from '#kormex/js/shared/attempt';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { Callback } from '#types/definitions';
import { defineMembers } from '#vanto/global/defineMembers';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';

/** Initialises the controller, changes pages, and provides small helpers. */
export const core = defineMembers<Controller>()({
  init(_initArgs: object, callback: Callback): void {
    attempt(this.$class, 'init', () => {
      if (globalThis.plugins?.nativeControls) {
        this.getAppInfo();
        this.__getDeviceIdCode();
      }
      kormex.appCtrl.isOnline();
    });
    this.__init(null, callback);
  },

  /** Completes the initialisation. `callback` opens the first page before it returns. */
  __init(_result: unknown, callback: Callback): void {
    const { appCtrl, templateSetupMethod, setUpCheckout } = kormex;
    attempt(this.$class, '__init', () => templateSetupMethod?.(this));
    if (setUpCheckout) setUpCheckout(this);
    else this.$callback(callback, true);
    this.setIsRebooking(false);
    const onStarted = appCtrl.callback;
    if (!onStarted) return;
    appCtrl.callback = null;
    this.$callback({ fn: onStarted, scope: this }, this);
    appCtrl.forceIscrollCreation = true;
    setTimeout(() => this.raiseEvent({ name: 'refresh.Iscroller' }), 500);
  },

  updateLayout(pageId: PageId, forceReload = false): void {
    attempt(this.$class, 'updateLayout', () =>
      this.$raiseEvent({ name: 'navigate', page: { pageId, ...(forceReload && { forceReload }) } }),
    );
  },
  /** Returns the ID of the current page, or of the login page if no page has been shown yet. */
  getCurrentLayout(): PageId {
    return (kormex.appCtrl.pageEngine?.currentPageId as PageId | null | undefined) ?? kormex.appCtrl.loginPage;
  },
  getPageEngineMode(): string {
    return kormex.appCtrl.getPageEngineMode();
  },
  toggleMenu(event?: { preventDefault(): void; stopPropagation(): void }): void {
    event?.preventDefault();
    event?.stopPropagation();
    this.$raiseEvent('toggleMenu');
  },
  displaySettings(): void {
    kormex.appCtrl.load('kormex/settings');
  },
  isDialogOpen(): boolean {
    this.data.isDialogOpen ??= false;
    return this.data.isDialogOpen;
  },

  getGlobalList(name: string): object {
    return this.globalLists.getData()[name] ?? {};
  },
  setResources(resources: ResourceSections): void {
    this.getResourceSet().res = resources;
  },

  /** Calls `callback` after the given time in milliseconds. Replaces a timer that was set for the same purpose. */
  __startTimer(purpose: keyof Controller['__timers'], time: number, callback: () => void): void {
    clearTimeout(this.__timers[purpose]);
    this.__timers[purpose] = setTimeout(callback, time);
  },

  /** Focuses an element. On a phone, the native shell first has to focus the web view. */
  requestFocus(id: string): void {
    const focus = (): void => document.getElementById(id)?.focus();
    setTimeout(() => {
      const controls = globalThis.plugins?.nativeControls;
      if (controls) controls.requestFocus(focus);
      else focus();
    }, 250);
  },
  createError(code: string | number, type: string, localizedMessage: string): ServerMessage[] {
    return [{ code, type, localizedMessage }];
  },
  toProperCase,
  /** Formats a phone number for a telephone link. */
  parsePhoneNumber(text: string): string {
    return `+${text.replace(/[\s+.-]/g, '')}`;
  },
  clickOnEmail(address: string): void {
    openAddress(`mailto:${address}`, 'mailto');
  },

  /**
   * Clears the data of the traveller's session, including the search and the trip plan. Keeps the activation and the
   * trip lists, except for the past trips.
   */
  cleanDataModel(): void {
    this.__discardWaitingSteps();
    this.__endRequestsOfSession();
    this.__clearSearchAndPlan();
    this.__clearFlowData('login', 'form');
    Object.assign(this.data, {
      helpdeskLoginname: null,
      helpdeskOrganisation: null,
      helpdeskLoginname2: null,
      isFseClickable: false,
      summaryToPnr: false,
    } satisfies SessionData);
    this.jsessionid = null;
    this.bookingCtrl?.clearTravellerData();
  },
});
