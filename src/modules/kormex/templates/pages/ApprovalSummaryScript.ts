import { readLocalTime } from '#kormex/js/dates/readLocalTime';
import { joinWords } from '#kormex/js/shared/joinWords';
import type { Approval, Decision } from '#kormex/records/Approval';
import type { Labels } from '#kormex/records/ResourceSections';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { ApprovalSummaryCardFields } from '#modules/core/ui/card/ApprovalSummaryCardFields';

type ApprovalState = Approval['travelerData'];

/** Parses a number of approval steps, which the booking site sends as a string. */
const parseStepCount = (steps?: string | null): number => Number.parseInt(steps || '0', 10);

/**
 * Returns the approval level of a person, for trips that need approvals on several levels. `action` is the decision of
 * this person, if there is one already.
 */
function findApprovalLevel(state: ApprovalState, levels: Approval['approvalLevels'], action: Decision['action']) {
  const { approvalGroupCode, noOfAlreadyApprovers, noOfRemainigSteps } = state;
  const approvalCount = parseStepCount(noOfAlreadyApprovers);
  const isCurrentLevel = ({ groupCode }: Approval['approvalLevels'][number]): boolean =>
    Number.parseInt(groupCode, 10) === Number.parseInt(approvalGroupCode, 10);
  if (isCurrentLevel(levels[0]) || (approvalCount === 0 && !action)) return levels[0];
  if (noOfRemainigSteps)
    return approvalCount <= parseStepCount(noOfRemainigSteps) ? levels[approvalCount] : levels.at(-1);
  return approvalCount === levels.length ? levels.find(isCurrentLevel) : levels[approvalCount];
}

/** Shows how many approvals a trip has and needs, and what each approver has decided. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ApprovalSummaryScript',
  $fields: {} as { label: Labels<'approvalSummary'>; pnr?: TripRecord | null },
  $prototype: {
    // This page extends the page with the list of trips to approve, but doesn't show that list. So disable the methods
    // that load and refresh the list.
    $dataReady(): void {},
    onModuleEvent(): void {},

    /** Returns the number of completed approvals and of all approvals, such as "1/2". */
    formatApprovalProgress(): string {
      const { noOfAlreadyApprovers, noOfRemainigSteps } = this.pnr?.travelerData ?? {};
      const approvalCount = parseStepCount(noOfAlreadyApprovers);
      return `${approvalCount}/${approvalCount + parseStepCount(noOfRemainigSteps)}`;
    },

    /**
     * Returns a line for each approver who has rejected the trip or still has to decide. If the trip is completely
     * approved, returns a single line that says so.
     */
    getApprovalStatusLines(): string[] {
      const { alreadyApproversData, travelerData } = this.pnr ?? {};
      const isApprovalOpen = !!travelerData?.noOfRemainigSteps;
      const lines = (alreadyApproversData ?? []).flatMap(({ action, firstName, lastName }) => {
        const isWaiting = !action && isApprovalOpen;
        if (!firstName || !lastName || !(isWaiting || action === 'R')) return [];
        const level = travelerData?.approvalFlowType === 'HIERARCHICAL' && this.getApprovalLevel(travelerData, action);
        const approver = `${firstName} ${lastName}${level ? ` (${level})` : ''}`;
        return `${approver}\u00a0${isWaiting ? this.label.notYetApproved : this.label.rejected}`;
      });
      return !isApprovalOpen && this.getSummaryStatus() ? [...lines, this.label.totalSummary] : lines;
    },
    getApprovalLevel(state?: ApprovalState, action?: Decision['action']): string | undefined {
      const { approvalLevels } = this.pnr ?? {};
      return state && approvalLevels?.length ? findApprovalLevel(state, approvalLevels, action)?.groupName : undefined;
    },
    /** Whether all decisions so far are approvals. False if there are no decisions yet. */
    getSummaryStatus(): boolean {
      const actions = (this.pnr?.alreadyApproversData ?? []).flatMap(({ action }) => action ?? []);
      return actions.length > 0 && actions.every((action) => action === 'A' || action === 'E');
    },

    /** Returns the data for the cards of the approvals and rejections. The latest one comes first. */
    createDecisionCards(): ApprovalSummaryCardFields['data'][] {
      return [...(this.pnr?.alreadyApproversData ?? [])].reverse().flatMap((decision) => {
        const { action, actionDate, firstName, lastName, remarks } = decision;
        if (!action || action === 'E' || !actionDate) return [];
        return {
          type: action,
          title: joinWords(firstName, lastName),
          cardDate: true,
          dateToDisplay: readLocalTime(actionDate),
          iconShow: true,
          remarks: remarks || this.label.noComments,
        };
      });
    },
  },
});
