import { icons } from '../../../src/ui/kit/icon-names.ts';
import type { Hex } from '../draw/colour.ts';
import { wordIn } from '../draw/tables.ts';
import { shapePath } from '../icons/shapes.ts';
import { circle, type Drawing, filledShape, placeAt, strokedShape } from './shapes.ts';

const MIDDLE = { x: 500, y: 590 };
const RADIUS = 286;
const SIGN_COUNT = 12;
/** Size of the grid in which icons are drawn. */
const ICON_GRID_SIZE = 512;

const lights = {
  warrior: '#ffd9c2',
  mage: '#e2dcff',
  priest: '#fff4d0',
  rogue: '#d2ecf0',
  hunter: '#e4f6c4',
  paladin: '#d8e8ff',
} as const satisfies Record<string, Hex>;

/** Light behind the character, in a ring of his class's signs. `undefined` if the name holds no class. */
export function signOf(name: string): Drawing | undefined {
  const vocation = wordIn(name, lights);
  if (!vocation) return undefined;
  const light = lights[vocation];
  const glyph = filledShape(shapePath(icons[vocation][0]), '#fff8e4', 0.85);
  const ring = Array.from({ length: SIGN_COUNT }, (_, i) => {
    const angle = (i / SIGN_COUNT) * Math.PI * 2;
    const size = 54;
    const [x, y] = [Math.sin(angle) * (RADIUS - 44), -Math.cos(angle) * (RADIUS - 44)];
    return placeAt(x - size / 2, y - size / 2, [glyph], size / ICON_GRID_SIZE);
  });
  return [
    placeAt(MIDDLE.x, MIDDLE.y, [
      filledShape(circle(0, 0, RADIUS + 26), light, 0.16),
      filledShape(circle(0, 0, RADIUS), light, 0.3),
      filledShape(circle(0, 0, RADIUS - 88), light, 0.42),
      strokedShape(circle(0, 0, RADIUS), '#F3CB6D', 5, 0.9),
      strokedShape(circle(0, 0, RADIUS - 88), '#F3CB6D', 3, 0.7),
      ...ring,
    ]),
  ];
}
