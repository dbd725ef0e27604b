import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../ui/kit/art/drawing';
import { seededRandom } from '../../ui/kit/random';

/** Oval of the ring's sand, or of a row of seats around it. */
export interface Ring {
  x: number;
  y: number;
  wide: number;
  high: number;
}

const WALL_HEIGHT = 34;
/** Pixels by which each row of seats is larger than the one before. */
const SEAT_ROW_STEP = { up: 6, wide: 44, high: 26 };
/** Colours of the seat rows, from the wall outwards. */
const seatColors = ['#B98F7B', '#AE8479', '#A27A78', '#957077', '#876675'];
const sideColors = ['#4F86B8', '#C8564B'] as const;
const clothColors = ['#C76A5E', '#5E7FA8', '#D9A95A', '#6F9A83', '#8D6BA0', '#CBB79A'];
const hairColors = ['#3E3450', '#5A4148', '#7A5A4E', '#4A5676', '#8C7468'];
const faceColors = ['#E9C4A2', '#C99673', '#9C6B53', '#B9C9A6'];
const GOLD = '#F3CB6D';

const enlargeRing = ({ x, y, wide, high }: Ring, by: number, up = 0): Ring => ({
  x,
  y: y - up,
  wide: wide + by,
  high: high + by * 0.6,
});
const ovalPath = ({ x, y, wide, high }: Ring): string => circle(x, y, wide, high);
/** Point on the far edge of an oval: 0 is the left end, 1 the right end. */
const pointOnFarEdge = ({ x, y, wide, high }: Ring, part: number) => {
  const turn = Math.PI * (1 + part);
  return { x: x + Math.cos(turn) * wide, y: y + Math.sin(turn) * high };
};

/** Random numbers and colours, the same ones for each seed. */
function seededChoice(seed: number) {
  const between = seededRandom(seed);
  return { between, one: (colours: readonly string[]) => colours[Math.floor(between(0, colours.length - 0.01))]! };
}

/** Spectators of a row on the far side; the nearer, the larger. */
function farSpectators(seats: Ring, row: number): Shape[] {
  const { between, one } = seededChoice(41 + row * 7);
  const count = Math.round(seats.wide / 11);
  return Array.from({ length: count }, (_, i) => {
    const part = (i + between(0.2, 0.8)) / count;
    const { x, y } = pointOnFarEdge(seats, part);
    const size = 1 - Math.sin(Math.PI * part) * 0.25;
    const body = `M${x - 13 * size} ${y + 8}a${13 * size} ${17 * size} 0 0 1 ${26 * size} 0Z`;
    return [
      { d: body, fill: one(clothColors), alpha: 0.8 },
      { d: circle(x, y - 14 * size, 7.5 * size), fill: one(faceColors), alpha: 0.9 },
    ];
  }).flat();
}

/** Spectators in the near rows, seen from behind and in the shade. */
function nearSpectators(width: number, from: number, to: number): Shape[] {
  const { between, one } = seededChoice(5);
  return [24, 32, 40, 48, 56, 64, 72].flatMap((size, row) => {
    if (from + row * (50 + row * 12) > to) return [];
    const [step, y] = [size * 3, from + 46 + row * (50 + row * 12)];
    return Array.from({ length: Math.ceil(width / step) + 1 }, (_, i): Shape[] => {
      const x = (i + (row % 2) / 2) * step + between(-9, 9);
      const top = y - between(0, 14);
      const half = size * 1.4;
      const back = `M${x + half} ${to}V${top + size * 2}q0 ${-size} ${-half} ${-size}t${-half} ${size}V${to}Z`;
      const head = circle(x, top + size * 0.2, size * 0.84, size);
      return [
        { d: back, fill: one(clothColors) },
        { d: head, fill: one(hairColors) },
        { d: back + head, fill: '#33295A', alpha: 0.32 },
      ];
    }).flat();
  });
}

/** Flag above the seats, which blows away from the middle. */
function pennant({ x, y }: { x: number; y: number }, fill: string, way: 1 | -1): Shape[] {
  const cloth = `q${way * 24} -10 ${way * 40} 4t${way * 38} 2l${-way * 16} 14l${way * 12} 18q${-way * 22} 6 ${-way * 38} -4t${-way * 36} 2Z`;
  return [
    { d: `M${x} ${y}v-92`, line: '#5B4458', width: 6 },
    { d: `M${x} ${y - 92}${cloth}`, fill },
    { d: circle(x, y - 96, 6), fill: GOLD },
  ];
}

/** Cloths in the colours of both sides, hanging from the wall. */
const drapes = (wall: Ring, count = 26): Shape[] =>
  Array.from({ length: count }, (_, i) => {
    const [from, to] = [pointOnFarEdge(wall, (i + 0.14) / count), pointOnFarEdge(wall, (i + 0.86) / count)];
    const [high, dip] = [WALL_HEIGHT - 9, 9 + (from.y - to.y) / 2];
    const hem = `v${high}L${(from.x + to.x) / 2} ${to.y + high + dip}L${from.x} ${from.y + high}Z`;
    return { d: `M${from.x} ${from.y}L${to.x} ${to.y}${hem}`, fill: sideColors[i < count / 2 ? 0 : 1] };
  });

/** Marks of feet in the sand. */
function footMarks({ x, y, wide, high }: Ring): Shape[] {
  const { between } = seededChoice(19);
  return Array.from({ length: 46 }, () => {
    const [turn, far, long] = [between(0, Math.PI * 2), Math.sqrt(between(0.02, 0.85)), between(14, 46)];
    const from = `M${x + Math.cos(turn) * wide * far} ${y + Math.sin(turn) * high * far}`;
    return {
      d: `${from}q${long / 2} ${between(-7, 7)} ${long} 0`,
      line: between(0, 1) > 0.5 ? '#C99C63' : '#FBE9BF',
      width: between(2, 5),
      alpha: 0.6,
    };
  });
}

/** Picture of a sand ring with its spectators, under the evening sky. */
export function paintRing(width: number, height: number, ring: Ring): Drawing {
  const rows = seatColors.map((stone, row) => ({
    stone,
    row,
    seats: {
      x: ring.x,
      y: ring.y - WALL_HEIGHT - row * SEAT_ROW_STEP.up,
      wide: ring.wide + 26 + row * SEAT_ROW_STEP.wide,
      high: ring.high + 12 + row * SEAT_ROW_STEP.high,
    },
  }));
  const rim = enlargeRing(rows.at(-1)!.seats, SEAT_ROW_STEP.wide, SEAT_ROW_STEP.up);
  const wall = enlargeRing(ring, 16, WALL_HEIGHT);
  const near = ring.y + ring.high;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, rim.y - rim.high + 60, '#5E83BE', '#A9BEDB', '#F7DDB2') },
    ...[0.3, 0.38, 0.46, 0.54, 0.62, 0.7].flatMap((part, i) => {
      const { x, y } = pointOnFarEdge(rim, part);
      return pennant({ x, y: y + 34 }, sideColors[i < 3 ? 0 : 1], i < 3 ? -1 : 1);
    }),
    { d: rect(0, ring.y, width, height), fill: '#6E5468' },
    ...rows.reverse().flatMap(({ stone, row, seats }): Shape[] => {
      const ledge = ovalPath(enlargeRing(seats, 30));
      return [
        { d: ledge, fill: stone },
        { d: ledge, line: '#FFE7C4', width: 2, alpha: 0.25 },
        ...farSpectators(seats, row),
      ];
    }),
    { d: ovalPath(wall), fill: '#6E4A4E' },
    { d: ovalPath(wall), line: GOLD, width: 4 },
    ...drapes(enlargeRing(ring, 2, WALL_HEIGHT - 8)),
    { d: ovalPath(ring), fill: verticalGradient(ring.y - ring.high, near, '#D9AE74', '#EFCF98', '#E6C088') },
    { d: ovalPath({ ...enlargeRing(ring, -18), y: ring.y + 8 }), fill: '#F2D7A3', alpha: 0.7 },
    { d: circle(ring.x, ring.y + 4, ring.wide * 0.42, ring.high * 0.42), line: '#FFF3D0', width: 5, alpha: 0.7 },
    ...footMarks(ring),
    ...(near < height ? nearSpectators(width, near, height) : []),
  ];
}
