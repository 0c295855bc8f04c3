import type { DeviceData, LoginData, TravellerData } from './account/AccountData';
import type { CheckoutFormData } from './booking/BookingData';
import type { AdditionData, ChangeData } from './booking/ChangeData';
import type { SearchData } from './search/SearchData';
import type { SearchFormData } from './search/SearchFormData';
import type { PlanData } from './summary/PlanData';

/**
 * The session data, grouped by flow, such as the search or the change of a booked trip. When a flow ends, its data is
 * cleared. The device data isn't cleared this way.
 */
export interface Flows {
  device: DeviceData;
  traveller: TravellerData;
  login: LoginData;
  form: SearchFormData;
  search: SearchData;
  addition: AdditionData;
  change: ChangeData;
  plan: PlanData;
  checkout: CheckoutFormData;
}

interface Entries
  extends DeviceData,
    TravellerData,
    LoginData,
    SearchFormData,
    SearchData,
    AdditionData,
    ChangeData,
    PlanData,
    CheckoutFormData {}

/** The data that the main module controller holds for the traveller's session. A null entry counts as missing. */
export type SessionData = { [Name in keyof Entries]?: Entries[Name] | null };
