import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import { mendMessages } from './mendMessages';

type Receiver = (answer: ProcessedResponse) => void;

const ignore = (): void => {};

const isLoaderShown = (): boolean => !!kormex.appCtrl?.isLoading || jQuery('#loader').is(':visible');

/**
 * Shows an error message if an exception would otherwise leave the traveller waiting. This is the case if the exception
 * occurs while a response is being handled, while a page is loading, or while the loader is visible and no response is
 * going to hide it.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.io.AnswerGuard',
  $singleton: true,
  $dependencies: ['vanto.modules.RequestMgr'],
  $fields: {} as {
    _isHandlingAnswer: boolean;
    /** Whether the traveller still has to be informed of a failure. */
    _hasFailed: boolean;
  },
  $constructor: function () {
    this._isHandlingAnswer = false;
    this._hasFailed = false;
    vanto.modules.RequestMgr.expectAnswer = (receive) => this.expectAnswer(receive);
    vanto.core.Log.addAppender({
      $classpath: this.$classpath,
      ...{ $dispose: ignore, debug: ignore, info: ignore, warn: ignore },
      error: (_classpath, _text, _message, exception) => this.notice(exception),
    });
    addEventListener('error', ({ error }) => this.notice(error));
    addEventListener('unhandledrejection', ({ reason }) => this.notice(reason));
  },
  $prototype: {
    /**
     * Wraps the callback that receives the response to a request. If the callback throws an exception, the traveller is
     * informed.
     */
    expectAnswer(receive: Receiver): Receiver {
      return (answer) => {
        const wasHandling = this._isHandlingAnswer;
        this._isHandlingAnswer = true;
        this.$callback(() => {
          mendMessages(answer);
          receive(answer);
        });
        this._isHandlingAnswer = wasHandling;
        this.tell();
      };
    },

    notice(exception: unknown): void {
      if (!(exception instanceof Error)) return;
      if (this._isHandlingAnswer || kormex.appCtrl?._updatingLayout) {
        this._hasFailed = true;
      } else if (isLoaderShown()) {
        // The code that is still running may hide the loader or send a request, so check again afterwards.
        setTimeout(() => {
          this._hasFailed ||= !kormex.appCtrl.getCtrl()?.isWaiting() && isLoaderShown();
          this.tell();
        });
      }
    },

    /**
     * Shows the failure message if an exception was noticed. Does nothing while a page is loading, because the message
     * would disappear with the old page. This method is called again when the new page is shown.
     */
    tell(): void {
      const { appCtrl } = kormex;
      if (!this._hasFailed || this._isHandlingAnswer || appCtrl._updatingLayout) return;
      this._hasFailed = false;
      appCtrl.getCtrl()?.showFailure();
    },

    /**
     * Cancels the failure message that `tell` would show. Called when the traveller gets a more specific message
     * instead.
     */
    forget(): void {
      this._hasFailed = false;
    },
  },
});
