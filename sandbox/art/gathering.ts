import { paintDrawing } from '../../src/ui/kit/art/drawing.ts';
import { Random } from './draw/random.ts';
import { figure } from './figures/figure.ts';
import { human } from './homes/human.ts';
import { drawShape } from './icons/shapes.ts';
import { paintKit } from './kit.ts';
import { drawStill } from './rig/still.ts';

const WIDTH = 1000;
const HEIGHT = 480;
/** Height in the picture of the town at which the visible part begins. */
const TOWN_TOP = 575;

const guests: readonly (readonly [name: string, x: number, y: number, scale: number])[] = [
  ['sylvan_hunter3', 300, 352, 1.75],
  ['stonehorn_warrior2', 706, 356, 1.9],
  ['tinker_mage5', 186, 392, 1.9],
  ['fenfolk_rogue4', 824, 396, 1.9],
  ['human_paladin2', 412, 404, 2],
  ['dwarf_priest6', 592, 408, 2],
];

const presents = [
  ['sapphire', 474, 420, 78],
  ['ruby', 516, 436, 92],
] as const;

/** Draws players of all races who meet before a town, with presents. */
export function drawGathering(name: string): Buffer {
  const random = new Random(name);
  const picture = paintKit(WIDTH, HEIGHT, (ctx) => {
    ctx.translate(0, -TOWN_TOP);
    paintDrawing(ctx, human.far(random));
    paintDrawing(ctx, human.near(random));
  });
  const g = picture.getContext('2d');
  for (const [guest, x, y, scale] of guests) {
    g.setTransform(x > WIDTH / 2 ? -scale : scale, 0, 0, scale, x, y);
    drawStill(g, figure(guest), 'idle');
  }
  g.resetTransform();
  for (const [material, x, y, size] of presents) {
    g.drawImage(drawShape({ shape: 'present', material }, size), x - size / 2, y - size);
  }
  return picture.toBuffer('image/png');
}
