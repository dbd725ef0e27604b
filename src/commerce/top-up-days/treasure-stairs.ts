import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { raysPath } from '../../ui/kit/art/rays';

const ink = '#161C38';
const [MAX_STEP_WIDTH, MIN_STEP_WIDTH] = [92, 66];
const STAIRS_LEFT = 22;
const FIRST_STEP_HEIGHT = 84;
/** Minimum width for the great chest, and height of the sky above it, in pixels. */
const MIN_CHEST_WIDTH = 150;
const SKY_HEIGHT = 232;
/** Minimum height of all steps together, in pixels. */
const MIN_STAIRS_HEIGHT = 120;

/** Minimum width in pixels of stairs with a step for each of these days. */
export const minStairsWidth = (days: number): number => STAIRS_LEFT + days * MIN_STEP_WIDTH + MIN_CHEST_WIDTH;

/** Layout of the stairs: width of a step, where the steps end, and the position of each chest by its number. */
export function layOutStairs(width: number, height: number, days: number) {
  const wide = Math.min(MAX_STEP_WIDTH, (width - STAIRS_LEFT - MIN_CHEST_WIDTH) / days);
  const end = STAIRS_LEFT + days * wide;
  const rise = Math.max(MIN_STAIRS_HEIGHT, height - FIRST_STEP_HEIGHT - SKY_HEIGHT) / Math.max(1, days);
  const placeOf = (box: number) => ({
    x: box < days ? STAIRS_LEFT + (box + 0.5) * wide : (end + width) / 2,
    up: FIRST_STEP_HEIGHT + box * rise,
  });
  return { wide, end, placeOf };
}

/** Draws old stone stairs, with light on the last step. */
export const drawStairs =
  (days: number) =>
  (width: number, height: number): Drawing => {
    const { wide, end, placeOf } = layOutStairs(width, height, days);
    const top = placeOf(days);
    const stone = (x: number, w: number, up: number): Shape[] => {
      const y = height - up;
      return [
        { d: rect(x, y, w, up + 10), line: ink, width: 7, fill: verticalGradient(y, height, '#B9A6C6', '#5E4E86') },
        { d: rect(x, y, w, 11), fill: '#FFF3DC', alpha: 0.75 },
        { d: `M${x + w * 0.3} ${y + 34}v22M${x + w * 0.7} ${y + 60}v18`, line: ink, width: 3, alpha: 0.25 },
      ];
    };
    return [
      { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#241C54', '#5C3C82', '#C4727E') },
      { d: raysPath(top.x, height - top.up - 50, 22, width * 1.2), fill: '#FFE9B0', alpha: 0.18 },
      ...[190, 130, 80].map((r): Shape => ({ d: circle(top.x, height - top.up - 56, r), fill: '#FFE2A0', alpha: 0.2 })),
      ...Array.from({ length: days }, (_, i) => stone(STAIRS_LEFT + i * wide, wide, placeOf(i).up)).flat(),
      ...stone(end, width - end + 20, top.up),
      { d: `M0 ${height - 40}H${STAIRS_LEFT}V${height}H0Z`, fill: '#4A3A70' },
    ];
  };
