import type { IdentityDocument } from '#kormex/records/booking/AirDeliveryOffer';
import type { TripFinishResponse } from '#kormex/records/booking/TripFinishModel';
import type { TripProducts } from '#kormex/records/booking/TripProducts';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import { assertValid } from '../InvalidRequest';
import type { Wording } from '../language';
import { Refusal } from '../Refusal';
import type { TripPlan } from '../Sessions';
import { checkCard, checkSecurityCode } from './cardChecks';
import { checkGuarantees } from './guaranteeChecks';
import type { CheckoutInput } from './input';
import { getTripProducts, removeBookedElements } from './products';
import { checkRailDelivery } from './railChecks';

const payment: Wording = ['Method of payment', 'Moyen de paiement'];
const delivery: Wording = ['Method of delivery', 'Mode de livraison'];

const listCodes = (options: Pick<CodeAndName, 'code'>[] | null | undefined): string[] =>
  (options ?? []).map(({ code }) => code);

/**
 * Checks a required choice. A missing value is the traveller's mistake, but a value that wasn't offered is a fault of
 * the application.
 */
function checkSelection(name: string, label: Wording, value: string | undefined, options: string[]): void {
  if (!value) throw new Refusal(350004, label);
  assertValid(options.includes(value), `${name} must be one of the values returned by tripFinish`);
}

function checkAirPayment({ airMOP, otherCreditCard }: CheckoutInput, offer: TripFinishResponse): void {
  const otherMethods = [offer.as_per_agreement_mop && 'ACC', offer.call_me && 'CON', offer.invoicing_corp && 'INV'];
  const cards = offer.cc ? [...listCodes(offer.userCC), ...(offer.readonly_air_mop ? [] : ['AIR_1'])] : [];
  checkSelection('airMOP', payment, airMOP, [...otherMethods.flatMap((code) => code || []), ...cards]);
  if (airMOP === 'AIR_1') checkCard(otherCreditCard, offer.listCC);
}

type Identification = CheckoutInput['document'];

/**
 * Checks the document that identifies the holder of an e-ticket. The traveller either selects a document that the site
 * knows or enters a document number.
 */
function checkIdentityDocument(document: Identification, { foidList }: TripFinishResponse): void {
  const label: Wording = ['Document number', 'Numéro du document'];
  if (!document?.type) throw new Refusal(350004, label);
  const offeredDocument = foidList?.find(({ code }: IdentityDocument) => code === document.type);
  assertValid(offeredDocument, 'document.type must be one of the document types returned by tripFinish');
  const isStored = document.detail !== null && document.detail !== 'NEW';
  if (!document.number && !isStored) throw new Refusal(350004, label);
}

function checkAirDelivery(input: CheckoutInput, offer: TripFinishResponse): void {
  const deliveries = offer.list_air_mod ?? [];
  if (deliveries.length === 0) return;
  checkSelection('airMOD', delivery, input.airMOD, deliveries);
  if (offer.selected_air_mod_2) checkSelection('airMOD2', delivery, input.airMOD2, deliveries);
  if (!offer.FOID_enabled) return;
  if (input.airMOD === 'ETCKT') checkIdentityDocument(input.document, offer);
  if (input.airMOD2 === 'ETCKT') checkIdentityDocument(input.document2, offer);
}

/**
 * Checks the payment and delivery of flights. If a travel pass pays for all flights, there is nothing else to pay or to
 * deliver.
 */
function checkAirPaymentAndDelivery(input: CheckoutInput, offer: TripFinishResponse): void {
  const { specialProgram: pass } = offer;
  const passes = (pass?.listTPCCard ?? []).map(({ id }) => id);
  if (pass)
    checkSelection('travelPassSelected', ['Travel pass', 'Carte Travel Pass'], input.travelPassSelected, passes);
  if (pass?.maskModMop) return;
  checkAirPayment(input, offer);
  checkAirDelivery(input, offer);
}

function checkLowCostPayment(input: CheckoutInput, offer: TripFinishResponse): void {
  const { webfareMOP, otherCreditCardWeb, CCDigitCode } = input;
  const cards = offer.webfareCC?.length ? offer.webfareCC : (offer.userCC ?? []);
  const otherMethods = offer.readonly_webfare_mop === false ? ['LCC_1'] : [];
  checkSelection('webfareMOP', payment, webfareMOP, [...listCodes(cards), ...otherMethods]);
  const selectedCard = cards.find(({ code }) => code === webfareMOP);
  // Don't require the security code of a card that all travellers of the company share. The ID of such a card doesn't
  // start with "CC_".
  if (selectedCard?.CVVSupported && selectedCard.code.startsWith('CC_')) checkSecurityCode(CCDigitCode);
  if (webfareMOP !== 'LCC_1') return;
  checkCard(otherCreditCardWeb, offer.webFareListCC);
  const type = offer.webFareListCC?.find(({ code }) => code === otherCreditCardWeb?.CCType);
  if (type?.cvv_supported) checkSecurityCode(otherCreditCardWeb?.CCSecurityCode);
}

function checkRailPaymentAndDelivery(input: CheckoutInput, offer: TripFinishResponse): void {
  checkSelection('railMOP', payment, input.railMOP, listCodes(offer.rail_mop));
  checkSelection('railMOD', delivery, input.railMOD, listCodes(offer.rail_mod));
  checkRailDelivery(input, offer);
}

function checkApprover({ action, approver }: CheckoutInput, { travel_approver, infos }: TripFinishResponse): void {
  const approvers = (travel_approver ?? []).map(({ user_id }) => user_id);
  const isApprovalWaived = infos?.some(({ code }) => ['66110', '66102'].includes(String(code)));
  const requiredAction = approvers.length > 0 && !isApprovalWaived ? 'APPROVAL' : 'BOOK';
  assertValid(action === requiredAction, `action must be ${requiredAction}`);
  if (requiredAction === 'APPROVAL')
    checkSelection('approver', ['Travel approver', 'Approbateur'], approver?.user_id, approvers);
}

export function checkProducts(tripType: TripProducts, plan: TripPlan): void {
  const products = getTripProducts(plan);
  for (const name of ['isAir', 'isLowCost', 'isRail'] as const)
    assertValid(tripType[name] === products[name], `tripType.${name} must be ${products[name]}`);
  // Accept `isHotel` even if all hotels are already booked. After the traveller has selected a project code, the
  // application also counts booked hotels.
  const isHotelValid = tripType.isHotel ? plan.stays.length > 0 : !products.isHotel;
  assertValid(isHotelValid, `tripType.isHotel must be ${products.isHotel}`);
}

/**
 * Checks the payment, delivery, hotel guarantees and approver that the traveller has selected. Flights, trains and
 * hotels that are already booked require no selection.
 */
export function checkCheckoutInput(input: CheckoutInput, offer: TripFinishResponse, plan: TripPlan): void {
  // If the trip has a ticketless flight that isn't booked yet, the application sends `isAir` as false, even if other
  // flights have tickets. In that case, don't check the value.
  const isAir = offer.TLATicketless ? getTripProducts(plan).isAir : input.tripType.isAir;
  checkProducts({ ...input.tripType, isAir }, plan);
  assertValid(input.isLowCost === input.tripType.isLowCost, 'isLowCost must be equal to tripType.isLowCost');
  const added = getTripProducts(removeBookedElements(plan));
  if (added.isAir) checkAirPaymentAndDelivery(input, offer);
  if (added.isLowCost) checkLowCostPayment(input, offer);
  if (offer.TLATicketless && !offer.displayWebfare && !added.isAir) checkAirDelivery(input, offer);
  if (added.isRail) checkRailPaymentAndDelivery(input, offer);
  checkGuarantees(input, offer);
  checkApprover(input, offer);
}
