import { vi } from 'vitest';
import type { Application } from '../application';
import type { Line } from './line';
import { isThere, type Step } from './walk';

/** How long something that must come may take, and how long a traveller tries what is not in reach; in milliseconds. */
const patience = 30_000;
const impatience = 2000;

/** In the page. */
export const isBusy = `kormex.appCtrl._updatingLayout || kormex.appCtrl.isLoading || kormex.appCtrl.getCtrl()?.isWaiting()
  || jQuery('#loader').is(':visible')`;

export const message = '.errorDialog .popup';
export const question = '.popupYesNoQuestionDialog';
const decision = '#confirmed button';

export type PatientTraveller = ReturnType<typeof usePatientTraveller>;

/** Waits until the application is quiet, and reads each message before closing it. */
export function usePatientTraveller(application: Application, phone: Application, line: Line) {
  const { page, closeMessage } = phone;
  const context = application.page.context();
  context.setDefaultTimeout(patience);
  /** What the messages have said. */
  const told: string[] = [];

  /** Waits until nothing is under way but what is held back. With the flag, the application may wait for that. */
  async function settle(isWaiting = false): Promise<void> {
    const condition = isWaiting ? 'kormex.appCtrl._updatingLayout' : isBusy;
    // An application that starts anew has no controller yet
    const isAtWork = (): Promise<unknown> => page.evaluate(condition).catch(() => !application.page.isClosed());
    let quietTimes = 0;
    const isQuiet = async (): Promise<boolean> => {
      quietTimes = line.isOpen() || (await isAtWork()) ? 0 : quietTimes + 1;
      return quietTimes > 2;
    };
    await vi.waitUntil(isQuiet, { timeout: patience, interval: 20 }).catch(() => {
      throw new Error(`The application waits for ever, after the messages "${told.join('", "')}"`);
    });
  }

  /** The messages on the screen. */
  async function look(): Promise<string[]> {
    const texts = await page.locator(`${message}, ${question}`).allInnerTexts();
    return texts.map((text) => text.replace(/\s+/g, ' ').trim());
  }

  async function read(): Promise<boolean> {
    const texts = await look();
    told.push(...texts);
    return texts.length > 0;
  }

  /** Whether the step could be taken. What is not in reach is left. */
  async function attempt(step: Step): Promise<boolean> {
    context.setDefaultTimeout(impatience);
    const isTaken = await step().then(
      () => true,
      (error) => {
        if (error.name !== 'TimeoutError') throw error;
        return false;
      },
    );
    context.setDefaultTimeout(patience);
    return isTaken;
  }

  /** Closes the message on top, if there is one. */
  async function close(answer: 'Yes' | 'No'): Promise<void> {
    for (const button of ['.errorDialog .closeError', `.popupYesNoQuestion${answer}Btn`, decision]) {
      if (!(await page.isVisible(button))) continue;
      await attempt(() => page.tap(button));
      return;
    }
  }

  async function closeAll(): Promise<void> {
    for (let times = 0; times < 8; times++) {
      await settle();
      if (!(await read()) && !(await page.isVisible(decision))) return;
      await close('No');
    }
    throw new Error(`A message comes again and again: ${told.at(-1)}`);
  }

  const findPage = (): Promise<string> => page.evaluate('kormex.appCtrl.pageEngine.currentPageId');

  /** Takes the step until the page, or what the selector names, is there. A message may lead elsewhere. */
  async function take(step: Step, sign: string): Promise<void> {
    for (;;) {
      let isTold = false;
      await step();
      const isOver = async (): Promise<boolean> => {
        await settle();
        if (!(await page.isVisible(message))) return isTold || isThere(phone, sign);
        isTold = true;
        await closeMessage();
        return false;
      };
      await vi.waitUntil(isOver, { timeout: patience });
      if (await isThere(phone, sign)) return;
    }
  }

  return { told, settle, look, read, attempt, close, closeAll, findPage, take };
}
