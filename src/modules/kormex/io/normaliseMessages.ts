import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import { createGeneralErrorMessage } from '../js/shared/ownMessages';
import { isNonEmptyString, isRecord } from '../js/shared/shapes';
import { tooManyBags } from '../records/messageCodes';

const hasReadableText = (message: unknown): boolean => isRecord(message) && isNonEmptyString(message.localizedMessage);

/** Adds a general text to an error that has no readable text. If the error has a code, the code is preserved. */
function normaliseErrorMessage(message: unknown): unknown {
  if (hasReadableText(message)) return message;
  const general = createGeneralErrorMessage();
  return { ...general, ...(isRecord(message) && message), localizedMessage: general.localizedMessage };
}

const hasCodeOrText = (message: unknown): boolean => isRecord(message) && !!(message.code || message.localizedMessage);

/** Returns a warning as a record. The booking site may send only the code `tooManyBags` instead. */
const readWarning = (warning: unknown): unknown => (warning === tooManyBags ? { code: warning } : warning);

/** Whether a warning has readable text, or matters without it because it prevents bags from being added. */
const isRelevantWarning = (warning: unknown): boolean =>
  hasReadableText(warning) || (isRecord(warning) && String(warning.code) === tooManyBags);

/**
 * Repairs the error and warning messages of a response, so that they match their types. Errors without readable text
 * get a general message. Most warnings without readable text are removed, because a warning doesn't mean that the
 * action has failed.
 */
export function normaliseMessages(processedResponse: ProcessedResponse<unknown>): void {
  const { response, errorData } = processedResponse;
  const { messageBean, model: rawModel }: Record<string, unknown> = isRecord(response) ? response : {};
  const model = isRecord(rawModel) ? rawModel : {};
  const errorMessages = [messageBean, model.errors, model.fatalErrors].flat().filter(Boolean);
  for (const part of [response, errorData]) {
    if (isRecord(part) && part.messageBean) part.messageBean = normaliseErrorMessage(part.messageBean);
  }
  if (errorMessages.length > 0 && !errorMessages.some(hasCodeOrText))
    processedResponse.errorData = { messageBean: createGeneralErrorMessage() };
  for (const name of ['errors', 'fatalErrors'])
    if (name in model)
      model[name] = model[name] ? [model[name]].flat().filter(Boolean).map(normaliseErrorMessage) : null;
  if (model.warnings != null) model.warnings = [model.warnings].flat().map(readWarning).filter(isRelevantWarning);
}
