/** An image as a list of numbers: the red, green, blue and alpha values of each pixel. */
export type Pixels = ArrayLike<number>;

const transparent = 0;

/**
 * Returns the colour of a pixel as one number, rounded to multiples of `step`. Returns null if the pixel is almost
 * transparent. A partly transparent pixel is blended with white.
 */
function readColor(pixels: Pixels, at: number, step: number): number | null {
  const alpha = pixels[at + 3] / 255;
  if (alpha < 0.1) return null;
  const [red, green, blue] = [0, 1, 2].map((channel) => {
    const value = pixels[at + channel] * alpha + 255 * (1 - alpha);
    return Math.min(255, Math.round(value / step) * step);
  });
  return (red << 16) | (green << 8) | blue;
}

/** Rounds the colours of all frames until a table of 256 entries can hold them. */
function reduceColors(frames: Pixels[]): { colors: number[]; indexes: Uint8Array[] } {
  for (let step = 1; ; step++) {
    const colorIndexes = new Map<number, number>();
    const indexes = frames.map((pixels) =>
      Uint8Array.from({ length: pixels.length / 4 }, (_, index) => {
        const color = readColor(pixels, index * 4, step);
        if (color === null) return transparent;
        if (!colorIndexes.has(color)) colorIndexes.set(color, colorIndexes.size + 1);
        return colorIndexes.get(color) as number;
      }),
    );
    if (colorIndexes.size < 256) return { colors: [0, ...colorIndexes.keys()], indexes };
  }
}

/** Compresses colour indexes with the LZW algorithm. The codes are at most 12 bits long. */
function compressLzw(indexes: Uint8Array, depth: number): number[] {
  const clear = 1 << depth;
  const bytes: number[] = [];
  const codes = new Map<number, number>();
  let size = depth + 1;
  let nextCode = clear + 2;
  let buffer = 0;
  let filled = 0;
  const write = (code: number): void => {
    buffer |= code << filled;
    filled += size;
    for (; filled >= 8; filled -= 8) {
      bytes.push(buffer & 255);
      buffer >>= 8;
    }
  };
  write(clear);
  let current = indexes[0];
  for (const index of indexes.subarray(1)) {
    const key = (current << 8) | index;
    const knownCode = codes.get(key);
    if (knownCode !== undefined) {
      current = knownCode;
      continue;
    }
    write(current);
    if (nextCode === 4096) {
      write(clear);
      codes.clear();
      size = depth + 1;
      nextCode = clear + 2;
    } else {
      if (nextCode >= 1 << size) size++;
      codes.set(key, nextCode++);
    }
    current = index;
  }
  write(current);
  write(clear + 1);
  if (filled > 0) bytes.push(buffer & 255);
  return bytes;
}

const short = (value: number): number[] => [value & 255, value >> 8];
const text = (value: string): number[] => [...Buffer.from(value, 'latin1')];

/**
 * Creates a GIF file. Several frames become an endless animation that shows each of them for `delay` hundredths of a
 * second.
 */
export function encodeGif(frames: Pixels[], width: number, height: number, delay = 0): Buffer {
  const { colors, indexes } = reduceColors(frames);
  const depth = Math.max(2, Math.ceil(Math.log2(colors.length)));
  const table = Array.from({ length: 1 << depth }, (_, index) => colors[index] ?? 0);
  const bytes = [
    ...text('GIF89a'),
    ...short(width),
    ...short(height),
    ...[0xf0 | (depth - 1), 0, 0],
    ...table.flatMap((color) => [color >> 16, (color >> 8) & 255, color & 255]),
  ];
  if (frames.length > 1) bytes.push(0x21, 0xff, 11, ...text('NETSCAPE2.0'), 3, 1, 0, 0, 0);
  for (const frame of indexes) {
    // `2 << 2` tells the viewer to clear this frame before it shows the next one.
    bytes.push(0x21, 0xf9, 4, (2 << 2) | 1, ...short(delay), transparent, 0);
    bytes.push(0x2c, 0, 0, 0, 0, ...short(width), ...short(height), 0, depth);
    const data = compressLzw(frame, depth);
    for (let at = 0; at < data.length; at += 255) {
      const block = data.slice(at, at + 255);
      bytes.push(block.length, ...block);
    }
    bytes.push(0);
  }
  return Buffer.from([...bytes, 0x3b]);
}
