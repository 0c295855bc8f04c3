import { createGeneralMessage } from '#kormex/js/shared/generalMessage';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { isModelOf } from './answerShapes';
import type { Answer, AnswerTo } from './answers';
import { dropGaps } from './dropGaps';
import { isOfFramework } from './readContent';

/**
 * Normalises the response to a server action. The response becomes an error if its data is malformed, or if it contains
 * neither the required data nor a message. An error that the booking site itself reports becomes a regular response
 * with a message.
 */
export function completeAnswer<Name extends ActionName>(action: Name, answer: Answer): AnswerTo<Name> {
  const { error, errorData, response } = answer;
  const { model, messageBean } = response ?? {};
  if (!error && !model && !messageBean && actionRules[action].needsNoModel)
    return { response: { model: {} } } as AnswerTo<Name>;
  if (error ? !errorData?.messageBean : !model && !messageBean) {
    const localizedMessage = vanto.modules.requestHandler.RequestHandler.HTTP_ERRORS_GENERAL;
    return { ...answer, error: true, errorData: { messageBean: { code: 0, localizedMessage, type: 'HTTPERROR' } } };
  }
  if (error && errorData?.messageBean && !isOfFramework(errorData.messageBean)) {
    return { response: { messageBean: errorData.messageBean } };
  }
  if (error || messageBean) return answer as AnswerTo<Name>;
  if (isModelOf(action, model)) return dropGaps(answer) as AnswerTo<Name>;
  kormex.appCtrl.logError(`The answer to ${action} has another shape than it should`);
  return { error: true, errorData: { messageBean: createGeneralMessage() } };
}
