import { findTraveller } from '#site/data/travellers';
import type { Application } from '../application';
import { createPageCondition } from '../steps';

export type Step = () => Promise<unknown>;

/** How a test takes those steps that send requests to the booking site. */
export interface StepRunner {
  /**
   * Takes the step until `sign`, a page id or a selector, is shown. If the traveller goes back after a failure,
   * `comeAgain` returns to the page or overlay of the step.
   */
  go(sign: string, step: Step, comeAgain?: Step): Promise<void>;
  /** Like `go`, for something that opens even if its request fails. Closes it again. */
  goOften(sign: string, open: Step, close: Step): Promise<void>;
}

export interface Traveller extends Application, StepRunner {
  /** Types the text into a search field until a suggestion is shown. */
  searchForSuggestion(sign: string, field: string, text: string, comeAgain?: Step): Promise<void>;
  /** On a search form, selects the first place suggested for the text as the destination. */
  searchAndSelectArrival(text: string, searchPage?: string): Promise<void>;
  logIn(loginName: string, firstPage: string): Promise<void>;
}

/** A path through the application, as the steps that a traveller takes. */
export type Walk = (traveller: Traveller) => Promise<void>;

/** Whether the page with this id, or an element that matches this selector, is shown. */
export const isShown = ({ page }: Application, sign: string): Promise<boolean> =>
  sign.startsWith('kormex/') ? page.evaluate<boolean>(createPageCondition(sign)) : page.isVisible(sign);

export function createTraveller(phone: Application, stepRunner: StepRunner): Traveller {
  const { page, submitLogin, waitForPage } = phone;
  const { go } = stepRunner;
  const searchForSuggestion: Traveller['searchForSuggestion'] = (sign, field, text, comeAgain) =>
    go(
      sign,
      async () => {
        await page.fill(field, text.slice(0, -1));
        await page.press(field, text.slice(-1));
      },
      comeAgain,
    );
  return {
    ...phone,
    ...stepRunner,
    searchForSuggestion,
    async searchAndSelectArrival(text, searchPage = 'kormex/search') {
      const open = (): Promise<void> => page.tap('#sharedSearchPanel .OnerowInput >> nth=1');
      await open();
      await waitForPage('kormex/to');
      await searchForSuggestion('#wrapper .OnerowInput', '#writtenLocation', text, open);
      await page.tap('#wrapper .OnerowInput');
      await waitForPage(searchPage);
    },
    async logIn(loginName, firstPage) {
      await page.evaluate('localStorage.clear()').catch(() => {});
      await phone.start();
      const { activationCode } = findTraveller(loginName);
      await go(firstPage, () => submitLogin({ activationCode }));
    },
  };
}
