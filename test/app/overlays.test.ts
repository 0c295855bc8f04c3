import { expect, test } from 'vitest';
import { useApplication } from './application';

const application = useApplication();

test('a message, the loader and a question: each covers what was there', async () => {
  const { page } = application;
  await application.start();
  await page.waitForSelector('#splashImage', { state: 'hidden' });
  const raise = (event: object): Promise<unknown> =>
    page.evaluate(`kormex.appCtrl.getCtrl().raiseEvent(${JSON.stringify(event)})`);
  /** What a finger meets in the corners and in the middle of the screen. */
  const findTop = (): Promise<string[]> =>
    page.evaluate(`[...new Set([[10, 10], [195, 350], [380, 690]].map(([x, y]) => {
      const top = document.elementFromPoint(x, y).closest('.errorDialog, #loader, .popupYesNoQuestionContainer, body');
      return top.id || top.className;
    }))]`);

  await raise({ name: 'error.display', messages: [{ localizedMessage: 'No such trip', code: 'xxx', type: 'E' }] });
  expect(await findTop()).toEqual(['filter dialog errorDialog']);
  await raise({ name: 'search.loading', messages: ['Searching'] });
  expect(await findTop()).toEqual(['loader']);
  await raise({ name: 'popupYesNoQuestion.display', message: 'Leave?', callbackYes: 'load', callbackNo: 'load' });
  expect(await findTop()).toEqual(['popupYesNoQuestionContainer']);
  await raise({ name: 'close.message' });
  expect(await findTop()).toEqual(['viewport-wrapper']);
});
