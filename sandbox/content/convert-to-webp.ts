import { createCanvas, loadImage } from '@napi-rs/canvas';
import type { DrawnFiles } from './artists.ts';

/** WebP quality from 0 to 100. No difference is visible at this value, and pictures have half the size or less. */
const WEBP_QUALITY = 82;

/** Converts the PNG of a drawing to WebP, which all clients read. */
export async function convertToWebp(files: DrawnFiles): Promise<DrawnFiles> {
  if (!files.png) return files;
  const picture = await loadImage(Buffer.from(files.png as Uint8Array));
  const canvas = createCanvas(picture.width, picture.height);
  canvas.getContext('2d').drawImage(picture, 0, 0);
  return { ...files, png: await canvas.encode('webp', WEBP_QUALITY) };
}
