import type { RailDocument, RailOffer } from '#kormex/records/booking/RailOffer';
import type { CodeAndName } from '#kormex/records/CodeAndName';
import { cardKinds } from '../../data/cards';
import { railDeliveries, railPayments } from '../../data/finishing';
import { findProfile } from '../../data/profiles';
import { translate, type Wording } from '../../language';
import type { TravellerCall } from '../../Topic';

const writeChoices = (choices: Record<string, Wording>, language: string): CodeAndName[] =>
  Object.entries(choices).map(([code, name]) => ({ code, name: translate(name, language) }));

const writeDocument = (docCode: string, name: Wording | string, language: string, docNumber = ''): RailDocument => ({
  docCode,
  docId: null,
  docName: typeof name === 'string' ? name : translate(name, language),
  docNumber: docNumber || null,
  associatedDocuments: [],
  expiryDate: null,
  readOnly: false,
});

export function writeRail({ traveller, language }: TravellerCall): RailOffer {
  const { cards, email, mobile } = findProfile(traveller.loginName);
  const write = (code: string, name: Wording | string, number?: string): RailDocument =>
    writeDocument(code, name, language, number);
  return {
    display_rail_mop: true,
    rail_mop: writeChoices(railPayments, language),
    selected_rail_mop: Object.keys(railPayments)[0],
    readonly_rail_mop: false,
    rail_mod: writeChoices(railDeliveries, language),
    selected_rail_mod: Object.keys(railDeliveries)[0],
    readonly_rail_mod: false,
    railProvider: 'SNCF',
    RTKLMODValueList: [
      write('E1', email, email),
      write('DELIV_E1', ['Another address', 'Une autre adresse']),
      write('M1', mobile, mobile),
      write('DELIV_M1', ['Another number', 'Un autre numéro']),
    ],
    SNCFRTKLFoidList: [
      { ...write('EM', ['E-mail', 'E-mail']), docId: 'E1' },
      { ...write('MP', ['Mobile phone', 'Téléphone mobile']), docId: 'M1' },
    ],
    SNCFRTICFoidList: [
      write('00', ['No document', 'Aucune pièce']),
      write('CC', ['Credit card', 'Carte de crédit']),
      write('FF', ['Frequent-traveller card', 'Carte de fidélité']),
    ],
    default_delivery_document: null,
    default_delivery_document_read_only: false,
    RTICMODValueList: cards.map(({ id, name, kind }) =>
      write(id, name, `************${cardKinds[kind].testNumber.slice(-4)}`),
    ),
    FFNList: [],
  };
}
