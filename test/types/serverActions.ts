/** Compiled, never run: each marked line must be refused. */
import * as v from 'valibot';
import type { Controller } from '#kormex/controller/Controller';
import type { AnswerTo } from '#kormex/controller/server/answers';
import type { ActionRequest } from '#kormex/controller/server/transport';
import type { FlightQuestion } from '#kormex/records/actions/TripActions';
import { defineAction } from '#site/Topic';

declare const controller: Controller;
declare const flight: FlightQuestion;
const ignored = { fn(): void {} };
const trip = { recLoc: 'K7WQ2M', firstName: 'Anna', lastName: 'Whitfield' };

controller._submitJsonRequest(
  'retrieve',
  { ...trip, action: 'MODIFY' },
  { fn: ({ response }) => response?.model?.recLoc },
);
controller._submitJsonRequest('getTripFlightInfo', { fsePnrInput: [flight] }, ignored);

// @ts-expect-error no such action
controller._submitJsonRequest('retreive', trip, ignored);
// @ts-expect-error a field is missing
controller._submitJsonRequest('retrieve', { recLoc: 'K7WQ2M' }, ignored);
// @ts-expect-error a field has a wrong value
controller._submitJsonRequest('getPnrsList', { category: 'PLANED' }, ignored);
// @ts-expect-error a login without its site
controller._submitJsonRequest('mobileLogin', { isAutologin: 'TRUE', loginName: 'AWHITFIELD' }, ignored);
// @ts-expect-error an action without input
controller._submitJsonRequest('mobileKeepAlive', trip, ignored);

const misspelt = { ...trip, acton: 'MODIFY' };
// @ts-expect-error a field too many, also in a variable
controller._submitJsonRequest('retrieve', misspelt, ignored);
const flights = [{ ...flight, gate: 'F42' }];
// @ts-expect-error and deep inside
controller._submitJsonRequest('getTripFlightInfo', { fsePnrInput: flights }, ignored);

// @ts-expect-error the callback of another action
controller._submitJsonRequest('locout', { loginName: '' }, { fn(_answer: AnswerTo<'retrieve'>): void {} });
// @ts-expect-error the answer has no such field
controller._submitJsonRequest('retrieve', trip, { fn: ({ response }) => response?.model?.pnrsList });

// @ts-expect-error a sub-module's request with the input of another action
export const request: ActionRequest = { actionName: 'locout', actionInput: trip, actionCallback: ignored };

const pnr = v.string();
defineAction('pnrGlobalDelete', { input: v.strictObject({ pnr }), run: () => ({}) });
// @ts-expect-error the site's schema lacks a field
defineAction('pnrGlobalDelete', { input: v.strictObject({}), run: () => ({}) });
// @ts-expect-error it takes a field that the application cannot send
defineAction('pnrGlobalDelete', { input: v.strictObject({ pnr, reason: pnr }), run: () => ({}) });
defineAction('pnrGlobalDelete', {
  input: v.strictObject({ pnr }),
  // @ts-expect-error the site's answer is not the model
  run: () => ({ hotelCancellationInformations: [1] }),
});
