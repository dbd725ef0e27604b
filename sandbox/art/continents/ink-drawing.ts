import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { channels } from '../draw/colour.ts';

const INK = channels('#6a5242');
const VELLUM = channels('#f4ead2');

/** Turns a painted picture into one in brown ink on vellum. */
export function toInkDrawing(painted: Canvas): Canvas {
  const { width, height } = painted;
  const picture = createCanvas(width, height);
  const image = painted.getContext('2d').getImageData(0, 0, width, height);
  const { data } = image;
  for (let i = 0; i < data.length; i += 4) {
    const light = (data[i]! * 0.3 + data[i + 1]! * 0.59 + data[i + 2]! * 0.11) / 255;
    const part = Math.min(1, Math.max(0, light * 1.35 - 0.06));
    for (let c = 0; c < 3; c++) data[i + c] = INK[c]! + (VELLUM[c]! - INK[c]!) * part;
  }
  picture.getContext('2d').putImageData(image, 0, 0);
  return picture;
}
