import type { CardType, StoredCard } from '#kormex/records/booking/AirPaymentOffer';
import { cardKinds } from '../../data/cards';
import type { KnownCard } from '../../data/profiles';

export const createCardTypes = (): CardType[] =>
  Object.entries(cardKinds).map(([code, { name, asksCode }]) => ({
    code,
    description: name,
    cvv_supported: asksCode,
  }));

export const createStoredCards = (cards: KnownCard[]): StoredCard[] =>
  cards.map(({ id, kind, name }) => ({ code: id, name, CVVSupported: cardKinds[kind].asksCode }));

/** Masks all but the last four digits of a card number. */
export const maskCardNumber = ({ kind }: KnownCard): string => cardKinds[kind].testNumber.replace(/\d(?=\d{4})/g, '*');
