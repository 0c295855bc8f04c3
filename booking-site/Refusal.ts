/*
 * Turns a numeric error code into an error that can be thrown, and later into a message in the
 * traveller's language. The code is the only link between the two: the constructor takes the first
 * wording for the `Error` itself, and `createMessage` looks the code up again once the language is
 * known. Whoever catches the error therefore has to supply the language.
 */
import type { ServerMessage } from '#kormex/records/ServerMessage';
import { translate, type Wording } from './language';

/**
 * `satisfies` checks each entry against `Wording` but keeps the exact keys, so `keyof typeof
 * texts` is the union of these codes and an unlisted code doesn't compile. A new code needs its
 * entry here before it can be thrown. The first wording of each pair also becomes the `message` of
 * the error.
 */
const texts = {
  302: ['This activation code does not exist.', "Ce code d'activation n'existe pas."],
  400: ['The booking site cannot process this request.', 'Le site de réservation ne peut pas traiter cette demande.'],
  3001: ['Your session has ended.', 'Votre session est terminée.'],
  8107: ['This trip does not exist or is not yours.', "Ce voyage n'existe pas ou n'est pas le vôtre."],
  8108: ['This trip is over and can no longer be changed.', 'Ce voyage est terminé et ne peut plus être modifié.'],
  8201: [
    'This trip is booked already, or its plan is empty. Your bookings are in your trip list.',
    'Ce voyage est déjà réservé, ou son panier est vide. Vos réservations figurent dans la liste de vos voyages.',
  ],
  8202: [
    'This could not be booked. Please choose something else.',
    "Ceci n'a pas pu être réservé. Choisissez autre chose.",
  ],
  8203: ['Your confirmation e-mail could not be sent.', "Votre e-mail de confirmation n'a pas pu être envoyé."],
  11204: [
    'No flight or train matches your search. Please try another time or fewer options.',
    'Aucun vol ni train ne correspond à votre recherche. Essayez un autre horaire ou moins d’options.',
  ],
  11207: [
    'No return trip fits. Please choose a later return or fewer options.',
    'Aucun retour ne convient. Choisissez un retour plus tardif ou moins d’options.',
  ],
  11208: [
    'A package includes at least one night. Please choose a later return.',
    'Un forfait comprend au moins une nuit. Choisissez un retour plus tardif.',
  ],
  117200: ['The user id or the password is not correct.', "L'identifiant ou le mot de passe est incorrect."],
  117201: ['You already have an open session.', 'Vous avez déjà une session ouverte.'],
  117230: [
    'Automatic login is not allowed for this device. Please log in with your password.',
    "La connexion automatique n'est pas autorisée sur cet appareil. Connectez-vous avec votre mot de passe.",
  ],
  350004: ['This field is mandatory.', 'Ce champ est obligatoire.'],
  350009: ['Please select a value from the proposed list.', 'Choisissez une valeur dans la liste proposée.'],
  350011: ['Please check your input', 'Vérifiez votre saisie'],
} satisfies Record<number, Wording>;

/** Thrown to end a server action with an error message for the traveller. */
export class Refusal extends Error {
  constructor(
    private readonly code: keyof typeof texts,
    /** The label of the form field that the message is about. It is shown before the text of the message. */
    private readonly field?: Wording,
  ) {
    // This text has neither the field label nor the code. A subclass may replace `message`
    // afterwards, as `InvalidRequest` does with its reason, without changing what `createMessage`
    // returns.
    super(texts[code][0]);
  }

  /**
   * Reads `texts` and not `this.message`, so a reason set by a subclass stays out of the response.
   * With code 350004 and a field whose label translates to "Name", the English result is "Name:
   * This field is mandatory. (350004)". Without a field, the label and its colon are dropped.
   */
  createMessage(language: string): ServerMessage {
    const { code, field } = this;
    const subject = field ? `${translate(field, language)}: ` : '';
    const localizedMessage = `${subject}${translate(texts[code], language)} (${code})`;
    return { code: String(code), localizedMessage, type: 'E', fieldRef: '', fieldRefs: [], subMessages: [] };
  }
}
