import { joinWords } from '#kormex/js/shared/joinWords';
import type { Approval, Decision } from '#kormex/records/Approval';
import type { Labels } from '#kormex/records/ResourceSections';
import { readLocalTime } from '#kormex/records/readLocalTime';
import type { TripRecord } from '#kormex/records/TripRecord';
import type { ApprovalSummaryCardFields } from '#modules/core/ui/card/ApprovalSummaryCardFields';

type ApprovalState = Approval['travelerData'];

/** A number of steps, which the site writes as text. */
const count = (steps?: string | null): number => Number.parseInt(steps || '0', 10);

/** Which of the levels somebody belongs to who has decided so, or not yet. */
function findLevel(state: ApprovalState, levels: Approval['approvalLevels'], action: Decision['action']) {
  const { approvalGroupCode, noOfAlreadyApprovers, noOfRemainigSteps } = state;
  const done = count(noOfAlreadyApprovers);
  const isCurrent = ({ groupCode }: Approval['approvalLevels'][number]): boolean =>
    Number.parseInt(groupCode, 10) === Number.parseInt(approvalGroupCode, 10);
  if (isCurrent(levels[0]) || (done === 0 && !action)) return levels[0];
  if (noOfRemainigSteps) return done <= count(noOfRemainigSteps) ? levels[done] : levels.at(-1);
  return done === levels.length ? levels.find(isCurrent) : levels[done];
}

/** How far the approval of a trip has come, and what each approver has said. */
export default Vanto.tplScriptDefinition({
  $classpath: 'modules.kormex.templates.pages.ApprovalSummaryScript',
  $fields: {} as { label: Labels<'approvalSummary'>; pnr?: TripRecord | null },
  $prototype: {
    // Of the list that it extends, this page shows none; the trip stays as it was when the page opened
    $dataReady(): void {},
    onModuleEvent(): void {},

    /** "1/2": of all approvals, those that are done. */
    countSteps(): string {
      const { noOfAlreadyApprovers, noOfRemainigSteps } = this.pnr?.travelerData ?? {};
      const done = count(noOfAlreadyApprovers);
      return `${done}/${done + count(noOfRemainigSteps)}`;
    },

    /** Who keeps the trip waiting or has rejected it, or that nobody does. */
    listStates(): string[] {
      const { alreadyApproversData, travelerData } = this.pnr ?? {};
      const isOpen = !!travelerData?.noOfRemainigSteps;
      const lines = (alreadyApproversData ?? []).flatMap(({ action, firstName, lastName }) => {
        const isWaiting = !action && isOpen;
        if (!firstName || !lastName || !(isWaiting || action === 'R')) return [];
        const level = this.getApprovalLevel(travelerData, action);
        const person = `${firstName} ${lastName}${level ? ` (${level})` : ''}`;
        return `${person}\u00a0${isWaiting ? this.label.notYetApproved : this.label.rejected}`;
      });
      return !isOpen && this.getSummaryStatus() ? [...lines, this.label.totalSummary] : lines;
    },
    getApprovalLevel(state?: ApprovalState, action?: Decision['action']): string | undefined {
      const { approvalLevels } = this.pnr ?? {};
      if (state?.approvalFlowType !== 'HIERARCHICAL' || !approvalLevels?.length) return undefined;
      return findLevel(state, approvalLevels, action)?.groupName;
    },
    /** Whether everybody who has decided has approved the trip. */
    getSummaryStatus(): boolean {
      const actions = (this.pnr?.alreadyApproversData ?? []).flatMap(({ action }) => action ?? []);
      return actions.length > 0 && actions.every((action) => action === 'A' || action === 'E');
    },

    /** The latest comes first. */
    listDecisions(): ApprovalSummaryCardFields['data'][] {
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
