import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../../../ui/kit/art/drawing';

const ink = '#161C38';
/** Height of the wall in the middle, on which six doors fit above each other. */
const WALL_HEIGHT = 660;
const TILE_WIDTH = 47;

const lamp = (x: number, y: number): Drawing => [
  { d: circle(x, y, 96), fill: '#FFC878', alpha: 0.16 },
  { d: circle(x, y, 50), fill: '#FFE0A0', alpha: 0.24 },
  { d: `M${x} ${y - 34}V${y - 18}`, line: ink, width: 5 },
  {
    d: `M${x - 14} ${y - 11}L${x} ${y - 23}L${x + 14} ${y - 11}L${x + 11} ${y + 15}H${x - 11}Z`,
    line: ink,
    width: 6,
    fill: '#FFD877',
  },
];

/** Draws a lane at night: a brick wall, with eaves above and wet stones below. */
export const lane = (width: number, height: number): Drawing => {
  const eaves = (height - WALL_HEIGHT) / 2;
  const street = height - eaves;
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#2B2A5E', '#3D2E64', '#54365E') },
    ...Array.from({ length: Math.ceil(height / 26) }, (_, row): Shape => {
      const from = row % 2 ? -32 : 0;
      const bricks = Array.from({ length: 12 }, (_, i) => rect(from + i * 64 + 2, row * 26 + 2, 60, 22)).join('');
      return { d: bricks, fill: '#FFFFFF', alpha: 0.05 };
    }),
    ...(eaves > 30
      ? [
          { d: rect(0, 0, width, eaves - 16), fill: verticalGradient(0, eaves, '#141A44', '#3A3F80') },
          ...[0.12, 0.3, 0.47, 0.66, 0.87].map(
            (x): Shape => ({ d: circle(width * x, 8 + ((x * 90) % 22), 2), fill: '#FFF3D2' }),
          ),
          ...Array.from(
            { length: Math.ceil(width / TILE_WIDTH) + 1 },
            (_, i): Shape => ({
              d: `M${i * TILE_WIDTH - 24} ${eaves - 44}h${TILE_WIDTH}v22a${TILE_WIDTH / 2} 15 0 0 1 ${-TILE_WIDTH} 0Z`,
              line: ink,
              width: 5,
              fill:
                i % 2
                  ? verticalGradient(eaves - 44, eaves, '#A0525E', '#6E3450')
                  : verticalGradient(eaves - 44, eaves, '#8C4456', '#5C2A48'),
            }),
          ),
          { d: rect(0, street + 12, width, eaves), fill: verticalGradient(street, height, '#4C4A78', '#2A2854') },
          ...Array.from(
            { length: 2 * Math.ceil(width / 54) },
            (_, i): Shape => ({
              d: circle(i * 27, street + 26 + (i % 2) * 24, 23, 9),
              fill: '#8C86B8',
              alpha: 0.34,
            }),
          ),
          ...[0.25, 0.5, 0.75].flatMap((x) => lamp(width * x, eaves - 8)),
        ]
      : []),
  ];
};
