/*
 * Starts the controller and gives pages a common way to raise events, read the current layout and
 * use small helpers. Starting runs in a fixed order: the caller's callback, then the callback
 * waiting on `appCtrl`, then a delayed refresh event. Session state lives in `data`, which other
 * members share.
 */
import type { Callback } from '../../../../types/definitions';
import { members } from '../../../vanto/global/members';
import type { ResourceSections } from '../ResourceSections';
import type { ServerMessage } from '../ServerMessage';
import type { Controller } from './Controller';

/** An object from outside that hears of the module events. */
export interface EventManager {
  raiseEvent(event: object): void;
}

/** Start, module events and small helpers. */
export const core = members<Controller>()({
  /** The first page is shown when the callback returns; only then the start-up goes on. */
  init(_initArgs: object, callback: Callback): void {
    const { appCtrl } = kormex;
    appCtrl.isOnline();
    this.$callback(callback, true);
    this.setIsRebooking(false);
    // Read only after the caller's callback has run, so a function that this callback puts there
    // is still called.
    const onStarted = appCtrl.callback;
    if (!onStarted) return;
    onStarted.call(this, this);
    // Cleared so that another call of `init` doesn't run the same function again.
    appCtrl.callback = null;
    appCtrl.forceIscrollCreation = true;
    setTimeout(() => this.raiseEvent({ name: 'refresh.Iscroller' }), 500);
  },

  raiseEvent(event: { name: string; [field: string]: unknown }): void {
    this.$raiseEvent(event);
  },
  updateLayout(pageId: string): void {
    this.$raiseEvent({ name: 'navigate', page: { pageId } });
  },
  toggleMenu(event?: { preventDefault(): void; stopPropagation(): void }): void {
    event?.preventDefault();
    event?.stopPropagation();
    this.$raiseEvent('toggleMenu');
  },
  getCurrentLayout(): string {
    return kormex.appCtrl.pageEngine?.currentPageId ?? kormex.appCtrl.loginPage;
  },
  getPageEngineMode(): string {
    return kormex.appCtrl.getPageEngineMode();
  },
  displaySettings(): void {
    kormex.appCtrl.load('kormex/settings');
  },
  getGlobalList(name: string): object {
    return this.globalLists.getData()[name] ?? {};
  },
  setResources(resources: ResourceSections): void {
    this.getResourceSet().res = resources;
  },
  isDialogOpen(): boolean {
    // Stores false when the entry is null or undefined, so callers get a boolean even before a
    // dialog has been opened.
    this.data.isDialogOpen ??= false;
    return this.data.isDialogOpen;
  },
  requestFocus(id: string): void {
    const focus = (): void => document.getElementById(id)?.focus();
    setTimeout(() => {
      const controls = globalThis.plugins?.nativeControls;
      if (controls) controls.requestFocus(focus);
      else focus();
    }, 250);
  },
  /** Each word with a capital, the rest in lower case. */
  toProperCase(text: string): string {
    // Matches the first character of the text and each one after a space: "NEW YORK" becomes "New
    // York", but "SAINT-DENIS" becomes "Saint-denis".
    return text.toLowerCase().replace(/(^| )([^ ])/g, (match) => match.toUpperCase());
  },
  /** For a telephone link. */
  parsePhoneNumber(text: string): string {
    // A leading plus is removed with the separators and then put back once: "+33 1.23-45" gives
    // "+3312345".
    return `+${text.replace(/[\s+.-]/g, '')}`;
  },
  clickOnEmail(address: string): void {
    const link = `mailto:${address}`;
    if (globalThis.plugins?.device) open(link, '_system');
    else location.href = link;
  },
  addExternalEventManager(manager?: EventManager | null): void {
    if (manager?.raiseEvent) this.externalEventManagers.push(manager);
  },
  createError(code: string | number, type: string, localizedMessage: string): ServerMessage[] {
    return [{ code, type, localizedMessage }];
  },
  cleanDataModel(): void {
    // Replaces the object instead of emptying it, so a reference taken earlier still shows the old
    // entries.
    this.data = {};
  },
});
