import type { PageId } from '#kormex/cfg/PageId';
import { getTitleResourceKey } from '#kormex/cfg/pageRows';
import { getPageTraits } from '#kormex/cfg/pageTraits';
import { formatDate } from '#kormex/js/dates/formatDate';
import { getSearchedPlaces } from '#kormex/js/fares/searchedPlaces';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { attempt } from '#kormex/js/shared/attempt';
import { toProperCase } from '#kormex/js/shared/toProperCase';
import { isFlight } from '#kormex/js/trips/isFlight';
import type { HeaderButton, ModuleEvent } from '#kormex/records/ModuleEvent';

/** The data that the page provider passes to the frame of a page. */
interface PageData {
  /** The id of the page's element. */
  myId: string;
  /** The section of the text resources that contains the page's title. `key` identifies the title in that section. */
  bundle: string;
  key: string;
}

/**
 * Pages that can have a button for more options while a trip is being changed, in addition to the pages that list
 * offers.
 */
const pagesWithChangeOptions: PageId[] = ['kormex/justification', 'kormex/hotel/single', 'kormex/hotel/rateDetails'];

/** The width isn't in pixels, because the phone may be rotated while the menu is open. */
const menuWidth = '75vw';

const isUnsetOrZero = (size: string): boolean => size === '' || size === '0px';

/** The header of every page. It also slides the page aside to show the menu. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.pageEngine.templates.NavigationScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    rightButtonData: HeaderButton;
  },
  $constructor: function () {
    this.rightButtonData = { icon: null, action: null, scope: null };
  },
  $prototype: {
    $dataReady(): void {
      this.data.popUpView = false;
    },

    onModuleEvent(event: ModuleEvent): void {
      if (event.name === 'toggleMenu') this._toggleMenu();
      else if (event.name === 'navigation.updateTitle') this._updateTitle(event);
      else if (event.name === 'navigation.updateHeaderButton' || event.name === 'navigation.showMore') {
        this.configureRightButton(...(event.arguments ?? []));
      }
    },

    getPageEngineData(): { pageData: PageData } {
      return kormex.appCtrl.pageEngine?.getData() as { pageData: PageData };
    },

    /** Returns the name of the method that the left button calls, or null if the page has no left button. */
    getLeftButtonAction(headerButton: string): 'showAppMenu' | 'navigateToPrevious' | null {
      const page = this.moduleCtrl.getCurrentLayout();
      if (headerButton === 'back') {
        const isEmbeddedSettings = kormex.appCtrl.getIsOutlookContext() && page === 'kormex/settings';
        return isEmbeddedSettings ? 'showAppMenu' : 'navigateToPrevious';
      }
      if (headerButton !== 'menu') return null;
      return this.moduleCtrl.getIsRebooking() && page === 'kormex/search' ? 'navigateToPrevious' : 'showAppMenu';
    },

    navigateToPrevious(): void {
      this.moduleCtrl.handleBack();
    },

    showAppMenu({ type, duration = 0 }: { type: string; duration?: number }): void {
      if (type === 'tap' || (type === 'swipemove' && duration > 100)) this.moduleCtrl.toggleMenu();
    },

    callRightButtonAction(event: TapEvent): void {
      stop(event);
      this.moduleCtrl.raiseEvent({ name: 'popUpView.display' });
    },

    isIconRequired(): boolean {
      const page = this.moduleCtrl.getCurrentLayout();
      return !!getPageTraits(page).hasOffers || page === 'kormex/webBookingDetails';
    },

    /** Whether the page has a button for more options while a trip is being changed. */
    isDisplayed(): boolean {
      const page = this.moduleCtrl.getCurrentLayout();
      if (!getPageTraits(page).hasOffers && !pagesWithChangeOptions.includes(page)) return false;
      if (page === 'kormex/hotel/rateDetails') return !this.moduleCtrl.getPurcConditionFromSummary();
      if (page !== 'kormex/justification' && page !== 'kormex/hotel/single') return true;
      return !(this.moduleCtrl.getSummaryToPnr() && kormex.appCtrl.firstClickFromPnr);
    },

    /** Stores the settings that a page has sent for the right button: the scope and, on some pages, the icon. */
    configureRightButton(icon?: unknown, _action?: unknown, scope?: object | null): void {
      const page = this.moduleCtrl.getCurrentLayout();
      const isChanging = this.moduleCtrl.getIsRebooking() && this.isDisplayed();
      const isFlightList = getPageTraits(page).hasOffers && page !== 'kormex/hotel/multi';
      if (isFlightList || (isChanging && page === 'kormex/justification')) {
        vanto.utils.Json.setValue(this.rightButtonData, 'icon', icon);
      }
      this.rightButtonData.scope = scope ?? this;
    },

    _updateTitle({ arguments: values = [] }: ModuleEvent<'navigation.updateTitle'>): void {
      const titleElement = document.getElementById('page-title');
      if (titleElement) titleElement.textContent = String(values[0] ?? '');
      if (this.moduleCtrl.getCurrentLayout() === 'kormex/hotel/multi') {
        vanto.utils.Json.setValue(this.data, 'valueToSave', values);
      }
      const button = values[1]?.button;
      if (button) this.configureRightButton(button.icon, button.action, button.scope);
    },

    /**
     * Returns the route and the dates of a trip or search, for pages that show them in the header. Returns null for
     * other pages.
     */
    getHeaderRoute(myId: string): { title: string; dates: string[] } | null {
      const { moduleCtrl } = this;
      if (myId === 'kormex-approval') {
        const title = this._formatRoute(moduleCtrl.getDeparture(), moduleCtrl.getArrival());
        return { title, dates: [moduleCtrl.getApproverDate() ?? ''] };
      }
      if (!myId.startsWith('kormex-classicsearch')) return null;
      const dates = [moduleCtrl.getDepartureDate(), moduleCtrl.getArrivalDate()];
      const [departure, arrival] = getSearchedPlaces(moduleCtrl);
      return {
        title: this._formatRoute(departure?.cityName, arrival?.cityName),
        dates: dates.flatMap((date) => (date && formatDate(new Date(Number(date)), 'dd MMM', true)) || []),
      };
    },
    _formatRoute(departure?: string | null, arrival?: string | null): string {
      return [departure, arrival].flatMap((place) => (place ? toProperCase(place) : [])).join(' > ');
    },

    getPageTitle({ myId, bundle, key }: PageData): string {
      const { moduleCtrl } = this;
      const page = moduleCtrl.getCurrentLayout();
      if (page === 'kormex/pnr') return moduleCtrl.getCurrentPnr()?.recLoc ?? '';
      if (myId === 'kormex-customField') return moduleCtrl.getCFName() ?? '';
      if (page === 'kormex/pnrsList' && kormex.appCtrl.getFlowType() === 'REQUESTING_APPROVAL') {
        return moduleCtrl.getResourceSet().res.approval.label.trip;
      }
      if (myId === 'kormex-privacy') return this.getPrivacyStatementTitle() ?? '';
      return this.getLocalizedText(bundle, key);
    },

    getPrivacyStatementTitle(): string | null {
      return this.moduleCtrl.getSiteParameters()?.privacyStatementInfo?.LANG_PRIVACY_STAT ?? null;
    },

    /** Returns the departure and arrival places of the selected trip element. */
    getElementPlaces(): { departure: string; arrival: string } {
      const element = this.moduleCtrl.getSelectedPnrItinerary();
      if (!element) return { departure: '', arrival: '' };
      const { type, departureLocation } = element;
      const arrivalLocation = isFlight(element) ? element.segments.at(-1)?.arrivalLocation : element.arrivalLocation;
      const nameField = type === 'EXTERNAL_PROVIDER' ? 'locationName' : 'cityName';
      return {
        departure: toProperCase(departureLocation?.[nameField]),
        arrival: toProperCase(arrivalLocation?.[nameField]),
      };
    },

    getLocalizedText(section: string, key: string): string {
      const getText = (): string => {
        if (!section || !key) return '';
        const sections: Record<string, { label: Record<string, unknown> }> = this.moduleCtrl.getResourceSet().res;
        return String(sections[section].label[getTitleResourceKey(key)] ?? '');
      };
      return attempt('NavigationScript', 'getLocalizedText', getText) ?? '';
    },

    /** Slides the page aside to show the menu, or back to hide it. */
    _toggleMenu(): void {
      const [menu, innerMenu, page] = ['sidemenu', 'innermenu', 'pagecontent'].map(
        (id) => (document.getElementById(id) as HTMLElement).style,
      );
      jQuery('.footerLayout').toggleClass('footerLayoutAbs');
      document.getElementById('pageContentMask')?.classList.toggle('activated');
      if (isUnsetOrZero(menu.width)) innerMenu.width = menuWidth;
      menu.width = isUnsetOrZero(menu.width) ? menuWidth : '0px';
      const isOpening = isUnsetOrZero(page.left);
      page.left = isOpening ? menuWidth : '0px';
      document.getElementById('innermenu')?.toggleAttribute('inert', !isOpening);
      kormex.appCtrl.setIsMenuDisplayed(isOpening);
    },
  },
});
