import { drawArms } from './arms.ts';
import { chooseIcon } from './choose.ts';
import { drawShape } from './shapes.ts';

/** Twice the size at which items are shown. */
const SIZE = 160;

/** The picture of a thing or a skill, by what the words of its path say, else a coat of arms. */
export function drawIcon(path: string): Buffer {
  const icon = chooseIcon(path);
  return icon ? drawShape(icon, SIZE).toBuffer('image/png') : drawArms(path, SIZE);
}
