/** Binds the application on this device to the traveller's booking site. */
export interface ActivationData {
  activationCode: string;
  /** Host name of the booking site. */
  farmUrl: string;
  /** "Y" with single sign-on, else "N". */
  ssoStatus: string;
  loginName: string;
  /** Empty, or the marker that says that a login with a password has succeeded; never the password. */
  password: string;
  deviceIdCode: string;
  /** The booking site's code of the language ("GB"). */
  language: string;
  governingCommunity: string;
  /** Site code. */
  homeCommunity: string;
  selectedCommunity: string | null;
}
