import type { Wording } from '../language';

/** The reasons that a traveller can give for not booking a hotel on a trip that includes a night away. */
export const noHotelReasons: Record<string, Wording> = {
  FRIENDS: ["I'm staying with friends or family", 'Je loge chez des amis ou en famille'],
  HOST: ['My host provides the room', 'Mon hôte fournit la chambre'],
  LATER: ["I'll book a hotel later", 'Je réserverai un hôtel plus tard'],
};
