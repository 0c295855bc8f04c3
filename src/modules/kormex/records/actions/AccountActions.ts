import type { ActivationResponse } from '../ActivationResponse';
import type { LoginResponse } from '../LoginResponse';
import type { ServerAction } from './ServerAction';

/** The codes with which a device is activated. Inside a mail client, the activation request contains nothing else. */
export interface DeviceActivation {
  activationCode: string;
  deviceIdCode: string;
}

/**
 * The activation request to the traveller's booking site. The host name of that site comes from the response to the
 * action "activate".
 */
export interface ActivationRequest extends DeviceActivation {
  activationStatus: 'NONACTIV';
  site: 'OFSFJKVW';
  language: 'GB';
}

/** The input of a login. Which optional fields it contains depends on how the traveller logs in. */
export interface LoginRequest {
  /** "TRUE" for an automatic login, which needs the activation of the device instead of a password. */
  isAutologin: 'TRUE' | 'FALSE';
  /** "TRUE" if the device should log in automatically from now on. */
  rememberMe?: 'TRUE' | 'FALSE';
  loginName: string;
  password?: string;
  deviceIdCode?: string;
  language: string;
  /** The first four characters of the site code, twice, such as "ABCDABCD". */
  site: string;
  selectedCommunity: string;
  helpdeskLoginName?: string;
  helpdeskOrganisation?: string;
  helpdeskLoginName2?: string;
}

/**
 * The registration of this device for push notifications. Fields that the phone or the login hasn't provided yet are
 * missing.
 */
export interface PushRegistration {
  gcm: string;
  osType?: string;
  /** The site code. */
  coreCode: string;
  loginName?: string;
  travellerId?: string;
  appName?: string;
  deviceId?: string;
}

/** The server actions for activation, login and the session. */
export interface AccountActions {
  activate: ServerAction<{ activationCode: string }, { farmUrl?: string }>;
  newActivation: ServerAction<ActivationRequest | DeviceActivation, ActivationResponse>;
  /** In demo mode, the input is empty and is never sent. */
  mobileLogin: ServerAction<LoginRequest | Record<string, never>, LoginResponse>;
  /** Repeats the login, which ends the traveller's other session. */
  mobileSessionDuplicated: ServerAction<LoginRequest, LoginResponse>;
  mobileKeepAlive: ServerAction<Record<string, never>>;
  locout: ServerAction<{ loginName: string }>;
  notificationSave: ServerAction<PushRegistration>;
}
