/** What a login sends; which fields it has depends on how the traveller logs in. */
export interface LoginInput {
  /** "TRUE" for a login by the activation alone, else "FALSE". */
  isAutologin?: string;
  /** "TRUE" when the device is to log in by itself from now on. */
  rememberMe?: string;
  loginName?: string;
  password?: string;
  deviceIdCode?: string;
  language?: string;
  site?: string;
  selectedCommunity?: string;
  helpdeskLoginName?: string;
  helpdeskOrganisation?: string;
  helpdeskLoginName2?: string;
}
