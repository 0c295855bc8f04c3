import { createOfflineMessages } from '#kormex/js/shared/offlineMessages';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { MessageBean } from '#vanto/modules/ProcessedResponse';
import type { ActionResponse, ResponseModel } from './responses';

interface Content<Model> {
  model?: Model & ResponseModel;
  errors: ServerMessage[];
  warnings: ServerMessage[];
  fatalErrors: ServerMessage[];
}

/**
 * Whether a message was created by the framework. Its text is meant for developers, so travellers see a general text
 * instead.
 */
export const isFrameworkMessage = ({ type }: MessageBean): boolean => type === 'HTTPERROR' || type === 'TYPEERROR';

const getMessageText = (message: MessageBean): string =>
  isFrameworkMessage(message)
    ? kormex.appCtrl.getCtrl().getResourceSet().res.application.label.RequestExpired
    : message.localizedMessage;

/** Returns the errors and warnings of a response, to be shown on the next page. */
export const listErrorsAndWarnings = ({ errors, warnings }: ResponseModel): ServerMessage[] => [
  ...(errors ?? []),
  ...(warnings ?? []),
];

/**
 * Returns the model and the messages of a response. Throws an error if a response was received but contains neither.
 */
export function readResponse<Model>({
  error,
  errorData,
  response,
  noResponseReason,
}: ActionResponse<Model>): Content<Model> {
  if (noResponseReason) {
    const { res } = kormex.appCtrl.getCtrl().getResourceSet();
    return { errors: noResponseReason === 'offline' ? createOfflineMessages(res) : [], warnings: [], fatalErrors: [] };
  }
  const bean = error ? errorData?.messageBean : response?.messageBean;
  if (error || bean) {
    const message = bean as MessageBean;
    const { code = '' } = message;
    return { errors: [{ localizedMessage: getMessageText(message), code, type: 'E' }], warnings: [], fatalErrors: [] };
  }
  const model = response?.model as Model & ResponseModel;
  return {
    model,
    errors: [...(model.errors ?? [])],
    warnings: model.warnings ?? [],
    fatalErrors: model.fatalErrors ?? [],
  };
}
