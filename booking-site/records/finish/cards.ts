/*
 * Prepares payment cards for the checkout form: the kinds it accepts, the cards stored in a
 * profile, and a masked number for display.
 */
import type { CardType, StoredCard } from '#kormex/records/booking/AirPaymentOffer';
import { cardKinds } from '../../data/cards';
import type { ProfileCard } from '../../data/profiles';

export const createCardTypes = (): CardType[] =>
  Object.entries(cardKinds).map(([code, { name, needsSecurityCode }]) => ({
    code,
    description: name,
    cvv_supported: needsSecurityCode,
  }));

/**
 * The code is the id of the stored card, not its kind, and the card number is left out.
 */
export const createStoredCards = (cards: ProfileCard[]): StoredCard[] =>
  cards.map(({ id, kind, name }) => ({ code: id, name, CVVSupported: cardKinds[kind].needsSecurityCode }));

/** Masks all but the last four digits of a card number. */
export const maskCardNumber = ({ kind }: ProfileCard): string =>
  cardKinds[kind].testNumber.replace(/\d(?=\d{4})/g, '*');
