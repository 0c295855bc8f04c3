import type { ActivationData } from './ActivationData';

/** What the booking site says of an accepted activation code. */
export interface ActivationAnswer
  extends Pick<ActivationData, 'activationCode' | 'farmUrl' | 'ssoStatus' | 'loginName' | 'language'> {
  siteCode: string;
  selectedCommunity?: string | null;
  /** Only for the help desk, which works for the traveller `loginName`. */
  helpdeskLoginName?: string | null;
  helpdeskOrganisation?: string | null;
}
