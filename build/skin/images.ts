import { skinObject } from '../../src/css/skinObject';
import { icons } from './icons';

/** An image of the skin. Each frame is SVG markup, and an image with several frames is animated. */
export interface SkinImage {
  width: number;
  height: number;
  frames: string[];
}

/** Describes how a box is drawn in one state, such as normal or focused. */
interface BoxStyle {
  border: string;
  fill: string;
  /** The colour at the bottom, if the fill is a gradient. */
  bottomFill?: string;
  radius?: number;
  /** The space for a shadow on the right and at the bottom, in pixels. */
  shadow?: [right: number, bottom: number];
  /** The height of the title bar, if the box has one. */
  title?: number;
  /** The space above the border, in pixels. */
  top?: number;
  /** True if the box has no border at the bottom, like a tab that is connected to its panel. */
  isOpen?: boolean;
  underline?: string;
}

/** The sizes and image paths of a frame, as the skin defines them. */
interface Frame {
  sprWidth: number;
  sprHeight: number;
  sprSpacing: number;
  spcLeft: number;
  spcTop?: number;
  spriteURL: string;
  spriteURLv: string;
  spriteURLh?: string;
}

type WidgetSkin = Record<string, { states: Record<string, { frame: object }> }>;

const images: Record<string, SkinImage> = {};
const add = (path: string, width: number, height: number, ...frames: string[]): void => {
  images[path] = { width, height, frames };
};

/** Draws a box of the given size, with its borders aligned to whole pixels. */
function drawBox(width: number, height: number, style: BoxStyle): string {
  const { border, fill, bottomFill = fill, radius = 0, shadow = [0, 0], title = 0, top = 0, isOpen, underline } = style;
  const right = width - shadow[0];
  const bottom = height - shadow[1] + (isOpen ? radius + 2 : 0);
  const rectangle = (x: number, y: number, attributes: string): string =>
    `<rect x="${x}" y="${y}" width="${right - 1}" height="${bottom - top - 1}" rx="${radius}" ${attributes}/>`;
  const fillId = `fill${fill}${bottomFill}`.replaceAll('#', '');
  const pieces = [
    `<linearGradient id="${fillId}" x2="0" y2="1"><stop stop-color="${fill}"/><stop offset="1" stop-color="${bottomFill}"/></linearGradient>`,
  ];
  const depth = Math.min(...shadow) / 4;
  if (depth) {
    const blur = `<filter id="blur" filterUnits="userSpaceOnUse" width="${width}" height="${height}"><feGaussianBlur stdDeviation="${depth}"/></filter>`;
    pieces.push(blur, rectangle(depth, top + depth, 'fill-opacity="0.4" filter="url(#blur)"'));
  }
  pieces.push(rectangle(0.5, top + 0.5, `fill="url(#${fillId})" stroke="${border}"`));
  if (title) {
    const bar = `M1 ${title}V${radius}q0-${radius - 1} ${radius - 1}-${radius - 1}H${right - radius}q${radius - 1} 0 ${radius - 1} ${radius - 1}V${title}z`;
    pieces.push(`<path d="${bar}" fill="#EBE1CF"/><path d="M1 ${title - 0.5}H${right - 1}" stroke="${border}"/>`);
  }
  if (underline) pieces.push(`<path d="M0 ${height - 1}H${width}" stroke="${underline}" stroke-width="2"/>`);
  return pieces.join('');
}

/** Cuts a rectangle out of a drawing and places it at another position. */
const cropDrawing = (
  drawing: string,
  [x, y, width, height]: [number, number, number, number],
  [left, top]: [number, number],
): string =>
  `<svg x="${left}" y="${top}" width="${width}" height="${height}" viewBox="${x} ${y} ${width} ${height}">${drawing}</svg>`;

/**
 * `tile` is the size of the slices that are repeated to fill a frame. `stretch` is how much larger a box is drawn
 * before a slice is cut out of its middle.
 */
const tile = 8;
const stretch = 60;

/**
 * Adds the images of a frame: one with a box for each state, and one or two with slices of these boxes. The slices are
 * repeated to fill the frame. `last` is the position and height of the last box if they differ from the usual ones.
 */
function addFrameImages(frame: object, boxStyles: BoxStyle[], last?: { top: number; height: number }): void {
  const { sprWidth, sprHeight, sprSpacing, spcLeft, spcTop = 0, ...paths } = frame as Frame;
  const rows = boxStyles.map((style, index) => {
    const isLast = last && index === boxStyles.length - 1;
    return {
      style,
      top: isLast ? last.top : (sprHeight + sprSpacing) * index,
      height: isLast ? last.height : sprHeight,
    };
  });
  const { top, height } = rows[rows.length - 1];
  const boxes = rows.map((row) =>
    cropDrawing(drawBox(sprWidth, row.height, row.style), [0, 0, sprWidth, row.height], [0, row.top]),
  );
  add(paths.spriteURL, sprWidth, top + height, boxes.join(''));

  const verticalSlices = rows.map((row) =>
    cropDrawing(drawBox(sprWidth + stretch, row.height, row.style), [spcLeft + 10, 0, tile, row.height], [0, row.top]),
  );
  add(paths.spriteURLv, tile, top + height, verticalSlices.join(''));

  if (!paths.spriteURLh) return;
  const step = sprWidth + sprSpacing;
  const horizontalSlices = boxStyles.map((style, index) =>
    cropDrawing(drawBox(sprWidth, sprHeight + stretch, style), [0, spcTop + 20, sprWidth, tile], [step * index, 0]),
  );
  add(paths.spriteURLh, step * boxStyles.length - sprSpacing, tile, horizontalSlices.join(''));
}

const getSkinFrame = (widget: string, skinClass = 'std'): object =>
  (skinObject as unknown as Record<string, WidgetSkin>)[widget][skinClass].states.normal.frame;

const red = '#c60000';
const borderColor = '#AB9B85';
const focus = '#e69500';
const white = '#FFFFFF';
const mandatoryFill = '#FFE6AB';

const inputs: BoxStyle[] = [
  { border: borderColor, fill: white },
  { border: borderColor, fill: mandatoryFill },
  { border: focus, fill: white },
  { border: focus, fill: mandatoryFill },
  { border: red, fill: white },
  { border: red, fill: mandatoryFill },
  { border: '#E6D9C6', fill: '#FAF7F2' },
  { border: '#D3C3AB', fill: '#F2ECDE' },
];
addFrameImages(getSkinFrame('TextInput'), inputs);
addFrameImages(getSkinFrame('AutoComplete', 'underlineError'), [
  ...inputs,
  { border: borderColor, fill: white, underline: red },
  { border: borderColor, fill: mandatoryFill, underline: red },
]);
addFrameImages(getSkinFrame('Button'), [
  { border: borderColor, fill: '#FFFDF8', bottomFill: '#E6D9C6', radius: 4 },
  { border: borderColor, fill: '#D8C8B0', bottomFill: '#EBE1CF', radius: 4 },
  { border: '#DDD5C8', fill: '#F7F4EE', radius: 4 },
  { border: focus, fill: '#FFFDF8', bottomFill: '#E6D9C6', radius: 4 },
]);
addFrameImages(getSkinFrame('Fieldset'), [{ border: borderColor, fill: '#FFFFF7', radius: 4, top: 8 }]);
addFrameImages(
  getSkinFrame('Tab'),
  [
    { border: '#4776A7', fill: white, radius: 5, isOpen: true },
    { border: '#4776A7', fill: '#4c7bac', radius: 5, isOpen: true },
    { border: '#2f6093', fill: '#2f6093', radius: 5, isOpen: true },
    { border: '#333333', fill: '#444444', radius: 5, isOpen: true },
  ],
  { top: 126, height: 40 },
);
addFrameImages(getSkinFrame('Textarea'), [
  inputs[0],
  inputs[2],
  { border: '#E6D9C6', fill: white },
  inputs[1],
  inputs[3],
  inputs[5],
  inputs[4],
]);
addFrameImages(getSkinFrame('Div', 'dlg'), [
  { border: borderColor, fill: '#FFF', radius: 5, shadow: [14, 8], title: 31 },
]);
addFrameImages(getSkinFrame('Div', 'errortip'), [{ border: focus, fill: '#FFC759', radius: 6 }]);
addFrameImages(getSkinFrame('Div', 'list'), [{ border: borderColor, fill: '#FFF' }]);
addFrameImages(getSkinFrame('Div', 'dropdown'), [{ border: borderColor, fill: '#FFF', shadow: [4, 4] }]);
addFrameImages(getSkinFrame('Div', 'tooltip'), [{ border: borderColor, fill: '#F2ECE1', radius: 3, shadow: [3, 3] }]);

// The pointer of an error message. There is one image for each corner of the message at which the pointer can start.
const drawPointer = (transform: string): string =>
  `<g transform="${transform}"><path d="M6 0v28L26 0z" fill="#FFC759"/><path d="M6.5 0v27L26 0" fill="none" stroke="${focus}"/></g>`;
for (const [name, transform] of Object.entries({
  frameIconErrortip2: '',
  frameIconErrortipBottomRight: 'translate(32 0) scale(-1 1)',
  frameIconErrortipTopLeft: 'translate(0 30) scale(1 -1)',
  frameIconErrortipTopRight: 'translate(32 30) scale(-1 -1)',
})) {
  add(`vtdefskin/sprites/${name}.png`, 32, 30, drawPointer(transform));
}

const { spriteUrl, sprHeight } = skinObject.Gauge.std;
add(
  spriteUrl,
  tile,
  sprHeight,
  cropDrawing(
    drawBox(99, sprHeight, { border: '#7fa3c9', fill: '#C2D1F0', bottomFill: '#8fb0d8' }),
    [9, 0, tile, sprHeight],
    [0, 0],
  ),
);

const { handleSpriteURLh, handleSpriteURLv, separatorWidth, separatorHeight } = skinObject.Splitter.std;
const drawHandleDots = (isHorizontal: boolean): string =>
  [6, 12, 18, 24]
    .map(
      (position) =>
        `<circle cx="${isHorizontal ? position : 3}" cy="${isHorizontal ? 3 : position}" r="1.3" fill="${borderColor}"/>`,
    )
    .join('');
add(handleSpriteURLh, 30, separatorHeight, drawHandleDots(true));
add(handleSpriteURLv, separatorWidth, 30, drawHandleDots(false));

// The functions below draw images that contain several icons.

interface IconSet {
  spriteURL: string;
  iconWidth: number;
  iconHeight: number;
  spriteSpacing: number;
  content: Record<string, number>;
}

function addIconSetImage(set: object, drawIcon: (name: string) => string): void {
  const { spriteURL, iconWidth, iconHeight, spriteSpacing, content } = set as IconSet;
  const step = iconWidth + spriteSpacing;
  // If an icon has several names, the first one decides what is drawn.
  const namesByIndex = new Map(
    Object.entries(content)
      .reverse()
      .map(([name, index]) => [index, name]),
  );
  const drawnIcons = [...namesByIndex].map(([index, name]) =>
    cropDrawing(drawIcon(name), [0, 0, iconWidth, iconHeight], [step * index, 0]),
  );
  add(spriteURL, step * namesByIndex.size - spriteSpacing, iconHeight, drawnIcons.join(''));
}

function drawTickBox(name: string): string {
  const isRound = name.startsWith('rb_');
  const isInactive = /disabled|readonly/.test(name);
  const border = name.includes('focused') ? focus : isInactive ? '#C9BFB0' : '#8c7d68';
  const fill = name.includes('readonly') ? '#F2ECDE' : isInactive ? '#FAF7F2' : white;
  const markColor = isInactive ? '#B0B0B0' : '#2f6093';
  const attributes = `fill="${fill}" stroke="${border}" stroke-width="1.5"`;
  const frame = isRound
    ? `<circle cx="9.5" cy="9" r="6.2" ${attributes}/>`
    : `<rect x="3.5" y="3" width="12" height="12" rx="2" ${attributes}/>`;
  if (!name.endsWith('Selected')) return frame;
  const tick = `<path d="M6.3 9.2l2.4 2.5 4.3-5.3" fill="none" stroke="${markColor}" stroke-width="2"/>`;
  return frame + (isRound ? `<circle cx="9.5" cy="9" r="3.2" fill="${markColor}"/>` : tick);
}

/** Draws the button at the right end of a field, which opens a list or a calendar. */
function drawFieldButton(name: string): string {
  const [field, state] = name.split('_');
  const border = { normal: borderColor, focused: focus, error: red }[state] as string;
  const button = drawBox(14, 20, { border, fill: '#FFFDF8', bottomFill: '#E6D9C6' });
  const stroke = 'fill="none" stroke="#615e55"';
  const symbols: Record<string, string> = {
    selectbox: '<path d="M3.5 8h7L7 12.5z" fill="#615e55"/>',
    datepicker: `<path d="M3.5 6.5h7v8h-7zM3.5 9h7M5.5 5v2M8.5 5v2" ${stroke}/><path d="M5 11h1.5v1.5H5zM7.5 11H9v1.5H7.5z" fill="#615e55"/>`,
    multiselect: `<path d="M3.5 6.5h7M3.5 9h7" ${stroke}/><path d="M4 11.5h6l-3 3.5z" fill="#615e55"/>`,
  };
  return button + symbols[field];
}

function drawSortIndicator(name: string): string {
  const color = (order: string): string => (name === `si_${order}` ? '#2f6093' : '#C9BFB0');
  return `<path d="M7.5 0l3.5 4.5H4z" fill="${color('ascending')}"/><path d="M7.5 11L4 6.5h7z" fill="${color('descending')}"/>`;
}

function getIcon(name: string): string {
  if (!icons[name]) throw new Error(`There is no drawing for the icon "${name}"`);
  return icons[name];
}

const { std, autoCompleteAirTrain, checkBoxes, dropdown, sortIndicator } = skinObject.Icon;
addIconSetImage(std, getIcon);
addIconSetImage(autoCompleteAirTrain, getIcon);
addIconSetImage(checkBoxes, drawTickBox);
addIconSetImage(dropdown, drawFieldButton);
addIconSetImage(sortIndicator, drawSortIndicator);

const steps = 12;
const spokes = Array.from({ length: steps }, (_, frame) =>
  Array.from({ length: steps }, (_, spoke) => {
    const age = (frame - spoke + steps) % steps;
    const grey = 90 + Math.round((age / steps) * 150);
    return `<path d="M16 4v6" transform="rotate(${spoke * 30} 16 16)" stroke="rgb(${grey} ${grey} ${grey})" stroke-width="2.5" stroke-linecap="round"/>`;
  }).join(''),
);
add(skinObject.general.loadingOverlay.spriteURL, 32, 32, ...spokes);

/** The images of the default skin by their paths. */
export const skinImages = images;
