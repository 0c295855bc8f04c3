import { createGeneralMessage } from '#kormex/js/shared/generalMessage';
import { isRecord } from '#kormex/js/shared/shapes';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { isModelOf } from './answerShapes';
import type { Answer, AnswerTo } from './answers';
import { dropGaps } from './dropGaps';
import { isOfFramework } from './readContent';

export const hasContent = (data: Answer['response']): boolean => !!(data?.model || data?.messageBean);

/**
 * Brings an answer into its usual form. One without the model that its caller reads, or a failure without a message, came
 * to nothing; a model of another shape is a failure, too. What the site itself has refused is answered, whichever client
 * has asked it.
 */
export function completeAnswer<Name extends ActionName>(action: Name, given: Answer): AnswerTo<Name> {
  const { error, errorData, response } = given;
  const isRead = !actionRules[action].needsNoModel || isRecord(response?.model) || !!response?.messageBean;
  const answer = error || isRead ? given : { response: { model: {} } };
  if (error ? !errorData?.messageBean : !hasContent(answer.response)) {
    const localizedMessage = vanto.modules.requestHandler.RequestHandler.HTTP_ERRORS_GENERAL;
    return { ...answer, error: true, errorData: { messageBean: { code: 0, localizedMessage, type: 'HTTPERROR' } } };
  }
  if (error && errorData?.messageBean && !isOfFramework(errorData.messageBean)) {
    return { response: { messageBean: errorData.messageBean } };
  }
  if (error || response?.messageBean) return answer as AnswerTo<Name>;
  if (isModelOf(action, answer.response?.model)) return dropGaps(answer) as AnswerTo<Name>;
  kormex.appCtrl.logError(`The answer to ${action} has another shape than it should`);
  return { error: true, errorData: { messageBean: createGeneralMessage() } };
}
