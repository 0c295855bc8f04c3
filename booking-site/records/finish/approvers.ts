import type { TravelApprover } from '#kormex/records/booking/TravelApprover';
import { approvalLevels } from '../../data/approvers';
import { finishRules } from '../../data/finishing';
import { findCompany } from '../../data/sites';
import { findTraveller } from '../../data/travellers';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { writeTravellerId } from '../login';
import { isInPolicy } from '../offer';

/** Any of them may be the first to approve the trip; nobody may where it needs no approval. */
export function writeApprovers({ offers }: Basket, call: TravellerCall): TravelApprover[] {
  const { site, traveller } = call;
  const { approves } = finishRules[traveller.site];
  const isRight = offers.every(({ bounds }) => isInPolicy(bounds));
  if (approves === 'none' || (approves === 'outOfPolicy' && isRight)) return [];
  const levels = approvalLevels[findCompany(traveller.site)] ?? [];
  return levels
    .map(({ approver }) => findTraveller(approver, site.travellers))
    .filter((approver) => approver !== traveller)
    .map(({ loginName, firstName, lastName, site: community }, _, { length }) => ({
      user_id: loginName,
      first_name: firstName,
      last_name: lastName,
      community_id: community,
      approvalFlowCommunity: community,
      approvalFlowcode: `${community}_1`,
      approvalFlowtype: 'NUMBER',
      approvalRemainingSteps: length,
      traveller_ID: writeTravellerId(traveller, call),
      approvalGroupCode: null,
    }));
}
