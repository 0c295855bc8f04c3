/*
 * Answers which flights of a trip have changed. The action takes a non-empty list of flights,
 * checks that each carries the id of the logged-in traveller, and looks it up in a fixed table of
 * delays and gates. The answer has one record per flight, in the order of the request, and one
 * flight with a wrong id fails the whole request.
 */
import * as v from 'valibot';
import type { FlightStatusRequest } from '#kormex/records/actions/TripActions';
import type { FlightChange } from '#kormex/records/FlightStatus';
import { filledText, recordLocator } from '../fields';
import { assertValid } from '../InvalidRequest';
import { getTravellerId } from '../records/login';
import { defineAction, type Topic } from '../Topic';

const airportCode = v.pipe(v.string(), v.regex(/^[A-Z]{3}$/));
const localTime = v.pipe(v.string(), v.regex(/^\d{12}$/));

const flightQuestion = v.strictObject({
  flightNumber: filledText,
  boardPoint: airportCode,
  offPoint: airportCode,
  departureTerminal: v.nullable(v.string()),
  arrivalTerminal: v.nullable(v.string()),
  departureGate: v.literal(''),
  departureDateTime: localTime,
  arrivalDateTime: localTime,
  departureLoc: filledText,
  arrivalLoc: filledText,
  carrier: filledText,
  recLoc: recordLocator,
  travelerId: filledText,
});

/** Flights that deviate from their timetable, with the delay in minutes or the new gate. */
const changes: Record<string, { delay: number } | { gate: string }> = {
  'BA 816': { delay: 35 },
  'KL 2010': { delay: 20 },
  'AF 7702': { gate: 'F42' },
};

function createFlightChange({ carrier, flightNumber, departureDateTime }: FlightStatusRequest): FlightChange | null {
  // The key is the carrier, a space and the flight number, as in "KL 2010". A flight that isn't in
  // the table has no change, which is an expected result and not an error.
  const change = changes[`${carrier} ${flightNumber}`];
  if (!change) return null;
  if ('gate' in change) return { status: 'GD', value: change.gate };
  const [hours, minutes] = [departureDateTime.slice(8, 10), departureDateTime.slice(10, 12)].map(Number);
  const time = hours * 60 + minutes + change.delay;
  // The hour wraps at midnight: a departure at 23:40 with a delay of 35 gives 1455 minutes, so
  // hour 0 and minute 15. The estimate has no date, so the change of day doesn't show in it.
  const estimatedDeparture = { hour: Math.floor(time / 60) % 24, minute: time % 60, minutesDifference: change.delay };
  return { status: 'DY', estimatedDeparture };
}

const getTripFlightInfo = defineAction('getTripFlightInfo', {
  input: v.strictObject({ fsePnrInput: v.pipe(v.array(flightQuestion), v.nonEmpty()) }),
  run: ({ fsePnrInput }, context) =>
    fsePnrInput.map((flight) => {
      assertValid(
        flight.travelerId === getTravellerId(context.traveller, context),
        "travelerId must be the traveller's id",
      );
      const change = createFlightChange(flight);
      // A flight without a change gets null here, not an empty list.
      return { pnrRec: flight.recLoc, departureDate: flight.departureDateTime, changes: change && [change] };
    }),
});

export const flightStatus: Topic = { actions: [getTripFlightInfo] };
