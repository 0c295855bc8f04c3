import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import { normaliseMessages } from './normaliseMessages';

type ResponseHandler = (response: ProcessedResponse) => void;

const doNothing = (): void => {};

const isLoaderShown = (): boolean => !!kormex.appCtrl?.isLoading || jQuery('#loader').is(':visible');

/**
 * Shows an error message if an exception would otherwise leave the traveller waiting. This is the case if the exception
 * occurs while a response is being handled, while a page is loading, or while the loader is visible and no response is
 * going to hide it.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.io.ExceptionReporter',
  $singleton: true,
  $dependencies: ['vanto.modules.RequestMgr'],
  $fields: {} as {
    _isHandlingResponse: boolean;
    /** Whether the traveller still has to be informed of a failure. */
    _hasUnreportedFailure: boolean;
  },
  $constructor: function () {
    this._isHandlingResponse = false;
    this._hasUnreportedFailure = false;
    vanto.modules.RequestMgr.wrapResponseHandler = (handleResponse) => this.wrapResponseHandler(handleResponse);
    vanto.core.Log.addAppender({
      $classpath: this.$classpath,
      ...{ $dispose: doNothing, debug: doNothing, info: doNothing, warn: doNothing },
      error: (_classpath, _text, _message, exception) => this.onException(exception),
    });
    addEventListener('error', ({ error }) => this.onException(error));
    addEventListener('unhandledrejection', ({ reason }) => this.onException(reason));
  },
  $prototype: {
    /**
     * Wraps the callback that receives the response to a request. If the callback throws an exception, the traveller is
     * informed.
     */
    wrapResponseHandler(handleResponse: ResponseHandler): ResponseHandler {
      return (response) => {
        const wasHandlingResponse = this._isHandlingResponse;
        this._isHandlingResponse = true;
        this.$callback(() => {
          normaliseMessages(response);
          handleResponse(response);
        });
        this._isHandlingResponse = wasHandlingResponse;
        this.reportFailure();
      };
    },

    onException(exception: unknown): void {
      if (!(exception instanceof Error)) return;
      if (this._isHandlingResponse || kormex.appCtrl?._updatingLayout) {
        this._hasUnreportedFailure = true;
      } else if (isLoaderShown()) {
        // The code that is still running may hide the loader or send a request, so check again afterwards.
        setTimeout(() => {
          this._hasUnreportedFailure ||= !kormex.appCtrl.getCtrl()?.hasPendingRequests() && isLoaderShown();
          this.reportFailure();
        });
      }
    },

    /**
     * Shows the failure message if an exception was noticed. Does nothing while a page is loading, because the message
     * would disappear with the old page. This method is called again when the new page is shown.
     */
    reportFailure(): void {
      const { appCtrl } = kormex;
      if (!this._hasUnreportedFailure || this._isHandlingResponse || appCtrl._updatingLayout) return;
      this._hasUnreportedFailure = false;
      appCtrl.getCtrl()?.showGeneralError();
    },

    /**
     * Cancels the failure message that `reportFailure` would show. Called when the traveller gets a more specific
     * message instead.
     */
    clearFailure(): void {
      this._hasUnreportedFailure = false;
    },
  },
});
