import { createCanvas } from '@napi-rs/canvas';
import { paintDrawing } from '../../src/ui/kit/art/drawing.ts';
import { figure } from './figures/figure.ts';
import { homeOf } from './homes/home.ts';
import { SIZE } from './homes/shapes.ts';
import { paintKit } from './kit.ts';
import type { Movement, Rig } from './rig/rig.ts';
import { withoutShadow } from './rig/shadow.ts';
import { drawStill } from './rig/still.ts';

/** Part of a race's home that a row of a list shows, in pixels. */
const VISIBLE_STRIP = { top: 320, height: 560 };

/** Draws the embassy of a race: a strip of its home. */
export const drawEmbassy = (people: string): Buffer =>
  paintKit(SIZE.width, VISIBLE_STRIP.height, (ctx) => {
    ctx.translate(0, -VISIBLE_STRIP.top);
    paintDrawing(ctx, homeOf(`${people}_mh`) ?? homeOf('human_mh')!);
  }).toBuffer('image/png');

/** Class whose clothes the envoy of each race wears. */
const ENVOY_CLASSES: Readonly<Record<string, string>> = {
  human: 'paladin',
  sylvan: 'hunter',
  dwarf: 'warrior',
  tinker: 'rogue',
  ashborn: 'mage',
  fenfolk: 'priest',
  stonehorn: 'warrior',
};

/** Envoy of a race, without a hat and weapons. */
export function envoy(people: string): Rig {
  const rig = figure(`${people}_${ENVOY_CLASSES[people] ?? 'priest'}`, { bareheaded: true });
  const { idle, blink } = rig.movements;
  const gone = ['trail', ...rig.slots.filter(({ frame }) => frame).map(({ name }) => name)];
  // A movement with keyframes for missing slots can't be loaded.
  const without = ({ slots, ...movement }: Movement): Movement => ({
    ...movement,
    slots: slots && Object.fromEntries(Object.entries(slots).filter(([name]) => !gone.includes(name))),
  });
  const calm = without(idle!);
  return {
    ...rig,
    slots: rig.slots.filter(({ name }) => !gone.includes(name)),
    movements: { animation: calm, idle: calm, blink: without(blink!) },
  };
}

export function drawEnvoy(people: string): Buffer {
  const [WIDTH, HEIGHT] = [360, 480];
  const ZOOM = 3.1;
  const picture = createCanvas(WIDTH, HEIGHT);
  const g = picture.getContext('2d');
  g.translate(WIDTH / 2, HEIGHT - 14);
  g.scale(ZOOM, ZOOM);
  drawStill(g, withoutShadow(envoy(people)), 'idle');
  return picture.toBuffer('image/png');
}
