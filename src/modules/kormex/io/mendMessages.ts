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

/**
 * Makes an answer's messages what their types say. Whatever stands in the place of errors is an error; a warning that
 * can't be read is left out, since the action itself was done.
 */
export function mendMessages({ response, errorData }: ProcessedResponse<unknown>): void {
  for (const part of [response, errorData]) {
    if (isRecord(part) && part.messageBean) part.messageBean = mendError(part.messageBean);
  }
  const model = isRecord(response) && response.model;
  if (!isRecord(model)) return;
  for (const name of ['errors', 'fatalErrors']) {
    const messages = [model[name]].flat().filter(Boolean);
    if (name in model) model[name] = model[name] ? messages.map(mendError) : null;
  }
  if (model.warnings != null) model.warnings = [model.warnings].flat().filter(isReadable);
}
