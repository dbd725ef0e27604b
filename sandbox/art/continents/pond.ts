import type { SKRSContext2D } from '@napi-rs/canvas';
import { withAlpha } from '../draw/colour.ts';
import { drawClipped, fill, line } from '../draw/paint.ts';
import type { Random } from '../draw/random.ts';
import type { Mood } from '../maps/moods.ts';
import { ringPath } from './outline.ts';

interface Pond {
  x: number;
  y: number;
  /** Half the width of the pond. */
  size: number;
}

/** Draws a pond, seen from the front: its far bank shows. */
export function drawPond(g: SKRSContext2D, { ground }: Mood, { x, y, size }: Pond, random: Random): void {
  const { shore, bank, water, foam, ink } = ground;
  const reaches = Array.from({ length: 9 }, () => random.between(0.84, 1.1));
  const edge = (grow: number, down = 0) =>
    ringPath(
      reaches.flatMap((reach, i) => {
        const angle = (i / reaches.length) * 2 * Math.PI;
        return [x + Math.cos(angle) * (size * reach + grow), y + down + Math.sin(angle) * (size * reach + grow) * 0.56];
      }),
    );
  fill(g, shore, edge(4));
  line(g, ink, 2, edge(0));
  fill(g, bank, edge(0));
  drawClipped(g, edge(0), () => {
    fill(g, water[1], edge(1, 4));
    fill(g, water[2], edge(-size * 0.35, 5));
    for (let i = 0; i < size / 5; i++) {
      const length = random.between(3, 7);
      const [px, py] = [x + random.between(-0.6, 0.6) * size, y + 4 + random.between(-0.3, 0.4) * size];
      line(g, withAlpha(foam, 0.6), 1.2, `M${px - length} ${py}Q${px} ${py - 1.5} ${px + length} ${py}`);
    }
  });
}
