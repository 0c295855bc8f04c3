/*
 * Maps the status of a booked trip to a code and a name in the requested language. The type of the
 * table requires an entry for every status of `BookedTrip`.
 */
import type { BookedTrip } from '../data/BookedTrip';
import { translate, type Wording } from '../language';

const statuses: Record<BookedTrip['status'], { code: string; name: Wording }> = {
  Confirmed: { code: 'Q', name: ['Confirmed', 'Confirmé'] },
  'Pending approval': { code: 'A', name: ['Pending approval', "En attente d'approbation"] },
  Rejected: { code: 'R', name: ['Rejected', 'Refusé'] },
};

export function createTripStatus({ status }: BookedTrip, language: string): { code: string; name: string } {
  const { code, name } = statuses[status];
  return { code, name: translate(name, language) };
}
