import { createGeneralErrorMessage } from '#kormex/js/shared/ownMessages';
import { actionRules } from '#kormex/records/actions/actionRules';
import type { ActionName } from '#kormex/records/actions/ServerActions';
import { normaliseEmptyValues } from './normaliseEmptyValues';
import { isFrameworkMessage } from './readResponse';
import { hasExpectedShape } from './responseShapes';
import type { ActionResponse, ResponseTo } from './responses';

/**
 * Normalises the response to a server action. The response becomes an error if its data is malformed, or if it contains
 * neither the required data nor a message. An error that the booking site itself reports becomes a regular response
 * with a message.
 */
export function normaliseResponse<Name extends ActionName>(
  action: Name,
  rawResponse: ActionResponse,
): ResponseTo<Name> {
  const { error, errorData, response } = rawResponse;
  const { model, messageBean } = response ?? {};
  if (!error && !model && !messageBean && actionRules[action].allowsMissingModel)
    return { response: { model: {} } } as ResponseTo<Name>;
  if (error ? !errorData?.messageBean : !model && !messageBean) {
    const localizedMessage = vanto.modules.requestHandler.RequestHandler.HTTP_ERRORS_GENERAL;
    return {
      ...rawResponse,
      error: true,
      errorData: { messageBean: { code: 0, localizedMessage, type: 'HTTPERROR' } },
    };
  }
  if (error && errorData?.messageBean && !isFrameworkMessage(errorData.messageBean)) {
    return { response: { messageBean: errorData.messageBean } };
  }
  if (error || messageBean) return rawResponse as ResponseTo<Name>;
  if (hasExpectedShape(action, model)) return normaliseEmptyValues(rawResponse) as ResponseTo<Name>;
  kormex.appCtrl.logError(`The response to ${action} has an unexpected structure`);
  return { error: true, errorData: { messageBean: createGeneralErrorMessage() } };
}
