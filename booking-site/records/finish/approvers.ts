import type { TravelApprover } from '#kormex/records/booking/TravelApprover';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { listBounds } from '../../basket';
import { isTrain } from '../../checkout/products';
import { approvalLevels } from '../../data/approvers';
import { finishRules } from '../../data/finishing';
import { findCompany } from '../../data/sites';
import { findTraveller } from '../../data/travellers';
import { translate } from '../../language';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { writeTravellerId } from '../login';
import { isInPolicy } from '../offer';

const isRight = (basket: Basket): boolean => isInPolicy(listBounds(basket));

/** Any of them may be the first to approve the trip; there is nobody where it needs no approval. */
export function writeApprovers(basket: Basket, call: TravellerCall): TravelApprover[] {
  const { site, traveller } = call;
  const { approves } = finishRules[traveller.site];
  if (approves === 'none' || (approves === 'outOfPolicy' && isRight(basket))) return [];
  return (approvalLevels[findCompany(traveller.site)] ?? [])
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

/** Some trips are booked although there are approvers, who only hear of them. */
export function writeTrust(basket: Basket, { traveller, language }: TravellerCall): ServerMessage[] {
  const isTrusted = finishRules[traveller.site].trustsTrains && listBounds(basket).every(isTrain) && isRight(basket);
  const text = translate(
    [
      'A trip by train within the policy is booked without approval.',
      'Un voyage en train conforme à la politique est réservé sans approbation.',
    ],
    language,
  );
  return isTrusted ? [{ code: '66110', localizedMessage: text, type: 'I' }] : [];
}
