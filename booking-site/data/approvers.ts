import type { Wording } from '../language';

export interface ApprovalLevel {
  name: Wording;
  /** Login name. */
  approver: string;
}

/** By company. A trip that needs an approval gets one at each level. */
export const approvalLevels: Record<string, ApprovalLevel[] | undefined> = {
  NORDNORD: [{ name: ['Travel management', 'Gestion des voyages'], approver: 'MFELD' }],
  KESTKEST: [
    { name: ['Line management', 'Hiérarchie'], approver: 'TRIEDEL' },
    { name: ['Finance', 'Finances'], approver: 'NHADDAD' },
  ],
};
