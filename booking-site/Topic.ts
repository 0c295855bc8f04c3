import type * as v from 'valibot';
import type { AnswerModel } from '#kormex/controller/server/answers';
import type { ActionName, InputOf, ModelOf } from '#kormex/records/actions/ServerActions';
import type { WithoutExtras } from '#kormex/records/actions/WithoutExtras';
import { Refusal } from './Refusal';
import type { Booking, Login, Session } from './Sessions';
import type { SiteState } from './SiteState';
import { demand, readBySchema } from './Violation';
import type { Visitor } from './Visitor';

/** Who asks. */
export interface Call {
  site: SiteState;
  /** Host name, and port, under which the site is reached. */
  host: string;
  session: Session;
  /** The global parameters SITE and LANGUAGE. */
  siteCode: string;
  language: string;
}

export type TravellerCall = Call & Login;

export interface Action {
  name: ActionName;
  /** Gives the model of the answer, or throws a refusal. */
  answer(input: unknown, call: Call): object;
}

/** Actions that belong together, and what the demo mode gets in their place, by the name of the packaged file. */
export interface Topic {
  actions: Action[];
  demo?: Record<string, (visitor: Visitor) => object>;
}

interface Definition<Name extends ActionName, Input, Caller> {
  /** What the real site takes. It has no field that the table of actions lacks. */
  input: v.GenericSchema<unknown, Input> & NoInfer<v.GenericSchema<unknown, WithoutExtras<Input, InputOf<Name>>>>;
  run(input: Input, call: Caller): ModelOf<Name> & Pick<AnswerModel, 'warnings'>;
}

interface PartOfBooking {
  /**
   * The action belongs to the booking flow: a `pageTicket` in its input must be the last one given. A "step" answers
   * with a new ticket, and none before that one counts; a "look" leaves the last one good.
   */
  booking?: 'step' | 'look';
  /** It changes the trip plan without being a step. */
  changesPlan?: true;
}

/** An action that needs no login; it checks SITE itself. */
export function defineOpenAction<Name extends ActionName, Input extends InputOf<Name>>(
  name: Name,
  { input: schema, run }: Definition<Name, Input, Call>,
): Action {
  return { name, answer: (input, call) => run(readBySchema<Input>(schema, input), call) };
}

export function requireLogin({ session: { login }, siteCode, language }: Call): Login {
  if (!login) throw new Refusal(3001);
  demand(siteCode === login.siteCode, `SITE must be that of the login, ${login.siteCode}`);
  demand(language === login.traveller.language, `LANGUAGE must be the traveller's, ${login.traveller.language}`);
  return login;
}

/** What would make the same request mean something else. */
const listState = ({ pageTicket, basket, hotelSearch, packages }: Booking): unknown[] => [
  pageTicket,
  basket,
  hotelSearch,
  packages,
];

/** A phone that has not heard the answer may ask again, and gets the same one while nothing has happened since. */
function answerOnce<Model>(request: string, booking: Booking, answer: () => Model): Model {
  const { lastStep: last } = booking;
  const before = listState(booking);
  const isAgain = last?.request === request && last.state.every((part, index) => part === before[index]);
  if (isAgain) return last.model as Model;
  const model = answer();
  booking.lastStep = { request, model, state: listState(booking) };
  return model;
}

/** An action for a traveller who is logged in. */
export function defineAction<Name extends ActionName, Input extends InputOf<Name>>(
  name: Name,
  { input: schema, run, booking: role, changesPlan }: Definition<Name, Input, TravellerCall> & PartOfBooking,
): Action {
  return defineOpenAction<Name, Input>(name, {
    input: schema,
    run(input, call) {
      const login = requireLogin(call);
      const { booking } = login;
      const answer = () => {
        if (!role) return run(input, { ...call, ...login });
        const sent = 'pageTicket' in input ? input.pageTicket : null;
        demand(!sent || sent === booking.pageTicket, 'pageTicket is stale');
        const model = run(input, { ...call, ...login });
        if (role === 'step' || !booking.pageTicket) booking.pageTicket = call.site.sessions.issueTicket();
        return { ...model, pageTicket: booking.pageTicket };
      };
      return changesPlan || role === 'step' ? answerOnce(JSON.stringify([name, input]), booking, answer) : answer();
    },
  });
}
