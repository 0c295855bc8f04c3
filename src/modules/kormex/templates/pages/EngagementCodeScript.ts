import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { ActivityCode } from '#kormex/records/actions/LookUpActions';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { PublicData } from '#kormex/records/PublicData';

/** The traveller charges the trip to a project and, on some sites, to an activity within it. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.EngagementCodeScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: PublicData & {
      /** The activities are open to choose from. */
      activityCodesShow?: { type: 'show' } | null;
      selectedActCode?: ActivityCode | null;
    };
    /** The traveller has asked for them before they were there. */
    awaitsActivities?: boolean;
  },
  $prototype: {
    findScrollArea(): string {
      return 'iScrollWrapper';
    },

    $dataReady(): void {
      Object.assign(this.data, { activityCodesShow: null, selectedActCode: null });
    },

    hasActivities(): boolean {
      return this.moduleCtrl.getSiteParameters()?.SITE_ENABLE_PROJECT_CODE === 'ACTIVITY';
    },
    isComplete(): boolean {
      const { moduleCtrl } = this;
      return !!moduleCtrl.getEngagementCode() && (!this.hasActivities() || !!moduleCtrl.getSelectedActivityCode());
    },

    onSearchTypeClick(event: TapEvent): void {
      stop(event);
      kormex.appCtrl.load('kormex/engagement');
    },

    /** The activities of the project may still be on their way, or have failed to come. */
    showActivity(): void {
      const { moduleCtrl } = this;
      const activities = moduleCtrl.getActivityCodes();
      const project = moduleCtrl.getEngagementCode();
      if (activities?.length) this._open({ type: 'show' });
      else if (!activities && project) {
        this.awaitsActivities = true;
        moduleCtrl.autoCompleteActivityCode(project.label);
      }
    },
    onModuleEvent({ name }: ModuleEvent): void {
      if (name !== 'activityCode.loaded' || !this.hasActivities()) return;
      if (this.isWithoutActivities()) this.$refresh({ section: 'aCode' });
      else if (this.awaitsActivities) this._open({ type: 'show' });
      this.awaitsActivities = false;
    },
    /** The site may have none for the chosen project. */
    isWithoutActivities(): boolean {
      return this.moduleCtrl.getActivityCodes()?.length === 0;
    },
    closeActivityCodesPopup(): void {
      this._open(null);
    },
    _open(shown: { type: 'show' } | null): void {
      vanto.utils.Json.setValue(this.data, 'activityCodesShow', shown);
    },

    setActivity(event: TapEvent, [activity]: [ActivityCode]): void {
      stop(event);
      this.moduleCtrl.setSelectedActivityCode(activity);
      this.moduleCtrl.setActivityName(activity.label);
      this.closeActivityCodesPopup();
      vanto.utils.Json.setValue(this.data, 'selectedActCode', activity);
      this.checkEnableButton();
    },
    checkEnableButton(): void {
      if (this.isComplete()) jQuery('#engagementConfirmButton').prop('disabled', false).removeClass('disabled');
    },

    engagementCodesFlow(): void {
      const { moduleCtrl } = this;
      const project = moduleCtrl.getEngagementCode();
      if (!project || !this.isComplete()) return;
      const activityCode = moduleCtrl.getActivityName();
      moduleCtrl.engagementCodesFlow({
        projectCode: project.label,
        ...(this.hasActivities() && activityCode && { activityCode }),
      });
    },
  },
});
