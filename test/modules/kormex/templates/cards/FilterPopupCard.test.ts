/*
 * Checks which entries FilterPopupCard shows for the current page and what a tap on them does.
 * showEntries sets the page id on the shared kormex.appCtrl, renders the card into an emptied body
 * and returns the entry texts, so a later tap acts on the card rendered last.
 */
import { expect, test, vi } from 'vitest';
import type { PageId } from '#kormex/cfg/PageId';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();

async function showEntries(page: PageId): Promise<string[]> {
  document.body.replaceChildren();
  Object.assign(kormex.appCtrl, { pageEngine: { currentPageId: page, $dispose() {} } });
  await screen.showCard('modules.kormex.templates.cards.cards.FilterPopupCard', screen.wrapper.getData());
  return screen.read('.filterPopup');
}

test('offers to filter a list, and to return to the trip summary while a trip is changed', async () => {
  expect(await showEntries('kormex/outbound')).toEqual(['Filter / Sort']);
  screen.tap('.filterPopup');
  expect(screen.opened).toEqual(['kormex/filter']);
  screen.wrapper.setIsRebooking(true);
  expect(await showEntries('kormex/webBookingDetails')).toEqual(['Back To Trip Summary', 'Modify trip']);
  screen.tap('.filterPopup');
  // The list of opened pages accumulates, so the page from the first tap is still at its front.
  expect(screen.opened).toEqual(['kormex/filter', 'kormex/summary']);
});

// The action is given once as the name of a method on scope and once as a function; neither may
// open a page.
test.each(['filter', vi.fn()])('on a hotel list, the filter entry calls the hotel search', async (action) => {
  const scope = { filter: vi.fn() };
  screen.wrapper.getData().valueToSave = ['Hotels', { button: { icon: null, action, scope } }];
  await showEntries('kormex/hotel/multi');
  screen.tap('.filterPopup');
  expect(typeof action === 'string' ? scope.filter : action).toHaveBeenCalledOnce();
  expect(screen.opened).toEqual([]);
});
