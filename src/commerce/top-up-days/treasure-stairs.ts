import { circle, type Drawing, fade, rect, type Shape } from '../../ui/kit/art/drawing';
import { rays } from '../../ui/kit/art/rays';

const ink = '#161C38';
const [WIDE, NARROW] = [92, 66];
const FIRST = 22;
const LOWEST = 84;
/** So much room has the great chest at least, and over it there is some sky. */
const ROOM = 150;
const SKY = 232;
/** As high as all steps together are at least. */
const CLIMB = 120;

/** So many steps need no less. */
export const leastWidth = (days: number): number => FIRST + days * NARROW + ROOM;

/** Where the steps end, and by its number where each box stands: the middle of its step, and how high that lies. */
export function stairsIn(width: number, height: number, days: number) {
  const wide = Math.min(WIDE, (width - FIRST - ROOM) / days);
  const end = FIRST + days * wide;
  const rise = Math.max(CLIMB, height - LOWEST - SKY) / Math.max(1, days);
  const placeOf = (box: number) => ({
    x: box < days ? FIRST + (box + 0.5) * wide : (end + width) / 2,
    up: LOWEST + box * rise,
  });
  return { wide, end, placeOf };
}

/** Steps of old stone, and light on the last of them. */
export const treasureStairs =
  (days: number) =>
  (width: number, height: number): Drawing => {
    const { wide, end, placeOf } = stairsIn(width, height, days);
    const top = placeOf(days);
    const stone = (x: number, w: number, up: number): Shape[] => {
      const y = height - up;
      return [
        { d: rect(x, y, w, up + 10), line: ink, width: 7, fill: fade(y, height, '#B9A6C6', '#5E4E86') },
        { d: rect(x, y, w, 11), fill: '#FFF3DC', alpha: 0.75 },
        { d: `M${x + w * 0.3} ${y + 34}v22M${x + w * 0.7} ${y + 60}v18`, line: ink, width: 3, alpha: 0.25 },
      ];
    };
    return [
      { d: rect(0, 0, width, height), fill: fade(0, height, '#241C54', '#5C3C82', '#C4727E') },
      { d: rays(top.x, height - top.up - 50, 22, width * 1.2), fill: '#FFE9B0', alpha: 0.18 },
      ...[190, 130, 80].map((r): Shape => ({ d: circle(top.x, height - top.up - 56, r), fill: '#FFE2A0', alpha: 0.2 })),
      ...Array.from({ length: days }, (_, i) => stone(FIRST + i * wide, wide, placeOf(i).up)).flat(),
      ...stone(end, width - end + 20, top.up),
      { d: `M0 ${height - 40}H${FIRST}V${height}H0Z`, fill: '#4A3A70' },
    ];
  };
