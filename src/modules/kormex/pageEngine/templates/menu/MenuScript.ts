/*
 * Builds the entries of the main menu and carries out the action of the tapped one. The entry
 * lists are computed afresh from the current page, the user and the mode (demo, embedded,
 * offline), and each entry names its handler as a string and carries the argument for it. The
 * handlers go through `_closeMenuAndRun`, which closes the menu first. User, trip and flow state
 * lives in `moduleCtrl` and `kormex.appCtrl`, not here, so the menu is refreshed when it is
 * toggled or the connection changes.
 */
import { isOffline } from '#kormex/js/page/isOffline';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { getSafeAddress, openAddress } from '#kormex/js/shared/addresses';
import { attempt } from '#kormex/js/shared/attempt';
import { getLabelText } from '#kormex/js/shared/getLabelText';
import { loadOfflineTripIndex } from '#kormex/js/shared/offlineStore';
import { createOwnMessage } from '#kormex/js/shared/ownMessages';
import type { TripCategory } from '#kormex/records/actions/TripActions';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { LabelPath } from '#kormex/records/ResourceSections';
import type { frameIcons } from '#kormex/templates/lib/frameIcons';
import type { IconMacros } from '#kormex/templates/lib/iconLibrary';
import type { TemplateScope } from '#types/definitions';

/**
 * Supplies the member names that `MenuEntry.action` may choose from, so that an entry naming a
 * handler the template lacks fails type checking.
 */
interface Menu extends TemplateScope<'modules.kormex.pageEngine.templates.menu.Menu'> {}

interface MenuEntry {
  id?: string;
  icon: keyof typeof frameIcons;
  label: string;
  /** The name of the method that is called on a tap. It receives the event and `args`. */
  action: Extract<keyof Menu, `on${string}Click`>;
  /**
   * Typed as unknown, so the compiler doesn't check it against the handler. An entry and its
   * handler must be changed together.
   */
  args?: unknown;
  isSelected?: boolean;
  /**
   * The number next to the label. `count` is null while it is loading, and an empty string if there is nothing to show.
   */
  counter?: { id: string; count: number | '' | null };
}

/**
 * Shared by the online and the offline trips entry, which are never built into the same list.
 */
const tripCounter = 'leftMenuPNRsListLength';
const approvalCounter = 'leftMenuApproverPNRsListLength';

/** The time between showing the loader and requesting the trip list, in milliseconds. */
const tripListDelay = 1000;

/**
 * A fixed English text, unlike the labels, which come from the text resources.
 */
const tripsNotStoredMessage = 'The trips are not stored off-line.Please restore your data connection to retrieve';

/** The main menu of the application, next to the page. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.pageEngine.templates.menu.MenuScript',
  $fields: {} as {
    svgResources: IconMacros<typeof frameIcons>;
  },
  $prototype: {
    $dataReady(): void {
      if (this.isOffline()) this.getOffPnrDtl();
    },

    $viewReady(): void {
      // Both objects are optional: where there is no native shell, the chain ends early and
      // nothing is called.
      if (this.isOffline()) globalThis.plugins?.nativeControls?.hideSplashScreen();
    },

    onModuleEvent({ name }: ModuleEvent): void {
      // Other module events are ignored, so they don't redraw the menu. `toggleMenu` is also the
      // event on which the header slides the page aside.
      if (name !== 'toggleMenu' && name !== 'offline.menu' && name !== 'online.menu') return;
      attempt('MenuScript', 'onModuleEvent', () => this.$refresh());
    },

    isOffline,

    getLabel(...name: LabelPath): string {
      return getLabelText(this.moduleCtrl.getResourceSet().res, name);
    },

    // Picks the macro by name: `ico_login` calls `macro_ico_login`. Each icon name used in an
    // entry therefore needs a macro with that prefix.
    macro_icon(name: MenuEntry['icon']): void {
      this.svgResources[`macro_${name}`]('normal');
    },

    // Lists every candidate in display order with its condition, then drops those that don't
    // apply. For example, a logged-in traveller in the app, who is no approver and is neither in
    // demo mode nor embedded, gets search (if booking is available), trips, contact, privacy (if
    // the site has a statement) and settings.
    createOnlineMenuEntries(pageId: string): MenuEntry[] {
      const { moduleCtrl } = this;
      const { appCtrl } = kormex;
      const user = moduleCtrl.getUser();
      // Without a user this compares undefined with true and gives false. The constant also
      // narrows `user`, so the conditions below can read `user.traveller` without a null check.
      const isLoggedIn = user?.logged === true;
      const isDemo = appCtrl.isDemoMode();
      const isEmbedded = appCtrl.getIsOutlookContext();
      // The app has settings even before login. Elsewhere they need a user and stored activation
      // data, and demo mode hides them.
      const hasSettings = JSONData.isApp || (!isDemo && !!user && !!appCtrl.getActivationDataFromLocalStorage());
      // Hidden entries are evaluated too, so their labels and counts must be readable without a
      // user. The trips counter keeps a length of 0, because `??` replaces only null and
      // undefined; an unknown length becomes null while requests are pending and otherwise an
      // empty string. The approval counter has no loading state.
      const entries: (MenuEntry & { isShown: boolean })[] = [
        {
          isShown: !isLoggedIn,
          id: 'home-login-lk',
          icon: 'ico_login',
          label: this.getLabel('home', 'Login'),
          isSelected: pageId === 'kormex-login' || pageId === 'kormex-outlookLogin',
          action: 'onLoginClick',
        },
        {
          isShown: !isLoggedIn && !isEmbedded,
          id: 'home-demo-lk',
          icon: 'ico_demo',
          label: this.getLabel('activation', 'Demo'),
          isSelected: isDemo,
          action: 'onDemoClick',
        },
        {
          isShown: isLoggedIn && user.traveller && moduleCtrl.isBookingFuncAvailable(),
          id: 'home-search-lk',
          icon: 'ico_search',
          label: this.getLabel('home', 'Search'),
          isSelected: pageId === 'kormex-search',
          action: 'onSearchClick',
        },
        {
          isShown: isLoggedIn && user.traveller,
          ...this._createTripsEntry(pageId),
          action: 'onMyTripsClick',
          args: 'PLANNED',
          counter: {
            id: tripCounter,
            count: appCtrl.getTripPNRsListLength() ?? (moduleCtrl.hasPendingRequests() ? null : ''),
          },
        },
        ...this._createInformationEntries().map((entry) => ({ ...entry, isShown: true })),
        {
          isShown: isLoggedIn && user.approver && !isEmbedded,
          id: 'home-review-lk',
          icon: 'ico_check',
          label: this.getLabel('home', 'Approval'),
          isSelected: pageId === 'kormex-approverPnrsList',
          action: 'onMyTripsClick',
          args: 'REQUESTING_APPROVAL',
          counter: { id: approvalCounter, count: appCtrl.getApproverPNRsListLength() ?? '' },
        },
        {
          isShown: hasSettings,
          id: 'home-settings-lk',
          icon: 'ico_settings',
          label: this.getLabel('home', 'Settings'),
          isSelected: pageId === 'kormex-settings',
          action: 'onSettingsClick',
        },
        {
          isShown: isDemo,
          id: 'home-logout-lk',
          icon: 'ico_logout',
          label: this.getLabel('settings', 'ExitDemo'),
          action: 'onExitClick',
        },
        {
          isShown: isEmbedded,
          id: 'home-fullsite-lk',
          icon: 'ico_demo',
          label: this.getLabel('home', 'FullSite'),
          action: 'onFullSiteClick',
        },
      ];
      return entries.filter(({ isShown }) => isShown);
    },

    /** Returns the menu entries for an offline device. The traveller can still open the trips that are stored on it. */
    createOfflineMenuEntries(pageId: string): MenuEntry[] {
      const { moduleCtrl } = this;
      const user = moduleCtrl.getUser();
      if (!user?.logged) return [];
      const areTripsOfUser =
        moduleCtrl.getofflineFn() === user.firstName && moduleCtrl.getofflineLn() === user.lastName;
      // Stored trips count only if both names match the user, so another traveller's trips on the
      // same device aren't offered. Three matching trips give `PLANNED` and a count of 3; without
      // a list the argument is `0` and the counter stays empty.
      const trips = areTripsOfUser ? moduleCtrl.getofflinePl() : null;
      const entry: MenuEntry = {
        ...this._createTripsEntry(pageId),
        action: 'onOFFMyTripsClick',
        args: trips ? 'PLANNED' : '0',
        counter: { id: tripCounter, count: trips?.length ?? '' },
      };
      // An approver who isn't a traveller gets only the information entries.
      return [...(user.traveller ? [entry] : []), ...this._createInformationEntries()];
    },

    // Holds what the online and offline trips entries have in common. The caller adds the action,
    // its argument and the counter.
    _createTripsEntry(pageId: string): Pick<MenuEntry, 'id' | 'icon' | 'label' | 'isSelected'> {
      const label = this.getLabel('home', 'MyTrips');
      return { id: 'home-mytrips-lk', icon: 'ico_baggage', label, isSelected: pageId === 'kormex-pnrsList' };
    },

    /** Returns the entries for the contact page and for the site's privacy statement. */
    _createInformationEntries(): MenuEntry[] {
      // The online menu adds these entries unconditionally, so this check alone keeps them from
      // logged-out and demo users.
      if (!this.moduleCtrl.getUser()?.logged || kormex.appCtrl.isDemoMode()) return [];
      const contact: MenuEntry = {
        icon: 'ico_contact_info',
        label: this.getLabel('contact', 'Contact'),
        action: 'onContactClick',
      };
      const privacy = this.moduleCtrl.getSiteParameters()?.privacyStatementInfo;
      if (!privacy) return [contact];
      // The label is the site's own title for its statement, not a text resource.
      return [contact, { icon: 'ico_privacy', label: privacy.LANG_PRIVACY_STAT, action: 'onPrivacyClick' }];
    },

    /** Closes the menu. Every entry does this before its own action. */
    closeMenu(): void {
      // The header opens the menu with this same call, so it must run only once per tap, while the
      // menu is open. A second call would toggle it again.
      this.moduleCtrl.toggleMenu();
    },

    // Closing and action share one `attempt`, so if closing throws, the action is skipped. Work
    // that the action schedules for later runs outside it and needs its own `attempt`.
    _closeMenuAndRun(methodName: string, action: () => void): void {
      attempt(`[MENUSCRIPT ${methodName}]`, methodName, () => {
        this.closeMenu();
        action();
      });
    },

    onLoginClick(): void {
      this._closeMenuAndRun('onLoginClick', () => kormex.appCtrl.load(kormex.appCtrl.loginPage));
    },

    onDemoClick(event: TapEvent): void {
      stop(event);
      this._closeMenuAndRun('onDemoClick', () => {
        // Must come first, so that demo mode is already on when the login method is chosen.
        kormex.appCtrl.setDemoMode(true);
        this.moduleCtrl.chooseLoginMethod();
      });
    },

    onSearchClick(): void {
      this._closeMenuAndRun('onSearchClick', () => {
        const { moduleCtrl } = this;
        // While a trip is being changed, the tap only closes the menu and the change stays as it
        // is.
        if (moduleCtrl.getIsRebooking()) return;
        if (moduleCtrl.getSummaryToPnr()) moduleCtrl.deleteTripPlan(true, false);
        moduleCtrl.setPageTicket(null);
        moduleCtrl.openSearchForm();
      });
    },

    // Serves both the traveller's own trips and the trips to approve; `category` tells them apart
    // and comes from the entry's `args`.
    onMyTripsClick(event: TapEvent, category: TripCategory): void {
      stop(event);
      this._closeMenuAndRun('onMyTripsClick', () => {
        this.moduleCtrl.setFseAvailable(true);
        this.moduleCtrl.raiseEvent({ name: 'pnrsList.loading' });
        this.$wait(tripListDelay, () => {
          // The outer `attempt` has already returned when this callback runs, so errors here need
          // their own.
          attempt('[MENUSCRIPT onMyTripsClick]', 'onMyTripsClick', () => kormex.appCtrl.retrievePnrsList({ category }));
        });
      });
    },

    onContactClick(event: TapEvent): void {
      stop(event);
      this._closeMenuAndRun('onContactClick', () => kormex.appCtrl.load('kormex/contact'));
    },

    onPrivacyClick(event: TapEvent): void {
      stop(event);
      this._closeMenuAndRun('onPrivacyClick', () => {
        const privacy = this.moduleCtrl.getSiteParameters()?.privacyStatementInfo;
        const address = getSafeAddress(privacy?.PRIVACY_STATEMENT_URL);
        // The address is opened directly only if the site gives neither a title nor a text. With
        // an address and a title, or with no usable address, the application's own privacy page is
        // loaded.
        if (address && !privacy?.PRIVACY_STATEMENT_TITLE && !privacy?.PRIVACY_STATEMENT_TEXT) {
          openAddress(address);
          return;
        }
        // Has to precede `load`, while the current layout is still the page the traveller came
        // from.
        this.moduleCtrl.setPreviousLayout(this.moduleCtrl.getCurrentLayout());
        kormex.appCtrl.load('kormex/privacy');
      });
    },

    onSettingsClick(): void {
      this._closeMenuAndRun('onSettingsClick', () => {
        // Unlike the search entry, this one leaves a change in progress and discards its trip
        // plan.
        if (this.moduleCtrl.getIsRebooking()) this.moduleCtrl.deleteTripPlan(true, false);
        kormex.appCtrl.load('kormex/settings');
      });
    },

    onExitClick(): void {
      this._closeMenuAndRun('onExitClick', () => this.moduleCtrl.exitDemo());
    },

    onFullSiteClick(event: TapEvent): void {
      stop(event);
      this._closeMenuAndRun('onFullSiteClick', () => {
        const { farmUrl, site, language } = JSONData;
        openAddress(`${farmUrl}/portalApp/application?SITE=${site}&LANGUAGE=${language}`);
      });
    },

    onOFFMyTripsClick(_event: TapEvent, category: 'PLANNED' | '0'): void {
      this._closeMenuAndRun('onOFFMyTripsClick', () => {
        if (category === 'PLANNED') {
          // Reset the flow type, so that an approver's own trips don't open for approval.
          kormex.appCtrl.setFlowType('PLANNED');
          // The header chooses the title of the trip list by the flow type, so that is set before
          // the page loads.
          kormex.appCtrl.load('kormex/pnrsList');
          return;
        }
        // Reached with `0`, which `createOfflineMenuEntries` passes when the device has no list
        // for this user.
        const messages = [createOwnMessage(tripsNotStoredMessage, 'E')];
        this.moduleCtrl.raiseEvent({ name: 'error.display', messages });
      });
    },

    /** Reads the list of the trips that are stored on the device. */
    getOffPnrDtl(): void {
      loadOfflineTripIndex('MENUSCRIPT');
    },
  },
});
