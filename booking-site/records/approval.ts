import type { Approval } from '#kormex/records/Approval';
import { type Traveller, travellers } from '../data/travellers';
import { findMoment, writeDay } from './moment';

const writePerson = ({ loginName, firstName, lastName }: Traveller) => ({ userId: loginName, firstName, lastName });

/** What an approver gets to know of a trip that waits for a decision. */
export function writeApproval(approver: Traveller): Approval {
  const others = travellers.filter((person) => person.approver && person !== approver);
  return {
    travelerData: {
      approvalFlowType: 'NUMBER',
      approvalGroupCode: '1',
      isMultiLevelApproval: false,
      noOfAlreadyApprovers: '0',
      noOfRemainigSteps: '1',
    },
    approvers: others.map(writePerson),
    nextApprovalsData: [],
    alreadyApproversData: [],
    approvalLevels: [{ groupCode: '1 ', groupName: 'Level 1' }],
    approvalExpiryDate: writeDay(findMoment(2, '18:00', 'UTC')),
  };
}
