import type * as v from 'valibot';
import type { ResponseModel } from '#kormex/controller/server/responses';
import type { ActionName, InputOf, ModelOf } from '#kormex/records/actions/ServerActions';
import type { WithoutExtras } from '#kormex/records/actions/WithoutExtras';
import { assertValid, parseWithSchema } from './InvalidRequest';
import { Refusal } from './Refusal';
import type { Booking, Login, Session } from './Sessions';
import type { SiteClient } from './SiteClient';
import type { SiteState } from './SiteState';

/** The context in which a request is processed: the site, the session and the global parameters. */
export interface RequestContext {
  site: SiteState;
  /** The host name under which the site is reached, followed by the port if there is one. */
  host: string;
  session: Session;
  /** The values of the global parameters SITE and LANGUAGE. */
  siteCode: string;
  language: string;
}

export type TravellerContext = RequestContext & Login;

export interface Action {
  name: ActionName;
  /** Returns the data of the response, or throws a `Refusal`. */
  run(input: unknown, context: RequestContext): object;
}

/**
 * A group of related server actions. `demo` contains functions that return the data for the response files of the demo
 * mode, by file name.
 */
export interface Topic {
  actions: Action[];
  demo?: Record<string, (client: SiteClient) => object>;
}

interface ActionDefinition<Name extends ActionName, Input, Context> {
  /** The schema of the action's input. The type rejects fields that `ServerActions` doesn't define for this action. */
  input: v.GenericSchema<unknown, Input> & NoInfer<v.GenericSchema<unknown, WithoutExtras<Input, InputOf<Name>>>>;
  run(input: Input, context: Context): ModelOf<Name> & Pick<ResponseModel, 'warnings'>;
}

interface BookingFlowOptions {
  /**
   * Set if the action is part of the booking flow. If its input contains a `pageTicket`, this must be the last one
   * issued. A "step" returns a new ticket, which makes the previous one invalid. After a "look", the previous ticket
   * stays valid.
   */
  bookingFlowRole?: 'step' | 'look';
  /** Set if the action changes the trip plan without being a step of the booking flow. */
  changesPlan?: true;
}

/** Defines an action that can be used without a login. If it depends on the parameter SITE, `run` has to check it. */
export function definePublicAction<Name extends ActionName, Input extends InputOf<Name>>(
  name: Name,
  { input: schema, run }: ActionDefinition<Name, Input, RequestContext>,
): Action {
  return { name, run: (input, context) => run(parseWithSchema<Input>(schema, input), context) };
}

export function requireLogin({ session: { login }, siteCode, language }: RequestContext): Login {
  if (!login) throw new Refusal(3001);
  assertValid(siteCode === login.siteCode, `SITE must be the site of the login, ${login.siteCode}`);
  assertValid(language === login.traveller.language, `LANGUAGE must be the traveller's, ${login.traveller.language}`);
  return login;
}

/**
 * Returns the parts of the booking state that are compared when a request is repeated. If any of them has changed, the
 * request is processed again.
 */
const getStateToCompare = ({ pageTicket, tripPlan, hotelSearch, packages }: Booking): unknown[] => [
  pageTicket,
  tripPlan,
  hotelSearch,
  packages,
];

/**
 * Processes a request, unless it repeats the last one and the state from `getStateToCompare` is still the same. In that
 * case, returns the same response again. The application may repeat a request because the response was lost.
 */
function runUnlessRepeated<Model>(request: string, booking: Booking, run: () => Model): Model {
  const { lastStep } = booking;
  const currentState = getStateToCompare(booking);
  const isRepeated =
    lastStep?.request === request && lastStep.state.every((part, index) => part === currentState[index]);
  if (isRepeated) return lastStep.model as Model;
  const model = run();
  booking.lastStep = { request, model, state: getStateToCompare(booking) };
  return model;
}

/** Defines an action that requires a login. */
export function defineAction<Name extends ActionName, Input extends InputOf<Name>>(
  name: Name,
  {
    input: schema,
    run,
    bookingFlowRole: role,
    changesPlan,
  }: ActionDefinition<Name, Input, TravellerContext> & BookingFlowOptions,
): Action {
  return definePublicAction<Name, Input>(name, {
    input: schema,
    run(input, context) {
      const login = requireLogin(context);
      const { booking } = login;
      const runWithPageTicket = () => {
        if (!role) return run(input, { ...context, ...login });
        const sentTicket = 'pageTicket' in input ? input.pageTicket : null;
        assertValid(!sentTicket || sentTicket === booking.pageTicket, 'pageTicket is stale');
        const model = run(input, { ...context, ...login });
        if (role === 'step' || !booking.pageTicket) booking.pageTicket = context.site.sessions.issuePageTicket();
        return { ...model, pageTicket: booking.pageTicket };
      };
      return changesPlan || role === 'step'
        ? runUnlessRepeated(JSON.stringify([name, input]), booking, runWithPageTicket)
        : runWithPageTicket();
    },
  });
}
