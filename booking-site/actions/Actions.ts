import type { Session } from '../sessions';

/** Who asks. */
export interface Call {
  /** Host name, and port, under which the site was reached. */
  host: string;
  session: Session;
}

/** Action name to what makes the model of its answer. */
export type Actions = Record<string, (input: never, call: Call) => object>;
