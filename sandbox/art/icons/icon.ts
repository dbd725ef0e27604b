import { chooseIcon } from './choose.ts';
import { drawArms } from './coat-of-arms.ts';
import { drawShape } from './shapes.ts';

/** Size in pixels: twice that at which items are shown. */
const ICON_SIZE = 160;

/** Draws the icon of an item or skill by the words in its path, or a coat of arms if no word is known. */
export function drawIcon(path: string): Buffer {
  const icon = chooseIcon(path);
  return icon ? drawShape(icon, ICON_SIZE).toBuffer('image/png') : drawArms(path, ICON_SIZE);
}
