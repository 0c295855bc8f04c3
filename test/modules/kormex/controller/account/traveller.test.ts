/*
 * Checks what a user change on the controller keeps and what it drops. The first test fills the
 * wrapper and the application controller with search and approval data, then sets users in turn on
 * one controller. The second creates a new controller for each count, so the recent places it
 * finds must outlive a controller.
 */
import { beforeAll, expect, test } from 'vitest';
import { addRecentPlace, readRecentPlaces } from '#kormex/js/shared/recentPlaces';
import type { User } from '#kormex/records/User';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';

beforeAll(startMainController);

test('search results and approvals are kept if the same traveller logs in again, and cleared for another traveller', () => {
  const { controller, wrapper } = createMainController();
  const { appCtrl } = kormex;
  const logIn = (userId: string): void => controller.__setUser({ userId, communityId: 'C' } as User);
  // Reads the values afresh on each call. The checks use truthiness, so the empty arrays and
  // objects stored below count as present.
  const findTraces = (): unknown[] => [
    wrapper.getOutbounds(),
    wrapper.fareDetails,
    wrapper.getData().firstBounds,
    appCtrl.getSingleApprovalData(),
    appCtrl.getCacheDataByKey('ClassicSearchAvailabilityMaster'),
  ];
  logIn('ANNA');
  wrapper.setControllerData({ fareGroups: [], recommendations: [], boundNumber: 0 }, 'outbounds');
  wrapper.fareDetails = { outBoundData: {}, inBoundData: {}, moreFares: [] } as never;
  Object.assign(wrapper.getData(), { firstBounds: [], errorDialogOpen: true, messageGroups: [] });
  appCtrl.setSingleApprovalData({});
  appCtrl.addCache('ClassicSearchAvailabilityMaster', []);
  logIn('ANNA');
  expect(findTraces().every(Boolean)).toBe(true);
  logIn('MARCUS');
  expect(findTraces().some(Boolean)).toBe(false);
  // An open error message stays, together with its message groups, which determine what happens when it is closed.
  expect(wrapper.getData()).toMatchObject({ errorDialogOpen: true, messageGroups: [] });
});

test('recent places are kept after a demo and a restart of the application, but not for another traveller', () => {
  const countRecentPlaces = (userId: string, isDemo = false): number => {
    const { controller } = createMainController();
    controller.__loadLanguageTexts = () => {};
    kormex.appCtrl.setDemoMode(isDemo);
    controller.__setUser({ userId, communityId: 'C' } as User);
    if (isDemo) controller.exitDemo();
    return readRecentPlaces('AIR').length;
  };
  countRecentPlaces('ANNA');
  addRecentPlace('AIR', { locationCode: 'OSL', cityName: 'Oslo' } as never);
  // The counts run from left to right: the demo starts and ends first, then ANNA is counted again,
  // then MARCUS. The demo count is 1 because exitDemo runs before the places are read.
  expect([countRecentPlaces('DEMO', true), countRecentPlaces('ANNA'), countRecentPlaces('MARCUS')]).toEqual([1, 1, 0]);
});
