import type { DeviceData, LoginData, TravellerData } from './account/AccountData';
import type { FinishData } from './booking/BookingData';
import type { AdditionData, ChangeData } from './booking/ChangeData';
import type { SearchData } from './search/SearchData';
import type { SearchFormData } from './search/SearchFormData';
import type { PlanData } from './summary/PlanData';

/** Each entry belongs to the flow that it ends with. */
export interface Flows {
  device: DeviceData;
  traveller: TravellerData;
  login: LoginData;
  form: SearchFormData;
  search: SearchData;
  addition: AdditionData;
  change: ChangeData;
  plan: PlanData;
  finish: FinishData;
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
    FinishData {}

/** What the main module controller knows of the traveller's session; null counts as missing. */
export type SessionData = { [Name in keyof Entries]?: Entries[Name] | null };
