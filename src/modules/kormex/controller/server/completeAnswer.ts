import { createGeneralMessage } from '#kormex/js/shared/generalMessage';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { isModelOf } from './answerShapes';
import type { Answer, AnswerTo } from './answers';
import { isOfFramework } from './readContent';

export const hasContent = (data: Answer['response']): boolean => !!(data?.model || data?.messageBean);

/**
 * An answer without a model, or a failure without a message, came to nothing; a model of another shape is a failure, too.
 * What the site itself has refused is answered, whichever client has asked it.
 */
export function completeAnswer<Name extends ActionName>(action: Name, answer: Answer): AnswerTo<Name> {
  const { error, errorData, response } = answer;
  if (error ? !errorData?.messageBean : !hasContent(response)) {
    const localizedMessage = vanto.modules.requestHandler.RequestHandler.HTTP_ERRORS_GENERAL;
    return { ...answer, error: true, errorData: { messageBean: { code: 0, localizedMessage, type: 'HTTPERROR' } } };
  }
  if (error && errorData?.messageBean && !isOfFramework(errorData.messageBean)) {
    return { response: { messageBean: errorData.messageBean } };
  }
  if (error || response?.messageBean || isModelOf(action, response?.model)) return answer as AnswerTo<Name>;
  kormex.appCtrl.logError(`The answer to ${action} has another shape than it should`);
  return { error: true, errorData: { messageBean: createGeneralMessage() } };
}
