import { vi } from 'vitest';
import type { Application } from '../application';
import type { Connection } from './connection';
import { isShown, type Step } from './walk';

/**
 * Timeouts in milliseconds: `stepTimeout` for something that must happen, `attemptTimeout` for a step that may be
 * impossible.
 */
const stepTimeout = 30_000;
const attemptTimeout = 2000;

/**
 * An expression to evaluate in the page. True while the application is loading, rendering or waiting for a response.
 */
export const isBusy = `kormex.appCtrl._updatingLayout || kormex.appCtrl.isLoading || kormex.appCtrl.getCtrl()?.hasPendingRequests()
  || jQuery('#loader').is(':visible')`;

export const message = '.errorDialog .popup';
export const question = '.popupYesNoQuestionDialog';
const decision = '#confirmed button';

export type PatientTraveller = ReturnType<typeof createPatientTraveller>;

/**
 * Simulates a traveller who waits until the application is idle, and closes its messages. The traveller uses `phone`:
 * either `application` itself, or the travel pane of the mail client that is open in its page.
 */
export function createPatientTraveller(application: Application, phone: Application, connection: Connection) {
  const { page, closeMessage } = phone;
  const context = application.page.context();
  context.setDefaultTimeout(stepTimeout);
  /** The texts of the messages that the traveller has read. */
  const seenMessages: string[] = [];

  /**
   * Waits until the application is idle and no request is pending except a delayed one. With `isWaiting`, the
   * application may still be waiting for the delayed response.
   */
  async function waitUntilIdle(isWaiting = false): Promise<void> {
    const condition = isWaiting ? 'kormex.appCtrl._updatingLayout' : isBusy;
    // While the application restarts, there is no controller and the expression fails. Count that as busy.
    const isAtWork = (): Promise<unknown> => page.evaluate(condition).catch(() => !application.page.isClosed());
    let quietTimes = 0;
    const isQuiet = async (): Promise<boolean> => {
      quietTimes = connection.isOpen() || (await isAtWork()) ? 0 : quietTimes + 1;
      return quietTimes > 2;
    };
    await vi.waitUntil(isQuiet, { timeout: stepTimeout, interval: 20 }).catch(() => {
      throw new Error(`The application did not become idle. Messages shown: "${seenMessages.join('", "')}"`);
    });
  }

  /** Returns the texts of the visible messages and questions. */
  async function readVisibleMessages(): Promise<string[]> {
    const texts = await page.locator(`${message}, ${question}`).allInnerTexts();
    return texts.map((text) => text.replace(/\s+/g, ' ').trim());
  }

  async function recordMessages(): Promise<boolean> {
    const texts = await readVisibleMessages();
    seenMessages.push(...texts);
    return texts.length > 0;
  }

  /** Tries to take a step, and returns whether it was possible. Gives up after a short time. */
  async function attempt(step: Step): Promise<boolean> {
    context.setDefaultTimeout(attemptTimeout);
    const hasSucceeded = await step().then(
      () => true,
      (error) => {
        if (error.name !== 'TimeoutError') throw error;
        return false;
      },
    );
    context.setDefaultTimeout(stepTimeout);
    return hasSucceeded;
  }

  /** Closes the topmost message, if there is one. A question gets the given answer. */
  async function close(answer: 'Yes' | 'No'): Promise<void> {
    for (const button of ['.errorDialog .closeError', `.popupYesNoQuestion${answer}Btn`, decision]) {
      if (!(await page.isVisible(button))) continue;
      await attempt(() => page.tap(button));
      return;
    }
  }

  async function closeAllDialogs(): Promise<void> {
    for (let times = 0; times < 8; times++) {
      await waitUntilIdle();
      if (!(await recordMessages()) && !(await page.isVisible(decision))) return;
      await close('No');
    }
    throw new Error(`Messages keep appearing after they are closed. The last one: ${seenMessages.at(-1)}`);
  }

  const getCurrentPageId = (): Promise<string> => page.evaluate('kormex.appCtrl.pageEngine.currentPageId');

  /**
   * Repeats the step until `sign`, a page id or a selector, is shown. Closes messages, which may lead to another page.
   */
  async function repeatUntilShown(step: Step, sign: string): Promise<void> {
    for (;;) {
      let hasShownMessage = false;
      await step();
      const hasFinished = async (): Promise<boolean> => {
        await waitUntilIdle();
        if (!(await page.isVisible(message))) return hasShownMessage || isShown(phone, sign);
        hasShownMessage = true;
        await closeMessage();
        return false;
      };
      await vi.waitUntil(hasFinished, { timeout: stepTimeout });
      if (await isShown(phone, sign)) return;
    }
  }

  return {
    seenMessages,
    waitUntilIdle,
    readVisibleMessages,
    recordMessages,
    attempt,
    close,
    closeAllDialogs,
    getCurrentPageId,
    repeatUntilShown,
  };
}
