/*
 * Decides who approves a trip plan and whether to tell the traveller that no approval is needed.
 * createApprovers and createNoApprovalMessages each read the checkout rules of the traveller's
 * site and share the policy check in isPlanInPolicy. They are independent: a waived approval
 * produces a message but does not empty the list of approvers.
 */
import type { TravelApprover } from '#kormex/records/booking/TravelApprover';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { isTrain, removeBookedElements } from '../../checkout/products';
import { approvalLevels } from '../../data/approvers';
import { checkoutRules } from '../../data/checkoutRules';
import { getCompanyCode } from '../../data/sites';
import { findTraveller } from '../../data/travellers';
import { hotels } from '../../hotels/hotels';
import { isRoomInPolicy } from '../../hotels/stays';
import { translate } from '../../language';
import { createBuyer } from '../../offers/Buyer';
import type { TripPlan } from '../../Sessions';
import type { TravellerContext } from '../../Topic';
import { listBounds } from '../../tripPlan';
import { getTravellerId } from '../login';
import { areBoundsInPolicy } from '../offer';

/**
 * The plan is within the policy only if its bounds and its remaining hotel rooms all are. A plan
 * without stays passes the room check.
 */
function isPlanInPolicy(plan: TripPlan, { traveller }: TravellerContext): boolean {
  const buyer = createBuyer(traveller);
  // Stays come from the plan without its booked elements, and each hotel key is replaced by the
  // hotel's record, which the room check needs.
  const stays = removeBookedElements(plan).stays.map(({ hotel, room }) => ({ hotel: hotels[hotel], room }));
  return (
    areBoundsInPolicy(listBounds(plan)) &&
    stays.every(({ hotel, room }) => isRoomInPolicy(hotel, hotel.rooms[room], buyer))
  );
}

/**
 * Returns the approvers, any of whom can be the first to approve the trip. Some trips by train are booked without
 * approval, but still have approvers, who are only informed.
 */
export function createApprovers(plan: TripPlan, context: TravellerContext): TravelApprover[] {
  const { site, traveller } = context;
  const { tripsToApprove } = checkoutRules[traveller.site];
  // With "none" nobody approves, and with "outOfPolicy" only a plan that breaks the policy needs
  // approvers. With other values the policy is not checked and the approvers are listed.
  if (tripsToApprove === 'none' || (tripsToApprove === 'outOfPolicy' && isPlanInPolicy(plan, context))) return [];
  // Travellers can't approve their own trips. The filter compares objects, so it relies on
  // findTraveller returning the same object as the one in the context. It runs before the mapping,
  // so length counts only those who are left: if the traveller is one of three approvers, both
  // others get 2 remaining steps. A company without approval levels gives an empty list.
  return (approvalLevels[getCompanyCode(traveller.site)] ?? [])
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
      traveller_ID: getTravellerId(traveller, context),
      approvalGroupCode: null,
    }));
}

/**
 * Returns a message if the trip needs no approval because it is by train and within the policy. The company's approvers
 * are then only informed.
 */
export function createNoApprovalMessages(plan: TripPlan, context: TravellerContext): ServerMessage[] {
  const bounds = listBounds(plan);
  const { areTrainsExempt } = checkoutRules[context.traveller.site];
  // The length check is needed because "every" is true for an empty list, so a plan with only a
  // hotel would otherwise count as a trip by train.
  const isApprovalWaived =
    areTrainsExempt && bounds.length > 0 && bounds.every(isTrain) && isPlanInPolicy(plan, context);
  const text = translate(
    [
      'A trip by train within the policy is booked without approval.',
      'Un voyage en train conforme à la politique est réservé sans approbation.',
    ],
    context.language,
  );
  return isApprovalWaived ? [{ code: '66110', localizedMessage: text, type: 'I' }] : [];
}
