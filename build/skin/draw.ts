/*
 * Renders the SVG frames of each skin image in one headless Chromium page, which returns them to
 * Node as PNG data and raw pixels. The ending of the target path then decides which of the two is
 * written.
 */
import { mkdirSync, writeFileSync } from 'node:fs';
import { dirname, join } from 'node:path';
import { chromium } from 'playwright-core';
import { findChromium } from '../chromium';
import { source } from '../registry';
import { encodeGif } from './gif';
import { skinImages } from './images';

/** Draws the images of the default skin and saves them in `src/css`. Usage: npx tsx build/skin/draw.ts */

async function drawSvg(svg: string): Promise<{ png: string; pixels: number[] }> {
  // Playwright sends this function to the page as source text, so it can't use imports or other
  // variables of this module.
  const image = new Image();
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  await image.decode();
  const canvas = new OffscreenCanvas(image.width, image.height);
  const context = canvas.getContext('2d') as OffscreenCanvasRenderingContext2D;
  context.drawImage(image, 0, 0);
  const bytes = new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer());
  const { data } = context.getImageData(0, 0, image.width, image.height);
  return { png: btoa(String.fromCharCode(...bytes)), pixels: [...data] };
}

const browser = await chromium.launch({ executablePath: findChromium() ?? undefined });
try {
  const page = await browser.newPage();
  for (const [path, { width, height, frames }] of Object.entries(skinImages)) {
    const drawnFrames: Awaited<ReturnType<typeof drawSvg>>[] = [];
    for (const frame of frames) {
      const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${frame}</svg>`;
      drawnFrames.push(await page.evaluate(drawSvg, svg));
    }
    const pixels = drawnFrames.map((frame) => frame.pixels);
    const file = join(source, 'css', path);
    mkdirSync(dirname(file), { recursive: true });
    // A GIF gets all frames, each shown for 8 hundredths of a second (80 ms). Any other file gets
    // only the first frame, as PNG.
    writeFileSync(
      file,
      path.endsWith('.gif') ? encodeGif(pixels, width, height, 8) : Buffer.from(drawnFrames[0].png, 'base64'),
    );
  }
} finally {
  // Also runs when drawing fails, so that no browser process is left behind.
  await browser.close();
}
