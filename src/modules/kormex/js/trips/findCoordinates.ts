import { isRecord, readJson } from '../shared/shapes';

type Coordinates = [latitude: number, longitude: number];

interface Found {
  resourceSets: { resources?: { point: { coordinates: Coordinates } }[] }[];
}

/** How long the map service may take, in milliseconds. */
const patience = 5000;

const isFound = (answer: unknown): answer is Found => isRecord(answer) && Array.isArray(answer.resourceSets);

function readCoordinates(text: string): Coordinates | null {
  const [place] = readJson<Found>(text, isFound)?.resourceSets[0]?.resources ?? [];
  const coordinates = place?.point?.coordinates;
  return coordinates?.every(Number.isFinite) ? coordinates : null;
}

/** Asks the map service where an address lies. After a failure, or when it takes too long, the answer is null. */
export function findCoordinates(address: string, key: string, use: (coordinates: Coordinates | null) => void): void {
  const request = new XMLHttpRequest();
  request.open('GET', `https://${locationHost}/REST/v1/Locations?${new URLSearchParams({ key, q: address })}`);
  request.timeout = patience;
  request.onloadend = () => use(request.status === 200 ? readCoordinates(request.responseText) : null);
  request.send();
}
