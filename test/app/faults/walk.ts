import { findTraveller } from '#site/data/travellers';
import type { Application } from '../application';
import { isPage } from '../steps';

export type Step = () => Promise<unknown>;

/** How a test takes the steps of a road that ask the booking site. */
export interface Pace {
  /**
   * Takes the step until the page, or what the selector names, is there. After a failure the traveller may have gone back,
   * and comes again by the other step.
   */
  go(sign: string, step: Step, comeAgain?: Step): Promise<void>;
  /** The same for what opens without its answer, too, and is closed again. */
  goOften(sign: string, open: Step, close: Step): Promise<void>;
}

export interface Traveller extends Application, Pace {
  /** Types into a field of suggestions until there is one. */
  find(sign: string, field: string, text: string, comeAgain?: Step): Promise<void>;
  /** On a search form: finds the place to go to. */
  findArrival(text: string, searchPage?: string): Promise<void>;
  logIn(loginName: string, firstPage: string): Promise<void>;
}

/** A way through the application, on which its actions are sent. */
export type Walk = (traveller: Traveller) => Promise<void>;

/** Whether the page of that name, or what the selector names, is there. */
export const isThere = ({ page }: Application, sign: string): Promise<boolean> =>
  sign.startsWith('kormex/') ? page.evaluate<boolean>(isPage(sign)) : page.isVisible(sign);

export function createTraveller(phone: Application, pace: Pace): Traveller {
  const { page, submitLogin, waitForPage } = phone;
  const { go } = pace;
  const find: Traveller['find'] = (sign, field, text, comeAgain) =>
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
    ...pace,
    find,
    async findArrival(text, searchPage = 'kormex/search') {
      const open = (): Promise<void> => page.tap('#sharedSearchPanel .OnerowInput >> nth=1');
      await open();
      await waitForPage('kormex/to');
      await find('#wrapper .OnerowInput', '#writtenLocation', text, open);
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
