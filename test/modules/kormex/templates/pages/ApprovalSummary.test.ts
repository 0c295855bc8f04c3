/*
 * Renders the summary of who has approved a trip and compares its counter, its status line and the
 * cards of past decisions. Each case overwrites approval data on a trip that was opened normally,
 * so values that a case doesn't mention come from that trip. The page must also cope with a
 * missing trip list and with empty step counts.
 */
import { expect, test } from 'vitest';
import type { Approval, Decision } from '#kormex/records/Approval';
import { createTestScreen } from '#test/modules/kormex/screen';
import { openForApproval } from './openTrip';

const screen = createTestScreen();

/**
 * Half an hour before midnight GMT: if the page moved the time to a zone further east, the day
 * would change, removeDate would no longer match and the cards would differ.
 */
const actionDate = '2027/07/01 23:30:00 GMT+0000';
const ada = { userId: 'A', firstName: 'Ada', lastName: 'Low' };
const ben = { userId: 'B', firstName: 'Ben', lastName: 'Mid' };
const approved: Decision = { ...ada, action: 'A', actionDate, remarks: 'Fine' };
/**
 * The codes end with a space, unlike approvalGroupCode, yet "2" must still find "Level 2".
 */
const levels = [
  { groupCode: '1 ', groupName: 'Level 1' },
  { groupCode: '2 ', groupName: 'Level 2' },
];

/**
 * Combines fields from two places: approvalLevels belongs to the trip itself, the others to its
 * travelerData.
 */
interface State extends Partial<Approval['travelerData']> {
  approvalLevels?: Approval['approvalLevels'];
}

test('the approval summary stays open when the list of trips to approve is missing', async () => {
  await openForApproval(screen, 'G6MB4X');
  screen.controller.data.approvePnrList = null;
  await screen.showPage('kormex/approvalSummary');
  await screen.waitForSite();
  // An empty list means that the page didn't navigate away.
  expect(screen.opened).toEqual([]);
});

// The first text is the counter, approvals made out of made plus remaining. The counts arrive as
// text but must be added as numbers: "10" and "9" give 10/19. Cards run from the last decision to
// the first, and one without a date gets no card.
test.each<[State, Decision[], texts: string[], cards: string[]]>([
  [{}, [ada], ['0/2', 'Ada Low (Level 1)\u00a0has not approved this trip yet'], []],
  [{ approvalFlowType: 'NUMBER' }, [ada], ['0/2', 'Ada Low\u00a0has not approved this trip yet'], []],
  [{ approvalLevels: [] }, [{ ...ada, lastName: '' }], ['0/2'], []],
  [{ noOfAlreadyApprovers: '', noOfRemainigSteps: '' }, [], ['0/0'], []],
  [
    { approvalGroupCode: '2', noOfAlreadyApprovers: '1', noOfRemainigSteps: '1' },
    [approved, ben],
    ['1/2', 'Ben Mid (Level 2)\u00a0has not approved this trip yet'],
    ['Ada Low Fine'],
  ],
  [
    { approvalGroupCode: '3', noOfAlreadyApprovers: '10', noOfRemainigSteps: '9' },
    [{ ...ben, action: 'R', actionDate }],
    ['10/19', 'Ben Mid (Level 2)\u00a0has rejected the trip'],
    ['Ben Mid No comments provided by the approver'],
  ],
  [
    { noOfAlreadyApprovers: '3', noOfRemainigSteps: undefined },
    [approved, { ...ben, action: 'E', actionDate }, { ...ben, action: 'A', actionDate }, { ...ada, action: 'A' }],
    ['3/3', 'Everyone has approved the trip'],
    ['Ben Mid No comments provided by the approver', 'Ada Low Fine'],
  ],
])('shows an approval with %j', async ({ approvalLevels = levels, ...state }, alreadyApproversData, texts, cards) => {
  const trip = await openForApproval(screen, 'G6MB4X');
  // Object.assign also copies undefined, so a case can blank out a count that the trip has.
  Object.assign(trip.travelerData ?? {}, state);
  Object.assign(trip, { approvalLevels, alreadyApproversData });
  await screen.showPage('kormex/approvalSummary');
  const [count, ...lines] = texts;
  // The expected lines contain non-breaking spaces, but the text read from the page has ordinary
  // ones.
  expect(screen.read('.summary > *')).toEqual([
    `Approval Summary : ${count}`,
    ...lines.map((line) => line.replace('\u00a0', ' ')),
  ]);
  const removeDate = (text: string): string => text.replace('THU JUL 01 ', '');
  expect(screen.read('.card').map(removeDate)).toEqual(cards);
  expect(document.querySelectorAll('.svgGreen, .svgRed')).toHaveLength(cards.length);
});
