/*
 * Builds the train part of the checkout form: payment, delivery and identification choices.
 * createRailOffer first decides whether the whole trip is Swedish, and that one answer selects the
 * deliveries, the provider and which of the two document builders runs. Both builders shape their
 * entries with createRailDocument and fill them from the traveller's profile. For trains that are
 * already booked, the builders are skipped and the delivery comes from the booking.
 */
import type { RailDocument, RailOffer } from '#kormex/records/booking/RailOffer';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import type { BookedTrip } from '../../data/BookedTrip';
import { checkoutRules, railDeliveries, railPayments } from '../../data/checkoutRules';
import { getProfile } from '../../data/profiles';
import { translate, type Wording } from '../../language';
import type { PricedBound } from '../../offers/Offer';
import type { TravellerContext } from '../../Topic';
import { formatLongDateTime } from '../boundTrip';
import { maskCardNumber } from './cards';

/**
 * The choices appear in the key order of the table, so reordering the table reorders the form.
 */
const createTranslatedOptions = (namesByCode: Record<string, Wording>, language: string): CodeAndName[] =>
  Object.entries(namesByCode).map(([code, name]) => ({ code, name: translate(name, language) }));

/** Returns the expiry date of the traveller's rail card, which is the end of the year after next. */
const formatCardExpiry = (): string => formatLongDateTime(Date.UTC(new Date().getUTCFullYear() + 2, 11, 31));

/**
 * The details are spread last, so they replace the empty defaults. A field that isn't given stays
 * null, empty or false, but is still present in the record.
 */
const createRailDocument = (docCode: string, docName: string, details: Partial<RailDocument> = {}): RailDocument => ({
  docCode,
  docId: null,
  docName,
  docNumber: null,
  associatedDocuments: [],
  expiryDate: null,
  readOnly: false,
  ...details,
});

/**
 * The first text is English and the second French. This name serves both the French and the
 * Swedish documents.
 */
const emailName: Wording = ['E-mail', 'E-mail'];
const mobileName: Wording = ['Mobile phone', 'Téléphone mobile'];
const ownContact: Wording = ['From my profile', 'De mon profil'];

/**
 * Returns the documents and contact details for French trains, both for tickets from a machine and for tickets sent by
 * e-mail or phone.
 */
function createFrenchDocuments({ traveller, language }: TravellerContext): Partial<RailOffer> {
  // An empty e-mail address or phone number becomes null below, and a missing rail card gives an
  // empty FFNList.
  const { cards, email, mobile, railCard } = getProfile(traveller.loginName);
  const { railDocument } = checkoutRules[traveller.site];
  // For names that have a translation. Names of cards are shown as they are, so those entries call
  // createRailDocument directly.
  const createDocument = (docCode: string, name: Wording, details?: Partial<RailDocument>): RailDocument =>
    createRailDocument(docCode, translate(name, language), details);
  // The lists refer to each other by code: the docId values E1 and M1 name entries of the first
  // list, and the docId of the credit card is the docCode of the first card in RTICMODValueList.
  // Change such codes in both places. A site whose railDocument is null has no default and leaves
  // the choice open; any other value is preselected and locked.
  return {
    RTKLMODValueList: [
      createDocument('E1', ownContact, { docNumber: email || null }),
      createDocument('DELIV_E1', ['Another address', 'Une autre adresse']),
      createDocument('M1', ownContact, { docNumber: mobile || null }),
      createDocument('DELIV_M1', ['Another number', 'Un autre numéro']),
    ],
    SNCFRTKLFoidList: [
      createDocument('EM', emailName, { docId: 'E1' }),
      createDocument('MP', mobileName, { docId: 'M1' }),
    ],
    SNCFRTICFoidList: [
      createDocument('00', ['No document', 'Aucune pièce']),
      createDocument('CC', ['Credit card', 'Carte de crédit'], {
        docId: cards[0].id,
        docNumber: maskCardNumber(cards[0]),
      }),
      createDocument('FF', ['Frequent-traveller card', 'Carte de fidélité']),
    ],
    default_delivery_document: railDocument,
    default_delivery_document_read_only: railDocument !== null,
    RTICMODValueList: cards.map((card) =>
      createRailDocument(card.id, card.name, { docNumber: maskCardNumber(card), readOnly: true }),
    ),
    FFNList: railCard
      ? [createRailDocument('SNCF', 'SNCF', { docNumber: railCard, expiryDate: formatCardExpiry() })]
      : [],
  };
}

/**
 * Returns the forms of identification for Swedish trains: an e-mail address with a phone number, or a mobile phone
 * number.
 */
function createSwedishDocuments({ traveller, language }: TravellerContext): Partial<RailOffer> {
  // The phone number that goes with the e-mail address starts as null, even if the profile has a
  // mobile number.
  const { email } = getProfile(traveller.loginName);
  return {
    RTKLFoidList: [
      createRailDocument('EM', translate(emailName, language), {
        docNumber: email || null,
        associatedDocuments: [{ docCode: 'PH', docNumber: null }],
      }),
      createRailDocument('MP', translate(mobileName, language)),
    ],
    read_only_FOID: false,
  };
}

/**
 * Returns the payment and delivery choices for trains. If `bookedTrip` is given, all trains are already booked, and no
 * payment or documents are needed.
 */
export function createRailOffer(
  trains: PricedBound[],
  bookedTrip: BookedTrip | null,
  context: TravellerContext,
): RailOffer {
  const { railDelivery } = checkoutRules[context.traveller.site];
  // A single leg with another company makes the whole trip French. An empty list would count as
  // Swedish, so call this only when there are trains, as createTripFinish does.
  const isSwedish = trains.every(({ option }) => option.journey.every(({ company }) => company === 'SJ'));
  // Swedish trains can't be collected from a machine, so RTIC is taken out for them. For other
  // trains it is put back as the first choice.
  const { RTIC, ...deliveriesWithoutMachine } = railDeliveries;
  const deliveries = isSwedish ? deliveriesWithoutMachine : { RTIC, ...deliveriesWithoutMachine };
  // A booked trip shows the delivery it was booked with, not the default of the site. The value is
  // checked against the offered deliveries below: if it is RTIC and the trains are Swedish,
  // nothing is preselected and the field is null.
  const selectedDelivery = bookedTrip ? bookedTrip.rail?.delivery : railDelivery;
  return {
    display_rail_mop: !bookedTrip,
    rail_mop: createTranslatedOptions(railPayments, context.language),
    selected_rail_mop: Object.keys(railPayments)[0],
    readonly_rail_mop: false,
    rail_mod: createTranslatedOptions(deliveries, context.language),
    selected_rail_mod: selectedDelivery && selectedDelivery in deliveries ? selectedDelivery : null,
    readonly_rail_mod: false,
    railProvider: isSwedish ? 'SJ' : 'SNCF',
    ...(!bookedTrip && (isSwedish ? createSwedishDocuments(context) : createFrenchDocuments(context))),
  };
}
