import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import { createGeneralMessage } from '../js/shared/generalMessage';
import { isRecord, isText } from '../js/shared/shapes';

const isReadable = (message: unknown): boolean => isRecord(message) && isText(message.localizedMessage);

/** The code stays, as it may mean something without a text. */
function mendError(message: unknown): unknown {
  if (isReadable(message)) return message;
  const general = createGeneralMessage();
  return { ...general, ...(isRecord(message) && message), localizedMessage: general.localizedMessage };
}

const saysSomething = (message: unknown): boolean => isRecord(message) && !!(message.code || message.localizedMessage);

/**
 * Makes an answer's messages what their types say. Whatever stands in the place of errors is an error; where none of them
 * says anything, the answer has `errorData`, too. A warning that can't be read is left out, since the action itself was
 * done.
 */
export function mendMessages(answer: ProcessedResponse<unknown>): void {
  const { response, errorData } = answer;
  const { messageBean, model: given }: Record<string, unknown> = isRecord(response) ? response : {};
  const model = isRecord(given) ? given : {};
  const refusals = [messageBean, model.errors, model.fatalErrors].flat().filter(Boolean);
  for (const part of [response, errorData]) {
    if (isRecord(part) && part.messageBean) part.messageBean = mendError(part.messageBean);
  }
  if (refusals.length > 0 && !refusals.some(saysSomething)) answer.errorData = { messageBean: createGeneralMessage() };
  for (const name of ['errors', 'fatalErrors'])
    if (name in model) model[name] = model[name] ? [model[name]].flat().filter(Boolean).map(mendError) : null;
  if (model.warnings != null) model.warnings = [model.warnings].flat().filter(isReadable);
}
