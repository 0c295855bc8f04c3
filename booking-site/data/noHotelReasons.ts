import type { Wording } from '../language';

/** Why a traveller who is away overnight may book no hotel. */
export const noHotelReasons: Record<string, Wording> = {
  FRIENDS: ['I stay with friends or family', 'Je loge chez des amis ou en famille'],
  HOST: ['My host provides the room', 'Mon hôte fournit la chambre'],
  LATER: ['I book a hotel later', 'Je réserverai un hôtel plus tard'],
};
