import { createCanvas, loadImage } from '@napi-rs/canvas';
import type { Files } from './artists.ts';

/** From 0 to 100. Here nobody sees a difference, and a picture travels in half the time or less. */
const QUALITY = 82;

/** Whoever asks for a PNG reads WebP as well. */
export async function slim(files: Files): Promise<Files> {
  if (!files.png) return files;
  const picture = await loadImage(Buffer.from(files.png as Uint8Array));
  const canvas = createCanvas(picture.width, picture.height);
  canvas.getContext('2d').drawImage(picture, 0, 0);
  return { ...files, png: await canvas.encode('webp', QUALITY) };
}
