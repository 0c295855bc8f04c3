import { createOfflineMessages } from '#kormex/js/shared/offlineMessages';
import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { MessageBean } from '#vanto/modules/ProcessedResponse';
import type { Answer, AnswerModel } from './answers';

interface Content<Model> {
  model?: Model & AnswerModel;
  errors: ServerMessage[];
  warnings: ServerMessage[];
  fatalErrors: ServerMessage[];
}

/**
 * Whether a message was created by the framework. Its text is meant for developers, so travellers see a general text
 * instead.
 */
export const isOfFramework = ({ type }: MessageBean): boolean => type === 'HTTPERROR' || type === 'TYPEERROR';

const writeMessage = (message: MessageBean): string =>
  isOfFramework(message)
    ? kormex.appCtrl.getCtrl().getResourceSet().res.application.label.RequestExpired
    : message.localizedMessage;

/** Returns the errors and warnings of a response, to be shown on the next page. */
export const listMessages = ({ errors, warnings }: AnswerModel): ServerMessage[] => [
  ...(errors ?? []),
  ...(warnings ?? []),
];

/**
 * Returns the model and the messages of a response. Throws an error if a response was received but contains neither.
 */
export function readContent<Model>({ error, errorData, response, dropped }: Answer<Model>): Content<Model> {
  if (dropped) {
    const { res } = kormex.appCtrl.getCtrl().getResourceSet();
    return { errors: dropped === 'offline' ? createOfflineMessages(res) : [], warnings: [], fatalErrors: [] };
  }
  const bean = error ? errorData?.messageBean : response?.messageBean;
  if (error || bean) {
    const message = bean as MessageBean;
    const { code = '' } = message;
    return { errors: [{ localizedMessage: writeMessage(message), code, type: 'E' }], warnings: [], fatalErrors: [] };
  }
  const model = response?.model as Model & AnswerModel;
  return {
    model,
    errors: [...(model.errors ?? [])],
    warnings: model.warnings ?? [],
    fatalErrors: model.fatalErrors ?? [],
  };
}
