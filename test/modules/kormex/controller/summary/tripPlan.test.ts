import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { SessionData } from '#kormex/controller/SessionData';
import { createMainController, startMainController } from '#test/modules/kormex/mainController';

let main: ReturnType<typeof createMainController>;
const submit = vi.fn();
const loadPage = vi.fn();

beforeAll(startMainController);
beforeEach(() => {
  vi.clearAllMocks();
  main = createMainController();
  main.controller._submitJsonRequest = submit;
  main.controller.bookingCtrl = { clearBackupData: vi.fn() } as never;
  kormex.appCtrl.load = loadPage;
});

const kept = { departureDate: '2027/01/31 08:00:00' } as never;

test.each<[SessionData, boolean, string | undefined]>([
  [{ searchInput: kept }, false, '2027/01/31 08:00:00'],
  [{ searchInput: kept }, true, '2014/10/14 20:53:42'],
  [{ searchType: 'HOTEL' }, false, '2014/10/14 20:53:42'],
  [{ searchType: 'AIR' }, false, undefined],
])('with %j a trip plan is dropped, by force %s', (data, isForced, departureDate) => {
  Object.assign(main.controller.data, { priceList: [], pageTicket: 'T1', isRebooking: true, ...data });
  main.wrapper.deleteTripPlan(isForced, true);
  expect(main.wrapper.getPriceList()).toBeNull();
  expect(submit.mock.lastCall?.[1].departureDate).toBe(departureDate);
  if (departureDate) {
    expect(loadPage).not.toHaveBeenCalled();
    const [, , callback] = submit.mock.lastCall as [string, object, { fn: () => void }];
    const errors = [{ code: '8107', localizedMessage: 'No plan', type: 'E' }];
    main.controller.$callback(callback, { response: { model: { errors } } });
    expect([main.wrapper.getPageTicket(), main.wrapper.getIsRebooking()]).toEqual([null, false]);
  }
  expect(loadPage).toHaveBeenCalledExactlyOnceWith('kormex/search');
});
