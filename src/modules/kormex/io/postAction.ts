/*
 * Posts a server action through the phone's native HTTP plugin and hands the unwrapped reply to
 * the caller. The URL comes from the configured URL service, while language, `OCTX` and usually
 * the site come from the page's own request parameters.
 */
import type { ActionName } from '#kormex/records/actions/ServerActions';
import type { NativeResponse } from '#types/phone';
import type { ActionResponse } from '../controller/server/responses';

interface Sender {
  $package: string;
  _session: { id?: string } | null;
}

/**
 * Compared with the full action name, including any "@" part.
 */
const activationActions: ActionName[] = ['activate', 'newActivation'];
const activationSite = 'OFSFJKVW';

/**
 * A missing parameter becomes an empty string.
 */
const getRequestParameter = (name: string): string => decodeURIComponent(vanto.modules.RequestMgr.getParam(name) ?? '');

function createActionUrl(module: string, action: string, sessionId: string): string {
  const { implementation, args } = vanto.modules.urlService.environment.UrlService.getUrlServiceCfg();
  const UrlService = Vanto.getClassRef(implementation) as typeof modules.kormex.KormExPatternURLCreationImpl;
  const service = new UrlService(...args);
  const url = service.createActionUrl(module, action, sessionId);
  service.$dispose();
  return url;
}

/**
 * Sends a server action of a module controller through the phone's own HTTP client. Passes the response to
 * `onResponse`, together with the session if the response contains one.
 */
export function postAction(
  sender: Sender,
  actionName: ActionName,
  input: object,
  onResponse: (response: ActionResponse, session?: { id: string }) => void,
): void {
  const [action, module = sender.$package] = actionName.split('@');
  const sessionId = sender._session?.id ?? '';
  const request = {
    url: createActionUrl(module, action, sessionId),
    session: sessionId,
    action,
    siteCode: activationActions.includes(actionName) ? activationSite : getRequestParameter('SITE'),
    language: getRequestParameter('LANGUAGE'),
    octx: getRequestParameter('OCTX'),
  };
  // The wrapped handler takes only the response, so the session reaches `onResponse` through this
  // variable, which must be set before `handleResponse` runs.
  let session: { id: string } | undefined;
  const handleResponse = modules.kormex.io.ExceptionReporter.wrapResponseHandler((response) =>
    onResponse(response as ActionResponse, session),
  );
  globalThis.plugins?.nativeHttpRequest?.post(request, input, (response) => {
    const { frameworkInfo, data } = (response ?? {}) as NativeResponse;
    session = frameworkInfo?.session;
    // A reply with `frameworkInfo` but no data still counts as a response; an empty or null reply
    // becomes an error.
    handleResponse(data || frameworkInfo ? { response: data } : { error: true });
  });
}
