import type { TravelApprover } from '#kormex/records/booking/TravelApprover';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { listBounds } from '../../basket';
import { findAdded, isTrain } from '../../checkout/products';
import { approvalLevels } from '../../data/approvers';
import { finishRules } from '../../data/finishing';
import { findCompany } from '../../data/sites';
import { findTraveller } from '../../data/travellers';
import { hotels } from '../../hotels/hotels';
import { isRoomInPolicy } from '../../hotels/stays';
import { translate } from '../../language';
import { describeBuyer } from '../../offers/Buyer';
import type { Basket } from '../../Sessions';
import type { TravellerCall } from '../../Topic';
import { writeTravellerId } from '../login';
import { isInPolicy } from '../offer';

function isRight(basket: Basket, { traveller }: TravellerCall): boolean {
  const buyer = describeBuyer(traveller);
  const stays = findAdded(basket).stays.map(({ hotel, room }) => ({ hotel: hotels[hotel], room }));
  return (
    isInPolicy(listBounds(basket)) && stays.every(({ hotel, room }) => isRoomInPolicy(hotel, hotel.rooms[room], buyer))
  );
}

/**
 * Returns the approvers, any of whom can be the first to approve the trip. Some trips by train are booked without
 * approval, but still have approvers, who are only informed.
 */
export function writeApprovers(basket: Basket, call: TravellerCall): TravelApprover[] {
  const { site, traveller } = call;
  const { approves } = finishRules[traveller.site];
  if (approves === 'none' || (approves === 'outOfPolicy' && isRight(basket, call))) return [];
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

/**
 * Returns a message if the trip needs no approval because it is by train and within the policy. The company's approvers
 * are then only informed.
 */
export function writeTrust(basket: Basket, call: TravellerCall): ServerMessage[] {
  const bounds = listBounds(basket);
  const { trustsTrains } = finishRules[call.traveller.site];
  const isTrusted = trustsTrains && bounds.length > 0 && bounds.every(isTrain) && isRight(basket, call);
  const text = translate(
    [
      'A trip by train within the policy is booked without approval.',
      'Un voyage en train conforme à la politique est réservé sans approbation.',
    ],
    call.language,
  );
  return isTrusted ? [{ code: '66110', localizedMessage: text, type: 'I' }] : [];
}
