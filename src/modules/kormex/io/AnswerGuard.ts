import type { ProcessedResponse } from '#vanto/modules/ProcessedResponse';
import { mendMessages } from './mendMessages';

type Receiver = (answer: ProcessedResponse) => void;

const ignore = (): void => {};

const isLoaderShown = (): boolean => !!kormex.appCtrl?.isLoading || jQuery('#loader').is(':visible');

/**
 * Sees to it that no exception leaves the traveller waiting. It hears of each one, whoever has caught it, as all of them
 * end in a log or at the window. One counts when it comes while an answer is handled, while a page is drawn, or under a
 * loader that no answer is going to end.
 */
export default Vanto.classDefinition({
  $classpath: 'modules.kormex.io.AnswerGuard',
  $singleton: true,
  $dependencies: ['vanto.modules.RequestMgr'],
  $fields: {} as {
    _isHandlingAnswer: boolean;
    /** The traveller is still to be told. */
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
    /** Gives the function that takes the answer of a request, whichever client sends it. */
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
        // What has failed may still go on to send its request, or to end the loader
        setTimeout(() => {
          this._hasFailed ||= !kormex.appCtrl.getCtrl()?.isWaiting() && isLoaderShown();
          this.tell();
        });
      }
    },

    /** A page that is on its way would take the message away, so that waits for it. */
    tell(): void {
      const { appCtrl } = kormex;
      if (!this._hasFailed || this._isHandlingAnswer || appCtrl._updatingLayout) return;
      this._hasFailed = false;
      appCtrl.getCtrl()?.showFailure();
    },

    /** The traveller has been told in other words. */
    forget(): void {
      this._hasFailed = false;
    },
  },
});
