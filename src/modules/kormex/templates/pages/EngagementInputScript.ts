/*
 * Searches for projects while the traveller types and stores the one that is tapped. Each key
 * press either requests matches or empties the list, depending on the length of the text. The
 * matches arrive later as a module event. A selection replaces the project in the controller,
 * discards the previous activity data and returns to the page for the project and activity.
 */
import { getFieldValue } from '#kormex/js/page/getFieldValue';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { formatResultCount } from '#kormex/js/shared/formatResultCount';
import type { ProjectCode } from '#kormex/records/actions/LookUpActions';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { PublicData } from '#kormex/records/PublicData';

/**
 * Used when the booking data has no usable threshold.
 */
const defaultMinLength = 3;

/**
 * Outer spaces are removed, so they don't count towards the minimum length.
 */
const readSearchText = (): string => getFieldValue('engagementText').trim();

/** Lets the traveller search for a project and select one of the results. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.EngagementInputScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: PublicData & {
      engagementCodes?: ProjectCode[] | null;
      /** The minimum number of characters for a search. */
      limit: number;
    };
  },
  $prototype: {
    getScrollAreaId(): string {
      return 'iScrollWrapper';
    },

    $dataReady(): void {
      const threshold = this.moduleCtrl.bookingCtrl.getData()?.projectCodeThreshold;
      // A threshold of "4" gives 4. A missing one parses to NaN, and both NaN and 0 fall back to
      // the default.
      this.data.limit = Number.parseInt(String(threshold), 10) || defaultMinLength;
      this.data.engagementCodes = [];
    },
    $displayReady(): void {
      this.moduleCtrl.requestFocus('engagementText');
    },

    onEngagementKeyUp(): void {
      if (this._isSearchTextLongEnough()) this.moduleCtrl.autoCompleteEngagementCode(readSearchText());
      else this._showProjectCodes([]);
    },
    onModuleEvent(event: ModuleEvent): void {
      // Check the length again: the traveller may have deleted text while the request was pending.
      if (event.name === 'engagementCode.loaded' && this._isSearchTextLongEnough())
        this._showProjectCodes(event.engagementCodes);
    },
    _isSearchTextLongEnough(): boolean {
      return readSearchText().length >= this.data.limit;
    },
    _showProjectCodes(codes: ProjectCode[] | null | undefined): void {
      vanto.utils.Json.setValue(this.data, 'engagementCodes', codes);
    },

    formatResultCount(): string {
      return formatResultCount(this.data.engagementCodes, this.moduleRes.res);
    },

    onEngagementEntrySelected(event: TapEvent, selectedProject: ProjectCode): void {
      stop(event);
      globalThis.plugins?.nativeControls?.hideKeyboard();
      jQuery('#engagementText').val(selectedProject.value ?? '');
      const { moduleCtrl } = this;
      moduleCtrl.setEngagementCode(selectedProject);
      // The old activity belongs to the previous project. Null marks the list as not loaded,
      // whereas an empty array would mean that the project has no activities. Clear both before
      // the request below, so that its response isn't overwritten.
      moduleCtrl.setSelectedActivityCode(null);
      moduleCtrl.setActivityCodes(null);
      moduleCtrl.autoCompleteActivityCode(selectedProject.label);
      // Set this before `load`, which starts the change of page.
      kormex.appCtrl.transitionBackward = true;
      kormex.appCtrl.load('kormex/engagementCode');
    },
  },
});
