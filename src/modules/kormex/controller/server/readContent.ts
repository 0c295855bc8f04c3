import type { ServerMessage } from '#kormex/records/ServerMessage';
import type { MessageBean } from '#vanto/modules/ProcessedResponse';
import type { Answer, AnswerModel } from './answers';

interface Content<Model> {
  model?: Model & AnswerModel;
  errors: ServerMessage[];
  warnings: ServerMessage[];
  fatalErrors: ServerMessage[];
}

/** Where no answer can be used, the framework describes that for developers. */
function writeMessage({ type, localizedMessage }: MessageBean): string {
  const isOfFramework = type === 'HTTPERROR' || type === 'TYPEERROR';
  return isOfFramework
    ? kormex.appCtrl.getCtrl().getResourceSet().res.application.label.RequestExpired
    : localizedMessage;
}

/** Fails on an answer that holds neither data nor a message. */
export function readContent<Model>({ error, errorData, response }: Answer<Model>): Content<Model> {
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
