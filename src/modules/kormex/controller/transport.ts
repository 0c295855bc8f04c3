import { members } from '../../../vanto/global/members';
import type { Answer } from './answers';
import type { Controller } from './Controller';

/** Called with the answer first, then `args`; not at all when the request is refused. */
export interface AnswerCallback<Model = never> {
  // biome-ignore lint/suspicious/noExplicitAny: each caller names what it passes on
  fn: ((answer: Answer<Model>, args: any) => void) | string;
  scope?: object;
  args?: unknown;
}

/** Carries the server actions of the application. */
export const transport = members<Controller>()({
  /** The one way out: refuses while offline, and renews a session that has timed out instead of asking. */
  _submitJsonRequest<Model>(action: string, input: object | string, callback: AnswerCallback<Model>): void {
    this.submitJsonRequest(action, input, callback);
  },
});
