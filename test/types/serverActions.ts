/**
 * This file is compiled but never run. The compiler must report an error for each marked line, and for no other line.
 */
import * as v from 'valibot';
import type { Controller } from '#kormex/controller/Controller';
import type { ResponseTo } from '#kormex/controller/server/responses';
import type { ActionRequest } from '#kormex/controller/server/transport';
import type { FlightStatusRequest } from '#kormex/records/actions/TripActions';
import { defineAction } from '#site/Topic';

declare const controller: Controller;
declare const flight: FlightStatusRequest;
const ignored = { fn(): void {} };
const trip = { recLoc: 'K7WQ2M', firstName: 'Anna', lastName: 'Whitfield' };

controller._submitJsonRequest(
  'retrieve',
  { ...trip, action: 'MODIFY' },
  { fn: ({ response }) => response?.model?.recLoc },
);
controller._submitJsonRequest('getTripFlightInfo', { fsePnrInput: [flight] }, ignored);

// @ts-expect-error There is no such action.
controller._submitJsonRequest('retreive', trip, ignored);
// @ts-expect-error Required fields are missing.
controller._submitJsonRequest('retrieve', { recLoc: 'K7WQ2M' }, ignored);
// @ts-expect-error The value of the field is invalid.
controller._submitJsonRequest('getPnrsList', { category: 'PLANED' }, ignored);
// @ts-expect-error Required fields of a login are missing, such as the site.
controller._submitJsonRequest('mobileLogin', { isAutologin: 'TRUE', loginName: 'AWHITFIELD' }, ignored);
// @ts-expect-error This action has no input.
controller._submitJsonRequest('mobileKeepAlive', trip, ignored);

const misspelt = { ...trip, acton: 'MODIFY' };
// @ts-expect-error An unknown field is an error even if the record comes from a variable.
controller._submitJsonRequest('retrieve', misspelt, ignored);
const flights = [{ ...flight, gate: 'F42' }];
// @ts-expect-error An unknown field is an error in a nested record, too.
controller._submitJsonRequest('getTripFlightInfo', { fsePnrInput: flights }, ignored);

// @ts-expect-error The callback expects the response of another action.
controller._submitJsonRequest('locout', { loginName: '' }, { fn(_answer: ResponseTo<'retrieve'>): void {} });
// @ts-expect-error The response has no such field.
controller._submitJsonRequest('retrieve', trip, { fn: ({ response }) => response?.model?.pnrsList });

// @ts-expect-error The request of a sub-module has the input of another action.
export const request: ActionRequest = { actionName: 'locout', actionInput: trip, actionCallback: ignored };

const pnr = v.string();
defineAction('pnrGlobalDelete', { input: v.strictObject({ pnr }), run: () => ({}) });
// @ts-expect-error The schema of the booking site lacks a field.
defineAction('pnrGlobalDelete', { input: v.strictObject({}), run: () => ({}) });
// @ts-expect-error The schema requires a field that the application can't send.
defineAction('pnrGlobalDelete', { input: v.strictObject({ pnr, reason: pnr }), run: () => ({}) });
defineAction('pnrGlobalDelete', {
  input: v.strictObject({ pnr }),
  // @ts-expect-error The response doesn't match the type that the application expects.
  run: () => ({ hotelCancellationInformations: [1] }),
});
