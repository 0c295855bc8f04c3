/*
 * Tests the choice of a project code and, where the site demands it, an activity code. The
 * look-ups and the final `engagementCodesFlow` call are replaced by mocks on the controller, so a
 * test plays the booking site itself: it stores data in the wrapper and raises the event that
 * announces it. Site settings and a preselected code have to be in place before the page is shown.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { createTestScreen } from '#test/modules/kormex/screen';

const screen = createTestScreen();
const choose = vi.fn();
const lookUp = vi.fn();
const bridge = { label: 'P-2041', value: 'P-2041', description: 'Harbour bridge' };
/**
 * Label and value differ here, unlike in `bridge`, so mixing up the two fields would be noticed.
 */
const tunnel = { label: 'P-2050', value: '2050', description: 'Harbour tunnel' };

beforeEach(async () => {
  // The mocks live as long as the module, so calls from an earlier test would break the "exactly
  // once" checks.
  vi.clearAllMocks();
  await screen.logInAs('AWHITFIELD');
  Object.assign(screen.controller, {
    engagementCodesFlow: choose,
    autoCompleteEngagementCode: lookUp,
    autoCompleteActivityCode: vi.fn(),
  });
});

const setProjectCodeSetting = (SITE_ENABLE_PROJECT_CODE: string): void =>
  screen.wrapper.setMockedSiteParameters({ ...screen.wrapper.getSiteParameters(), SITE_ENABLE_PROJECT_CODE });

function type(text: string): void {
  const field = document.querySelector('input') as HTMLInputElement;
  field.value = text;
  field.dispatchEvent(new Event('input', { bubbles: true }));
}

test('a project code is looked up while the traveller types, and can be selected', async () => {
  await screen.showPage('kormex/engagement');
  // Keyboards with word completion add a space after the word.
  type('ha ');
  // The trailing space doesn't count: "ha " has two letters and triggers nothing, while "har " is
  // looked up as "har".
  expect(lookUp).not.toHaveBeenCalled();
  type('har ');
  expect(lookUp).toHaveBeenCalledExactlyOnceWith('har');
  screen.wrapper.raiseEvent({ name: 'engagementCode.loaded', engagementCodes: [bridge] });
  expect(screen.read('.foundCodes')).toEqual(['1 Result']);
  screen.wrapper.raiseEvent({ name: 'engagementCode.loaded', engagementCodes: [bridge, tunnel] });
  expect(screen.read('.foundCodes')).toEqual(['2 Results']);
  screen.tap('.codeRow:nth-of-type(2)');
  expect(screen.wrapper.getEngagementCode()).toEqual(tunnel);
  expect(screen.opened).toEqual(['kormex/engagementCode']);
});

test.each(['kormex/engagement', 'kormex/customField'] as const)(
  'the page "%s" reports a failed look-up as an error, not as an empty result',
  async (pageId) => {
    // Deleting the mock from the object uncovers the inherited method, which then fails because
    // the app is reported as offline.
    Reflect.deleteProperty(screen.controller, 'autoCompleteEngagementCode');
    kormex.appCtrl.isOnline = () => false;
    await screen.showPage(pageId);
    expect(screen.read('.foundCodes, .foundValues')).toEqual(['No Result']);
    type('har');
    expect(screen.read('.foundCodes, .foundValues')).toEqual([
      'The search could not be carried out. Please try again.',
    ]);
  },
);

test('a project code is enough if the site requires no activity code', async () => {
  setProjectCodeSetting('NO_ACTIVITY');
  await screen.showPage('kormex/engagementCode');
  screen.tap('#engagementConfirmButton');
  // Without a project code, the button must not continue the flow.
  expect(choose).not.toHaveBeenCalled();
  screen.wrapper.setEngagementCode(bridge);
  await screen.showPage('kormex/engagementCode');
  expect(screen.read('dt')).toEqual(['Engagement Code']);
  screen.tap('#engagementConfirmButton');
  expect(choose).toHaveBeenCalledExactlyOnceWith({ projectCode: 'P-2041' });
});

test('an activity code of the project can be selected after the booking site has returned the list', async () => {
  setProjectCodeSetting('ACTIVITY');
  screen.wrapper.setEngagementCode(bridge);
  await screen.showPage('kormex/engagementCode');
  screen.tap('#activityCode');
  // The first tap requests the list; the popup stays closed until the list has arrived.
  expect(screen.read('#popup')).toEqual([]);
  expect(screen.controller.autoCompleteActivityCode).toHaveBeenCalledExactlyOnceWith('P-2041');
  screen.wrapper.setActivityCodes([{ label: 'A1', description: 'Site visit' }]);
  screen.wrapper.raiseEvent({ name: 'activityCode.loaded' });
  // Closing the popup by its mask selects nothing, so confirming still has no effect where an
  // activity code is required.
  screen.tap('#mask');
  screen.tap('#engagementConfirmButton');
  expect(choose).not.toHaveBeenCalled();
  // The list is known by now, so this tap opens the popup without another request.
  screen.tap('#activityCode');
  screen.tap('#popup .codeRow');
  expect(screen.read('#activityCode')).toEqual(['A1 Site visit']);
  screen.tap('#engagementConfirmButton');
  expect(choose).toHaveBeenCalledExactlyOnceWith({ projectCode: 'P-2041', activityCode: 'A1' });
});

test('shows a message for a project without activity codes', async () => {
  setProjectCodeSetting('ACTIVITY');
  screen.wrapper.setEngagementCode(bridge);
  await screen.showPage('kormex/engagementCode');
  // An empty list is an answer too, and must lead to a message rather than an empty popup.
  screen.wrapper.setActivityCodes([]);
  screen.wrapper.raiseEvent({ name: 'activityCode.loaded' });
  expect(screen.read('[role=status]')).toEqual([
    'This engagement code has no activity codes. Please choose another one.',
  ]);
});
