/*
 * Tells a logged-in traveller which of the asked flights deviate from their plan, by looking each
 * one up in a fixed table. Answers keep the order of the questions, and a flight that isn't in the
 * table gets null as its changes.
 */
import type { FlightChange, FlightStatus } from '#kormex/records/FlightStatus';
import { requireTraveller } from '../sessions';
import type { Actions, Call } from './Actions';

interface FlightQuestion {
  recLoc: string;
  carrier: string;
  flightNumber: string;
  /** "202701051015". */
  departureDateTime: string;
}

/** Flights that don't keep to their plan: minutes of delay, or another gate. */
const changes: Record<string, { delay: number } | { gate: string }> = {
  'BA 816': { delay: 35 },
  'AF 7702': { gate: 'F42' },
};

function writeChange({ carrier, flightNumber, departureDateTime }: FlightQuestion): FlightChange | null {
  const change = changes[`${carrier} ${flightNumber}`];
  if (!change) return null;
  if ('gate' in change) return { status: 'GD', value: change.gate };
  // Positions 8 to 11 hold the time: "202701051015" gives 10 and 15.
  const [hours, minutes] = [departureDateTime.slice(8, 10), departureDateTime.slice(10, 12)].map(Number);
  // Counted in minutes since midnight: 10:15 with a delay of 35 is 615 + 35 = 650, so 10:50. Past
  // midnight the hour wraps, 23:40 becoming 0:15, and the answer doesn't mention the new day.
  const time = hours * 60 + minutes + change.delay;
  const estimatedDeparture = { hour: Math.floor(time / 60) % 24, minute: time % 60, minutesDifference: change.delay };
  return { status: 'DY', estimatedDeparture };
}

export const flightStatus = {
  getTripFlightInfo({ fsePnrInput }: { fsePnrInput: FlightQuestion[] }, { session }: Call): FlightStatus[] {
    requireTraveller(session);
    return fsePnrInput.map((question) => {
      const change = writeChange(question);
      return { pnrRec: question.recLoc, departureDate: question.departureDateTime, changes: change && [change] };
    });
  },
} satisfies Actions;
