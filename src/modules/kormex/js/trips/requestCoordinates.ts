import { isRecord, parseJson } from '../shared/shapes';

type Coordinates = [latitude: number, longitude: number];

interface LocationResponse {
  resourceSets: { resources?: { point: { coordinates: Coordinates } }[] }[];
}

/** The time limit for a response from the map service, in milliseconds. */
const responseTimeout = 5000;

const isLocationResponse = (response: unknown): response is LocationResponse =>
  isRecord(response) && Array.isArray(response.resourceSets);

function parseCoordinates(text: string): Coordinates | null {
  const [place] = parseJson<LocationResponse>(text, isLocationResponse)?.resourceSets[0]?.resources ?? [];
  const coordinates = place?.point?.coordinates;
  return coordinates?.every(Number.isFinite) ? coordinates : null;
}

/**
 * Requests the coordinates of an address from the map service. Calls `callback` with null after a failure or a timeout.
 */
export function requestCoordinates(
  address: string,
  key: string,
  callback: (coordinates: Coordinates | null) => void,
): void {
  const request = new XMLHttpRequest();
  request.open('GET', `https://${locationHost}/REST/v1/Locations?${new URLSearchParams({ key, q: address })}`);
  request.timeout = responseTimeout;
  request.onloadend = () => callback(request.status === 200 ? parseCoordinates(request.responseText) : null);
  request.send();
}
