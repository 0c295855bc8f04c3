/*
 * Builds a picture from nothing but the hotel's code and its stars, so no image files are needed.
 * The random numbers are derived from the code and a feature's name, and the coordinates are
 * computed upwards from the ground at y = 112.
 */
import { hotels } from '../hotels/hotels';
import { getPseudoRandomNumber } from '../timetable/chance';

const walls = ['#c9b79c', '#b5c0c9', '#cfa88f', '#a9b8a3', '#d6cdbf', '#9fb0bd'];
const roofs = ['#5b4a42', '#3f4d58', '#6b3b32', '#4a5a49'];

/** Draws the front of a hotel as an SVG image. Each hotel gets its own look, with one floor for each star. */
export function renderHotelPicture(code: string): string {
  // Gives a whole number from 0 to `count - 1`, as long as the random number is at least 0 and
  // below 1. The feature's name keeps the choices for one hotel independent of each other.
  const pickNumber = (feature: string, count: number): number =>
    Math.floor(getPseudoRandomNumber(code, feature) * count);
  const { stars } = hotels[code];
  const columns = 3 + pickNumber('columns', 2);
  const [wall, roof] = [walls[pickNumber('wall', walls.length)], roofs[pickNumber('roof', roofs.length)]];
  // Four stars give a height of 78 and a top of 34. The lowest windows then start at 34 + 8 + 3 *
  // 14 = 84 and end at 93, above the door at 98. This end is the same for any number of stars.
  const height = 22 + stars * 14;
  const top = 112 - height;
  const step = 84 / columns;
  const windows = Array.from({ length: stars }, (_floor, floor) =>
    Array.from({ length: columns }, (_column, column) => {
      const isLit = getPseudoRandomNumber(code, floor, column) > 0.6;
      const [x, y] = [18 + column * step + step / 2 - 5, top + 8 + floor * 14];
      return `<rect x="${x.toFixed(1)}" y="${y}" width="10" height="9" fill="${isLit ? '#ffe9a8' : '#44586a'}"/>`;
    }).join(''),
  ).join('');
  const shape =
    pickNumber('shape', 2) === 0
      ? `<path d="M14 ${top}L60 ${top - 16}L106 ${top}Z" fill="${roof}"/>`
      : `<rect x="14" y="${top - 6}" width="92" height="6" fill="${roof}"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120"><rect width="120" height="120" fill="#dfe8f0"/>${shape}<rect x="18" y="${top}" width="84" height="${height}" fill="${wall}"/>${windows}<rect x="52" y="98" width="16" height="14" fill="${roof}"/><rect y="112" width="120" height="8" fill="#8c9296"/></svg>`;
}
