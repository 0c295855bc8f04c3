import { stop, type TapEvent } from '#kormex/js/page/taps';
import type { ActivityCode } from '#kormex/records/actions/LookUpActions';
import type { ModuleEvent } from '#kormex/records/ModuleEvent';
import type { PublicData } from '#kormex/records/PublicData';

/**
 * Lets the traveller select the project that the trip is charged to and, on some sites, an activity of that project.
 */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.EngagementCodeScript',
  $dependencies: ['vanto.utils.Json'],
  $fields: {} as {
    data: PublicData & {
      /** Set while the list of activities is open. */
      activityCodesShow?: { type: 'show' } | null;
      selectedActCode?: ActivityCode | null;
    };
    /**
     * True if the traveller has tried to open the list of activities before it was loaded. The list then opens when the
     * activities arrive.
     */
    shouldOpenActivities?: boolean;
  },
  $prototype: {
    getScrollAreaId(): string {
      return 'iScrollWrapper';
    },

    $dataReady(): void {
      Object.assign(this.data, { activityCodesShow: null, selectedActCode: null });
    },

    needsActivityCode(): boolean {
      return this.moduleCtrl.getSiteParameters()?.SITE_ENABLE_PROJECT_CODE === 'ACTIVITY';
    },
    areRequiredCodesSelected(): boolean {
      const { moduleCtrl } = this;
      return !!moduleCtrl.getEngagementCode() && (!this.needsActivityCode() || !!moduleCtrl.getSelectedActivityCode());
    },

    onSearchTypeClick(event: TapEvent): void {
      stop(event);
      kormex.appCtrl.load('kormex/engagement');
    },

    /**
     * Opens the list of activities, if a project with activities is selected. If its activities haven't been loaded
     * yet, requests them first.
     */
    showActivity(): void {
      const { moduleCtrl } = this;
      const activities = moduleCtrl.getActivityCodes();
      const project = moduleCtrl.getEngagementCode();
      if (activities?.length) this._setActivityListVisibility({ type: 'show' });
      else if (!activities && project) {
        this.shouldOpenActivities = true;
        moduleCtrl.autoCompleteActivityCode(project.label);
      }
    },
    onModuleEvent({ name }: ModuleEvent): void {
      if (name !== 'activityCode.loaded' || !this.needsActivityCode()) return;
      if (this.isActivityListEmpty()) this.$refresh({ section: 'aCode' });
      else if (this.shouldOpenActivities) this._setActivityListVisibility({ type: 'show' });
      this.shouldOpenActivities = false;
    },
    /** Whether the booking site has no activities for the selected project. False until the response has arrived. */
    isActivityListEmpty(): boolean {
      return this.moduleCtrl.getActivityCodes()?.length === 0;
    },
    closeActivityCodesPopup(): void {
      this._setActivityListVisibility(null);
    },
    _setActivityListVisibility(visibility: { type: 'show' } | null): void {
      vanto.utils.Json.setValue(this.data, 'activityCodesShow', visibility);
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
      if (this.areRequiredCodesSelected())
        jQuery('#engagementConfirmButton').prop('disabled', false).removeClass('disabled');
    },

    engagementCodesFlow(): void {
      const { moduleCtrl } = this;
      const project = moduleCtrl.getEngagementCode();
      if (!project || !this.areRequiredCodesSelected()) return;
      const activityCode = moduleCtrl.getActivityName();
      moduleCtrl.engagementCodesFlow({
        projectCode: project.label,
        ...(this.needsActivityCode() && activityCode && { activityCode }),
      });
    },
  },
});
