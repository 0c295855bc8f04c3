import type { ActivationAnswer } from '../ActivationAnswer';
import type { LoginAnswer } from '../LoginAnswer';
import type { ServerAction } from './ServerAction';

/** The embedded mode asks the traveller's site at once, and sends only the two codes. */
export interface DeviceActivation {
  activationCode: string;
  deviceIdCode: string;
}

/** Sent to the site that "activate" has named. */
export interface ActivationRequest extends DeviceActivation {
  activationStatus: 'NONACTIV';
  site: 'OFSFJKVW';
  language: 'GB';
}

/** What a login sends; which of the optional fields it has depends on how the traveller logs in. */
export interface LoginRequest {
  /** "TRUE" for a login by the activation alone. */
  isAutologin: 'TRUE' | 'FALSE';
  /** "TRUE" when the device is to log in by itself from now on. */
  rememberMe?: 'TRUE' | 'FALSE';
  loginName: string;
  password?: string;
  deviceIdCode?: string;
  language: string;
  /** The first four characters of the site code, twice. */
  site: string;
  selectedCommunity: string;
  helpdeskLoginName?: string;
  helpdeskOrganisation?: string;
  helpdeskLoginName2?: string;
}

/** Where push messages for this device go; what the phone or the login has not told yet is missing. */
export interface PushRegistration {
  gcm: string;
  osType?: string;
  /** Site code. */
  coreCode: string;
  loginName?: string;
  travellerId?: string;
  appName?: string;
  deviceId?: string;
}

/** Activation, login and session. */
export interface AccountActions {
  activate: ServerAction<{ activationCode: string }, { farmUrl?: string }>;
  newActivation: ServerAction<ActivationRequest | DeviceActivation, ActivationAnswer>;
  /** The demo's input is empty, and never leaves the device. */
  mobileLogin: ServerAction<LoginRequest | Record<string, never>, LoginAnswer>;
  /** The login again, which ends the traveller's other session. */
  mobileSessionDuplicated: ServerAction<LoginRequest, LoginAnswer>;
  mobileKeepAlive: ServerAction<Record<string, never>>;
  locout: ServerAction<{ loginName: string }>;
  notificationSave: ServerAction<PushRegistration>;
}
