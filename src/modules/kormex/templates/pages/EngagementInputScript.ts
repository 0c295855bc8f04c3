import { readField } from '#kormex/js/page/readField';
import { stop, type TapEvent } from '#kormex/js/page/taps';
import { countResults } from '#kormex/js/shared/countResults';
import type { ProjectCode } from '#kormex/records/actions/LookUpActions';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { PublicData } from '#kormex/records/PublicData';

const usualLimit = 3;

const readTyped = (): string => readField('engagementText').trim();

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
    findScrollArea(): string {
      return 'iScrollWrapper';
    },

    $dataReady(): void {
      const threshold = this.moduleCtrl.bookingCtrl.getData()?.projectCodeThreshold;
      this.data.limit = Number.parseInt(String(threshold), 10) || usualLimit;
      this.data.engagementCodes = [];
    },
    $displayReady(): void {
      this.moduleCtrl.requestFocus('engagementText');
    },

    onEngagementKeyUp(): void {
      if (this._isLongEnough()) this.moduleCtrl.autoCompleteEngagementCode(readTyped());
      else this._show([]);
    },
    onModuleEvent(event: ModuleEvent): void {
      // Check the length again: the traveller may have deleted text while the request was pending.
      if (event.name === 'engagementCode.loaded' && this._isLongEnough()) this._show(event.engagementCodes);
    },
    _isLongEnough(): boolean {
      return readTyped().length >= this.data.limit;
    },
    _show(codes: ProjectCode[] | null | undefined): void {
      vanto.utils.Json.setValue(this.data, 'engagementCodes', codes);
    },

    writeCount(): string {
      return countResults(this.data.engagementCodes, this.moduleRes.res);
    },

    onEngagementEntrySelected(event: TapEvent, chosen: ProjectCode): void {
      stop(event);
      globalThis.plugins?.nativeControls?.hideKeyboard();
      jQuery('#engagementText').val(chosen.value ?? '');
      const { moduleCtrl } = this;
      moduleCtrl.setEngagementCode(chosen);
      moduleCtrl.setSelectedActivityCode(null);
      moduleCtrl.setActivityCodes(null);
      moduleCtrl.autoCompleteActivityCode(chosen.label);
      kormex.appCtrl.transitionBackward = true;
      kormex.appCtrl.load('kormex/engagementCode');
    },
  },
});
