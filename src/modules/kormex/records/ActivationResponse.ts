import type { ActivationData } from './ActivationData';

/** The booking site's response to a valid activation code. */
export interface ActivationResponse
  extends Pick<ActivationData, 'activationCode' | 'farmUrl' | 'ssoStatus' | 'loginName' | 'language'> {
  siteCode: string;
  selectedCommunity?: string | null;
  /** The login name of the help desk agent who uses the application for the traveller. Missing if there is no agent. */
  helpdeskLoginName?: string | null;
  helpdeskOrganisation?: string | null;
}
