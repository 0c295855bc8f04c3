/**
 * The icons of the default skin as SVG markup, on an area of 16 by 16 pixels. They consist of lines and filled shapes.
 */

const defaultColor = '#615e55';
/**
 * The line attributes sit on a group, so every element in `body` inherits them. Without
 * `fill="none"`, closed paths and circles would be filled black, which is the default in SVG.
 */
const drawStrokes = (color: string, body: string): string =>
  `<g fill="none" stroke="${color}" stroke-width="1.5" stroke-linecap="round" stroke-linejoin="round">${body}</g>`;
/**
 * One path can hold several separate strokes, each starting with its own M. The round line ends
 * turn a tiny stroke such as `v.1` into a dot about 1.5 wide, as under the exclamation mark in
 * `error`.
 */
const drawLine = (path: string, color = defaultColor): string => drawStrokes(color, `<path d="${path}"/>`);
const drawFilledPath = (path: string, color = defaultColor): string => `<path fill="${color}" d="${path}"/>`;
/**
 * The stroke is centred on the radius, so a ring reaches 0.75 further out. With centre 6.5 and
 * radius 4.5, it covers 1.25 to 11.75.
 */
const drawRing = (x: number, y: number, radius: number, color = defaultColor): string =>
  drawStrokes(color, `<circle cx="${x}" cy="${y}" r="${radius}"/>`);
const drawDot = (x: number, y: number, radius: number, color = defaultColor): string =>
  `<circle cx="${x}" cy="${y}" r="${radius}" fill="${color}"/>`;
/**
 * The scale applies to the drawing before the shift, so `x` and `y` are in units of the final
 * icon. With a shift of 6 and a scale of 0.62, the coordinate 16 lands at 6 + 9.92 = 15.92. Lines
 * get thinner too, from 1.5 to 0.93.
 */
const transformIcon = (body: string, x: number, y: number, scale: number): string =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${body}</g>`;

/**
 * images.ts has its own constants for its colours, so a change here affects only the icons.
 */
const red = '#c60000';
const green = '#2e8b3a';
const blue = '#2f6093';
const amber = '#e69500';

/**
 * The disc must come first, because later SVG elements are painted over earlier ones. It covers 1
 * to 15 in both directions.
 */
const drawDiscWithSymbol = (color: string, path: string): string => drawDot(8, 8, 7, color) + drawLine(path, 'white');

/**
 * The signs that the zoom icons add are centred on 6.5, so they must move along with the ring.
 */
const lens = drawRing(6.5, 6.5, 4.5) + drawLine('M10 10l4.3 4.3');
const box = drawLine('M2.5 2.5h11v11h-11z');
/**
 * Each `t` mirrors the control point of the curve before it, so crests and troughs alternate. Four
 * pieces of 3.25 lead from 1.5 to 14.5.
 */
const waves = drawLine('M1.5 13q1.6-2 3.25 0t3.25 0 3.25 0 3.25 0');
/**
 * In `010 5.6`, the first two digits are the arc flags 0 and 1, followed by the end point 0 5.6.
 */
const parking = drawLine('M6 13V3h3.2a2.7 2.7 0 010 5.6H6');
const plane = drawFilledPath(
  'M8 1c.8 0 1.2 1 1.2 2v3l5.3 3.3v1.5L9.2 9.3V12l2 1.6v1.2L8 14l-3.2.8v-1.2l2-1.6V9.3l-5.3 1.5V9.3L6.8 6V3c0-1 .4-2 1.2-2z',
  blue,
);
const train =
  drawLine('M4.5 1.5h7q1.5 0 1.5 1.5v6.5q0 2-2 2H5q-2 0-2-2V3q0-1.5 1.5-1.5zM3 6.5h10M5 12l-1.5 2.5M11 12l1.5 2.5') +
  drawDot(5.8, 9, 0.9) +
  drawDot(10.2, 9, 0.9);
/**
 * The copies cover 0 to 9.92 and 6 to 15.92, so they fit into 16 pixels but overlap in the middle,
 * where the second one is on top.
 */
const drawDoubleIcon = (icon: string): string => transformIcon(icon, 0, 0, 0.62) + transformIcon(icon, 6, 6, 0.62);

/**
 * images.ts looks up the names of its icon sets here and throws an error if a name is absent or
 * its markup is empty. It crops each drawing to the icon size of the set without scaling it, so a
 * smaller size would cut off the right and bottom edges.
 */
export const icons: Record<string, string> = {
  amn_air: drawLine('M8 1.5v13M2.4 4.75l11.2 6.5M13.6 4.75L2.4 11.25M6 2.5l2 2 2-2M6 13.5l2-2 2 2', blue),
  amn_bar: drawLine('M2.5 2.5h11L8 8.5zM8 8.5v5M5 13.8h6'),
  amn_bus: drawLine('M1.8 5.5h12.4v8H1.8zM5.8 5.5v-2.7h4.4v2.7M1.8 9h12.4'),
  amn_chi: drawRing(8, 4, 2.3) + drawLine('M8 6.5v4M4 8h8M8 10.5l-2.7 4M8 10.5l2.7 4'),
  amn_gym: drawLine('M5 8h6M4.8 4v8M11.2 4v8M2.2 6v4M13.8 6v4'),
  amn_lau: drawLine('M2.8 1.5h10.4v13H2.8zM5 4h1.5') + drawRing(8, 9.3, 2.8),
  amn_mee: drawRing(4.8, 5, 2) + drawRing(11.2, 5, 2) + drawLine('M1.5 13q0-4 3.3-4t3.2 4q0-4 3.2-4t3.3 4z'),
  amn_par: parking,
  amn_pch: transformIcon(parking, -3, 0, 1) + drawDot(11.8, 11, 3.4, amber) + drawLine('M11.8 9.6v2.8', 'white'),
  amn_pet:
    drawDot(3.2, 7.2, 1.5) +
    drawDot(6.2, 4, 1.6) +
    drawDot(9.8, 4, 1.6) +
    drawDot(12.8, 7.2, 1.5) +
    drawFilledPath('M8 7.2c2 0 4 2.6 4 4.5 0 2.4-2.4 1.8-4 1.8s-4 .6-4-1.8c0-1.9 2-4.5 4-4.5z'),
  amn_res: drawLine('M4.5 1.5v13M2.3 1.5v3.2q0 2.2 2.2 2.2t2.2-2.2V1.5M12.2 14.5v-13q-2.7 1-2.7 5v2.8h2.7'),
  amn_roo: drawLine('M1.5 12.8h13M2.8 10.5a5.2 5.2 0 0110.4 0zM8 5V3.5'),
  amn_saf: drawLine('M1.8 2.5h12.4v10.2H1.8zM4 13v1.5M12 13v1.5M8 7.6l1.5-1.5') + drawRing(8, 7.6, 2.7),
  amn_sea: drawDot(11, 4, 2.5, amber) + waves + transformIcon(waves, 0, -3.7, 1),
  amn_spa: drawLine(
    'M8 2c2.4 2.6 2.4 7 0 11.5C5.6 9 5.6 4.6 8 2zM8 13.5q-6 0-6.5-6 3 0 4.7 2M8 13.5q6 0 6.5-6-3 0-4.7 2',
  ),
  amn_swi: drawDot(12, 5.8, 1.7) + drawLine('M2 9.5L6.5 5l4 4.5') + waves,
  amn_wif: drawLine('M1.5 6.3a9.3 9.3 0 0113 0M4 9a5.7 5.7 0 018 0') + drawDot(8, 12, 1.6),
  info: drawDiscWithSymbol(blue, 'M8 7.5v4M8 4.5v.1'),
  fire: drawFilledPath(
    'M8.5 1c.5 3 4.5 4.5 4.5 8.5a5 5 0 01-10 0c0-2.3 1.3-3.5 2.3-4.7.1 1.5.6 2.2 1.2 2.2C7.3 5 7 3 8.5 1z',
    '#e0601f',
  ),
  add_line: drawLine('M8 3v10M3 8h10', green),
  rm_line: drawLine('M3 8h10', red),
  zoom_in: lens + drawLine('M4.5 6.5h4M6.5 4.5v4'),
  zoom_out: lens + drawLine('M4.5 6.5h4'),
  save: drawLine('M2.3 2.3h9l2.4 2.4v9H2.3zM5 2.5v3.7h5V2.5M4.8 13.5V9.3h6.4v4.2'),
  close: drawLine('M4 4l8 8M12 4l-8 8'),
  undo: drawLine('M3 6.3h6.5a3.6 3.6 0 010 7.2H6M6 3.3l-3 3 3 3'),
  redo: drawLine('M13 6.3H6.5a3.6 3.6 0 000 7.2H10M10 3.3l3 3-3 3'),
  baby:
    drawRing(8, 8.8, 5.5) +
    drawLine('M8 3.3q-1.5-2 .8-2M5.8 11q2.2 1.6 4.4 0') +
    drawDot(6, 8, 0.9) +
    drawDot(10, 8, 0.9),
  extended_seat:
    drawLine('M2.5 2l1.7 7.5h4.6l1.7 4.5M4.2 9.5V14') + drawLine('M9.5 6.5h5M12.7 4.7l1.8 1.8-1.8 1.8', green),
  hand_bag: drawLine('M2.3 6h11.4l-1 8H3.3zM5.3 6q0-4 2.7-4t2.7 4'),
  expand: box + drawLine('M8 5.2v5.6M5.2 8h5.6'),
  collapse: box + drawLine('M5.2 8h5.6'),
  left_arrow: drawFilledPath('M11 2.5v11L4.5 8z'),
  down_arrow: drawFilledPath('M2.5 5h11L8 11.5z'),
  right_arrow: drawFilledPath('M5 2.5v11L11.5 8z'),
  up_arrow: drawFilledPath('M2.5 11h11L8 4.5z'),
  validated: drawDiscWithSymbol(green, 'M4.8 8.3l2.3 2.3 4.2-4.8'),
  warning: drawFilledPath('M8 1l7.3 13.5H.7z', amber) + drawLine('M8 6v4M8 12.2v.1', 'white'),
  missing: drawLine('M8 2.5v11M3.2 5.2l9.6 5.6M12.8 5.2l-9.6 5.6', red),
  error: drawDiscWithSymbol(red, 'M8 4.3v4.2M8 11.5v.1'),
  confirm: drawLine('M2.5 8.5l3.8 3.8 7.2-8.3', green),
  help: drawDiscWithSymbol(blue, 'M5.9 6.2q0-2 2.1-2t2.1 1.9q0 1.2-2.1 2.4M8 11.6v.1'),
  maximize: drawLine('M2.5 2.5h11v11h-11zM2.5 5.3h11'),

  star: drawFilledPath('M8 1l2.1 4.7 5 .5-3.8 3.4 1.1 5L8 12l-4.4 2.6 1.1-5L.9 6.2l5-.5z', amber),
  airport: plane,
  multiple_airport: drawDoubleIcon(plane),
  train_airport: transformIcon(train, 0, 0, 0.62) + transformIcon(plane, 6, 6, 0.62),
  train,
  multiple_train: drawDoubleIcon(train),
  city: drawLine('M1.5 14.3h13M3 14V6.5h4V14M7 14V2h5.8v12M9 5h1.8M9 8h1.8M9 11h1.8'),
  sub: drawLine('M4 2.5v7h8.5M9.8 6.8l2.7 2.7-2.7 2.7'),
};
