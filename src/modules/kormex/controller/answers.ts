import { members } from '../../../vanto/global/members';
import type { ProcessedResponse } from '../../../vanto/modules/ProcessedResponse';
import type { ServerMessage } from '../ServerMessage';
import type { Controller } from './Controller';

/** What every answer of the booking site may hold beside its own data. */
export interface AnswerModel {
  errors?: ServerMessage[] | null;
  warnings?: ServerMessage[] | null;
  fatalErrors?: ServerMessage[] | null;
  pageTicket?: string | null;
}

/** An answer as the callback of a server action gets it; the caller may add what to do after an error. */
export interface Answer<Model = object> extends ProcessedResponse<{ model?: (Model & AnswerModel) | null }> {
  errorCallback?: unknown;
  hasErrorCallback?: boolean;
}

export const answers = members<Controller>()({
  /** Shows the messages of an answer and gives its model; without one the caller has nothing to do. */
  __handleResponse<Model>(processed: Answer<Model>): (Model & AnswerModel) | null | undefined {
    return processed.response?.model;
  },
});
