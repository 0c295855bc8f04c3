import type { TripFinishAnswer } from '#kormex/records/booking/TripFinishModel';
import type { TripProducts } from '#kormex/records/booking/TripProducts';
import type { Wording } from '../language';
import { Refusal } from '../Refusal';
import { demand } from '../Violation';
import type { CheckoutInput } from './input';

/** The traveller can forget a choice, but not invent one. */
function checkChoice(name: string, label: Wording, value: string | undefined, offered: string[]): void {
  if (!value) throw new Refusal(350004, label);
  demand(offered.includes(value), `${name} must be one that tripFinish has offered`);
}

const payment: Wording = ['Method of payment', 'Moyen de paiement'];
const delivery: Wording = ['Method of delivery', 'Mode de livraison'];

function checkAir({ airMOP, airMOD }: CheckoutInput, offer: TripFinishAnswer): void {
  const cards = offer.cc ? [...(offer.userCC ?? []).map(({ code }) => code), 'AIR_1'] : [];
  const others = [offer.as_per_agreement_mop && 'ACC', offer.call_me && 'CON', offer.invoicing_corp && 'INV'];
  checkChoice('airMOP', payment, airMOP, [...others.flatMap((code) => code || []), ...cards]);
  checkChoice('airMOD', delivery, airMOD, offer.list_air_mod ?? []);
}

function checkRail({ railMOP, railMOD }: CheckoutInput, offer: TripFinishAnswer): void {
  const listCodes = (choices: TripFinishAnswer['rail_mop']): string[] => (choices ?? []).map(({ code }) => code);
  checkChoice('railMOP', payment, railMOP, listCodes(offer.rail_mop));
  checkChoice('railMOD', delivery, railMOD, listCodes(offer.rail_mod));
}

function checkApprover({ action, approver }: CheckoutInput, { travel_approver }: TripFinishAnswer): void {
  const approvers = (travel_approver ?? []).map(({ user_id }) => user_id);
  const isAsked = approvers.length > 0;
  demand(action === (isAsked ? 'APPROVAL' : 'BOOK'), `action must be ${isAsked ? 'APPROVAL' : 'BOOK'}`);
  if (isAsked) checkChoice('approver', ['Travel approver', 'Approbateur'], approver?.user_id, approvers);
}

/** Whether all that a trip needs has been chosen from what was offered for it. */
export function checkCheckout(input: CheckoutInput, offer: TripFinishAnswer, products: TripProducts): void {
  for (const [name, has] of Object.entries(products))
    demand(input.tripType[name as keyof TripProducts] === has, `tripType.${name} must be ${has}`);
  if (products.isAir) checkAir(input, offer);
  if (products.isRail) checkRail(input, offer);
  checkApprover(input, offer);
}
