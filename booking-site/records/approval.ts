import type { Approval } from '#kormex/records/Approval';
import type { Traveller } from '../data/travellers';
import type { TravellerCall } from '../Topic';
import { findMoment, writeDay } from './moment';

const writePerson = ({ loginName, firstName, lastName }: Traveller) => ({ userId: loginName, firstName, lastName });

/** What an approver gets to know of a trip that waits for a decision. */
export function writeApproval({ site, traveller: approver }: TravellerCall): Approval {
  const others = site.travellers.filter((person) => person.approver && person !== approver);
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
