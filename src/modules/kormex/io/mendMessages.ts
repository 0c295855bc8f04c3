import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import { createGeneralMessage } from '../js/shared/generalMessage';
import { isRecord, isText } from '../js/shared/shapes';

const isReadable = (message: unknown): boolean => isRecord(message) && isText(message.localizedMessage);

/** Adds a general text to an error that has no readable text. If the error has a code, the code is preserved. */
function mendError(message: unknown): unknown {
  if (isReadable(message)) return message;
  const general = createGeneralMessage();
  return { ...general, ...(isRecord(message) && message), localizedMessage: general.localizedMessage };
}

const saysSomething = (message: unknown): boolean => isRecord(message) && !!(message.code || message.localizedMessage);

/**
 * Repairs the error and warning messages of a response, so that they match their types. Errors without a readable text
 * get a general one. Warnings without a readable text are removed, because a warning doesn't mean that the action has
 * failed.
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
