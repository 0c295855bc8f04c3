import type { PageId } from '#kormex/cfg/PageId';
import { openAddress } from '#kormex/js/shared/addresses';
import { attempt } from '#kormex/js/shared/attempt';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import type { ResourceSections } from '#kormex/records/ResourceSections';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { Callback } from '#types/definitions';
import { members } from '#vanto/global/members';
import type { Controller } from '../Controller';
import type { SessionData } from '../SessionData';

/** Start, page changes and small helpers. */
export const core = members<Controller>()({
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

  /** The first page is shown when the callback returns; only then the start-up goes on. */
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
    attempt(this.$class, 'updateLayout', () => this.$raiseEvent({ name: 'navigate', page: { pageId, forceReload } }));
  },
  /** The login page until there is another one. */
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

  /** Does the work after so many milliseconds, in place of what waits for the same; unless the controller has gone. */
  __wait(purpose: keyof Controller['__timers'], time: number, work: () => void): void {
    clearTimeout(this.__timers[purpose]);
    this.__timers[purpose] = setTimeout(work, time);
  },

  /** Sets the input focus, to which the phone must first bring the page. */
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
  /** Writes a phone number for a telephone link. */
  parsePhoneNumber(text: string): string {
    return `+${text.replace(/[\s+.-]/g, '')}`;
  },
  clickOnEmail(address: string): void {
    openAddress(`mailto:${address}`, 'mailto');
  },

  /** Forgets the traveller, and all that was searched and planned; trip lists and activation stay. */
  cleanDataModel(): void {
    this.__dropSteps();
    this.__endRequests();
    this.__endSession();
    this.__end('login', 'form');
    Object.assign(this.data, {
      helpdeskLoginname: null,
      helpdeskOrganisation: null,
      helpdeskLoginname2: null,
      isFseClickable: false,
    } satisfies SessionData);
    this.jsessionid = null;
    this.bookingCtrl?.forgetTraveller();
  },
});
