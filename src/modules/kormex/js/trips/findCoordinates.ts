import { isRecord, readJson } from '../shared/shapes';

type Coordinates = [latitude: number, longitude: number];

interface Found {
  resourceSets: { resources?: { point: { coordinates: Coordinates } }[] }[];
}

/** The time limit for a response from the map service, in milliseconds. */
const patience = 5000;

const isFound = (answer: unknown): answer is Found => isRecord(answer) && Array.isArray(answer.resourceSets);

function readCoordinates(text: string): Coordinates | null {
  const [place] = readJson<Found>(text, isFound)?.resourceSets[0]?.resources ?? [];
  const coordinates = place?.point?.coordinates;
  return coordinates?.every(Number.isFinite) ? coordinates : null;
}

/** Requests the coordinates of an address from the map service. Calls `use` with null after a failure or a timeout. */
export function findCoordinates(address: string, key: string, use: (coordinates: Coordinates | null) => void): void {
  const request = new XMLHttpRequest();
  request.open('GET', `https://${locationHost}/REST/v1/Locations?${new URLSearchParams({ key, q: address })}`);
  request.timeout = patience;
  request.onloadend = () => use(request.status === 200 ? readCoordinates(request.responseText) : null);
  request.send();
}
