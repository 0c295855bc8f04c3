/** The activation of the application on this device, which links it to the traveller's booking site. */
export interface ActivationData {
  activationCode: string;
  /** The host name of the booking site. */
  farmUrl: string;
  /** "Y" with single sign-on, otherwise "N". */
  ssoStatus: string;
  loginName: string;
  /**
   * Never the password itself. The field is either empty or contains a marker, which shows that a login with a password
   * has succeeded.
   */
  password: string;
  deviceIdCode: string;
  /** The booking site's code for the language, such as "GB". */
  language: string;
  governingCommunity: string;
  /** The code of the traveller's booking site. */
  homeCommunity: string;
  selectedCommunity: string | null;
}
