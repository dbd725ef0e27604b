import type { Texture } from 'pixi.js';
import { atlas } from './textures';
import { color } from './theme';

const RING_WIDTH = 7;
/** Gap between two segments, as a share of the whole ring. */
const SEGMENT_GAP = 0.022;
/** Pixels around the ring for its outline. */
const OUTLINE_MARGIN = 6;

/** Ring with a segment for each level. The levels that are reached are golden. */
export const levelRing = (size: number, level: number, most: number): Texture =>
  atlas().get(`levels/${size}/${level}/${most}`, size + OUTLINE_MARGIN * 2, size + OUTLINE_MARGIN * 2, (ctx) => {
    const radius = (size - RING_WIDTH) / 2;
    const gap = most > 1 ? SEGMENT_GAP : 0;
    const arc = (at: number, from: number, to: number, line: string, width: number) => {
      ctx.beginPath();
      ctx.arc(0, 0, at, (from - 0.25) * Math.PI * 2, (to - 0.25) * Math.PI * 2);
      Object.assign(ctx, { strokeStyle: line, lineWidth: width });
      ctx.stroke();
    };
    ctx.translate(size / 2 + OUTLINE_MARGIN, size / 2 + OUTLINE_MARGIN);
    arc(radius, 0, 1, color.ink9, RING_WIDTH + 6);
    for (let i = 0; i < most; i++) {
      const [from, to] = [i / most + gap / 2, (i + 1) / most - gap / 2];
      arc(radius, from, to, i < level ? color.gold3 : '#4A5785', RING_WIDTH);
      if (i < level) arc(radius + 1.5, from + 0.004, to - 0.004, color.gold1, 2);
    }
  });
