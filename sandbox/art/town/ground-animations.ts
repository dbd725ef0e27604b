import type { AnimationMark } from '../../../src/hud/town/sheet.ts';
import { Random } from '../draw/random.ts';
import { drawCottages } from './cottages.ts';
import { river } from './plan.ts';

/** Returns the animations on the ground of the town, such as glittering water, ships and birds. */
export function groundAnimations(): AnimationMark[] {
  const random = new Random('stir');
  const marks: AnimationMark[] = drawCottages().flatMap(({ x, y, picture }) =>
    picture.marks.map((mark) => ({ ...mark, x: x + mark.x, y: y + mark.y })),
  );
  for (let i = 1; i < river.length - 1; i++) {
    const [x0, y0] = river[i]!;
    const [x1, y1] = river[i + 1]!;
    for (let part = 0; part < 1; part += 0.2) {
      const [x, y] = [x0 + (x1 - x0) * part + random.between(-30, 30), y0 + (y1 - y0) * part];
      const isUnderBridge = (y > 480 && y < 650) || (y > 740 && y < 930);
      if (!isUnderBridge) marks.push({ stir: 'stream', x, y, turn: Math.atan2(y1 - y0, x1 - x0) });
    }
  }
  for (let i = 0; i < 34; i++)
    marks.push({ stir: 'ripple', x: random.between(150, 1010), y: random.between(1440, 1590) });
  for (let i = 0; i < 16; i++) marks.push({ stir: 'fall', x: 986 + random.between(-44, 44), y: 384 });
  for (const x of [1236, 1270, 1304]) marks.push({ stir: 'ripple', x, y: 926 - Math.abs(x - 1270) * 0.2 });
  const roofs = [
    [1185, 126],
    [1438, 136],
    [1564, 136],
    [1730, 126],
    [1890, 126],
  ] as const;
  for (const [x, y] of roofs) marks.push({ stir: 'pennant', x, y, tint: '#e0705f' });
  marks.push(
    { stir: 'ship', x: 700, y: 1530 },
    { stir: 'gull', x: 560, y: 1330 },
    { stir: 'gull', x: 930, y: 1360 },
    { stir: 'gull', x: 250, y: 1380 },
  );
  marks.push(
    { stir: 'cloud', x: 400, y: 500 },
    { stir: 'cloud', x: 1300, y: 1000 },
    { stir: 'cloud', x: 1800, y: 400 },
  );
  return marks;
}
