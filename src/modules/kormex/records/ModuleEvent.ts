import type { PageId } from '../cfg/PageId';
import type { CustomFieldValue } from '../controller/booking/BookingData';
import type { moduleEvents } from '../controller/core/moduleEvents';
import type { FlightsOfTrip } from '../controller/trips/flightStatus';
import type { ModelOf } from './actions/ServerActions';
import type { CheckOutEntry } from './booking/CheckOutData';
import type { DisplayEvent } from './DisplayEvent';
import type { PurchaseCondition } from './fares/PurchaseCondition';
import type { LocationBean } from './LocationBean';
import type { QuestionEvent } from './QuestionEvent';
import type { ServerMessage } from './ServerMessage';
import type { SearchPlace } from './search/SearchPlace';
import type { BoundTrip } from './tripPlan/BoundTrip';
import type { HotelResult } from './tripPlan/HotelResult';
import type { PricedBaggage } from './tripPlan/PricedBaggage';
import type { TripPlan } from './tripPlan/TripPlan';

/** The settings that a page sends for the right button of the header. */
export interface HeaderButton {
  icon: unknown;
  action?: unknown;
  scope: object | null;
}

type SharedPayload<Name extends string, Fields> = Record<Name, Fields>;

/** The data of the events, by event name. An event without data isn't listed. */
interface Payloads
  extends SharedPayload<`${'' | 'hotelShopper.'}${'error' | 'warning'}.display` | 'success.display', DisplayEvent>,
    SharedPayload<'popupYesNoQuestion.display' | 'kormex.showActivationWarning', QuestionEvent>,
    SharedPayload<
      'navigation.updateHeaderButton' | 'navigation.showMore',
      { arguments?: [icon?: unknown, action?: unknown, scope?: object] }
    >,
    // `pageID` is the element id of the visible page.
    SharedPayload<'mainRefresh' | `${'online' | 'offline'}.${'pnrlist' | 'login'}`, { pageID?: string }>,
    // In the events `login.ui.setInput...`, `messages` is the element id of a field on the login page. In
    // `login.ui.unsetLoginButtonProcessing`, it is the new state of the login button.
    SharedPayload<Extract<EventName, `login.ui.${string}`>, { messages: string }>,
    SharedPayload<`purchaseCondition.${'conditionLoading' | 'errorDuringLoad'}`, { code: string }>,
    SharedPayload<
      `purchaseConditions.${'standardPurchaseConditionsError' | 'miniRulesAvailable.loaded'}`,
      { messages?: ServerMessage[] | null; code?: string }
    > {
  navigate: { page: { pageId: PageId; forceReload?: boolean; data?: { hcs?: { state: { pageId: PageId } } } } };
  'navigation.updateTitle': { arguments?: [title?: string | null, options?: { button?: HeaderButton }] };
  'navigation.loaded': { path: PageId };
  storeValues: { messages: unknown[] };
  'login.error.ui.display': { messages: ServerMessage[] };

  'pnr.loading': { pnrInput?: object };
  'approval.loading': { travelApproverInput: object };
  flightStatusRequest: { args: { finalFseSegs: FlightsOfTrip[] } };

  'location.selected': { location: SearchPlace };
  'locationCode.selected': { location: LocationBean };
  'kormex.search.tripReasonSelected': { value: string };
  'hotelShopper.result': { input: HotelResult };
  'purchaseCondition.conditionLoaded': { obj: PurchaseCondition[]; code: string };
  'purchaseConditions.standardPurchaseConditionsAvailable': {
    args: { output?: PurchaseCondition[] | null; code?: string };
  };

  /** `obj` contains the changed trip plan. It is missing if nothing is left in the plan. */
  'summary.summaryDataLoaded': { obj?: { boundTripsToDisplay: BoundTrip[]; data?: TripPlan } };
  baggageSelectionForDisplay: { args: { priceForSelection: PricedBaggage } };
  'tripFinish.saveData': { keyData: CheckOutEntry };
  'engagementCode.loaded': Pick<ModelOf<'getProjectCodes'>, 'engagementCodes'>;
  'customFields.loaded': { customFields?: CustomFieldValue[] };
}

/**
 * The data of events whose name ends with ".loading": `messages` contains the texts that are shown while the page is
 * loading.
 */
type LoaderTexts<Name> = Name extends `${string}.loading` ? { messages?: string[] } : unknown;

export type EventName = keyof typeof moduleEvents;

/**
 * An event that the main module controller and the templates exchange. The name determines which other fields it has.
 */
export type ModuleEvent<Name extends EventName = EventName> = Name extends unknown
  ? { name: Name } & LoaderTexts<Name> & (Name extends keyof Payloads ? Payloads[Name] : unknown)
  : never;

/** The names of the events that can be raised without any other data. */
export type PlainEventName = {
  [Name in EventName]: { name: Name } extends ModuleEvent<Name> ? Name : never;
}[EventName];
