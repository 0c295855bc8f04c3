/*
 * Compares the skin's sprite settings with the real dimensions of the packaged images. Every
 * object nested in the skin is treated as a possible record, from which the least size of its
 * images is computed and then checked against the size in the file's header. Faults are collected
 * rather than thrown, so that one run shows all images that are too small.
 */
import { expect, test } from 'vitest';
import { listPackageFiles } from '#build/www';
import { skinObject } from '../../src/css/skinObject';

interface SkinRecord {
  sprWidth: number;
  sprHeight: number;
  sprSpacing: number;
  sprIdx: number;
  iconWidth: number;
  iconHeight: number;
  spriteSpacing: number;
  content: Record<string, number>;
  [field: string]: unknown;
}

/**
 * Returns the images of a skin record, each with the width and height that it must have at least. In a direction in
 * which an image is repeated, one pixel is enough.
 */
function listRequiredSizes(record: SkinRecord): [path: unknown, width: number, height: number][] {
  const { sprWidth = 1, sprHeight = 1, sprSpacing = 0, sprIdx = 0 } = record;
  const { iconWidth, iconHeight, spriteSpacing, content } = record;
  if (content) {
    // The icons lie side by side, and `content` maps names to positions counted from 0. With a
    // width of 16, a spacing of 2 and a last position of 4, the image needs 18 * 4 + 16 = 88
    // pixels.
    const last = Math.max(...Object.values(content));
    return [[record.spriteURL, (iconWidth + spriteSpacing) * last + iconWidth, iconHeight]];
  }
  const bottom = (sprHeight + sprSpacing) * sprIdx + sprHeight;
  const right = (sprWidth + sprSpacing) * sprIdx + sprWidth;
  // The `$` applies to `frameIcon` alone; the other two parts match anywhere in a field name.
  const others = Object.keys(record).filter((name) => /SpriteURL|spriteUrl|frameIcon$/.test(name));
  return [
    [record.spriteURL, sprWidth, bottom],
    [record.spriteURLv, 1, bottom],
    [record.spriteURLh, right, 1],
    ...others.map((name): [unknown, number, number] => [record[name], 1, 1]),
  ];
}

/**
 * Expects a tree, since an object that contains itself would be visited endlessly.
 */
function* listRecords(part: object): Generator<SkinRecord> {
  yield part as SkinRecord;
  for (const inner of Object.values(part)) if (inner && typeof inner === 'object') yield* listRecords(inner);
}

function readSize(image: Buffer): [width: number, height: number] {
  if (image.toString('latin1', 0, 3) === 'GIF') return [image.readUInt16LE(6), image.readUInt16LE(8)];
  return [image.readUInt32BE(16), image.readUInt32BE(20)];
}

test('the package contains each image of the skin in a sufficient size', async () => {
  const files = await listPackageFiles();
  const paths = new Set<string>();
  const faults: string[] = [];
  for (const record of listRecords(skinObject)) {
    for (const [path, width, height] of listRequiredSizes(record)) {
      if (!path) continue;
      paths.add(String(path));
      const image = (await files.get(`css/${path}`)?.()) as Buffer | undefined;
      // A missing file counts as 0 x 0 and is thus reported as too small.
      const [actualWidth, actualHeight] = image ? readSize(image) : [0, 0];
      if (actualWidth < width || actualHeight < height)
        faults.push(`${path} is ${actualWidth} x ${actualHeight}, not ${width} x ${height}`);
    }
  }
  expect(faults).toEqual([]);
  // Guards against a search that overlooks images and so finds no faults. An image shared by
  // several records counts once.
  expect(paths.size).toBe(43);
});
