import type { ServerResponse } from 'node:http';
import { bodies, type CarModel } from '../data/cars';

/** The SVG paths of each type of car. `body` is the outline above the sill, from the rear to the front. */
const shapes: Record<CarModel['body'], { body: string; windows: string; colour: string }> = {
  hatchback: {
    body: 'M24 74V60Q25 52 32 50L44 33Q47 29 54 29H92Q99 29 104 34L120 50L142 54Q150 56 150 64V74Z',
    windows: 'M41 49L50 36H72V49ZM77 36H91Q96 36 99 39L109 49H77Z',
    colour: '#8b2f2f',
  },
  estate: {
    body: 'M18 74V52L26 33Q28 29 34 29H92Q99 29 104 34L120 50L144 54Q152 56 152 64V74Z',
    windows: 'M28 48L34 36H48V48ZM52 36H73V48H52ZM77 36H91Q96 36 99 39L108 48H77Z',
    colour: '#3f5f78',
  },
  suv: {
    body: 'M20 72V46L28 26Q30 21 36 21H94Q101 21 105 27L119 44L142 48Q150 50 150 58V72Z',
    windows: 'M31 43L37 29H50V43ZM54 29H74V43H54ZM78 29H92Q97 29 99 33L107 43H78Z',
    colour: '#5d6b52',
  },
};

const renderWheel = (x: number): string =>
  `<circle cx="${x}" cy="74" r="12" fill="#2b2b2b"/><circle cx="${x}" cy="74" r="6" fill="#b9bec2"/>`;

function renderCarPicture(bodyType: CarModel['body']): string {
  const { body, windows, colour } = shapes[bodyType];
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 170 100"><rect width="170" height="100" fill="#e9eef2"/><rect y="84" width="170" height="16" fill="#c5cbcf"/><path d="${body}" fill="${colour}"/><path d="${windows}" fill="#dcebf4"/>${renderWheel(50)}${renderWheel(124)}</svg>`;
}

/** Responds to requests for a picture of a car, such as "/cars/suv.svg". Returns false for any other URL. */
export function sendCarPicture({ pathname }: URL, response: ServerResponse): boolean {
  const bodyType = bodies.find((body) => pathname === `/cars/${body}.svg`);
  if (!bodyType) return false;
  response.writeHead(200, { 'Content-Type': 'image/svg+xml; charset=utf-8' }).end(renderCarPicture(bodyType));
  return true;
}
