import type { Wording } from '../language';

export interface ApprovalLevel {
  name: Wording;
  /** The approver's login name. */
  approver: string;
}

/** The approval levels of each company. A trip that needs an approval must usually be approved once for each level. */
export const approvalLevels: Record<string, ApprovalLevel[] | undefined> = {
  NORDNORD: [{ name: ['Travel management', 'Gestion des voyages'], approver: 'MFELD' }],
  KESTKEST: [
    { name: ['Line management', 'Hiérarchie'], approver: 'TRIEDEL' },
    { name: ['Finance', 'Finances'], approver: 'NHADDAD' },
  ],
};
