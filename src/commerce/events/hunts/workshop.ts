import { circle, type Drawing, rect, type Shape, verticalGradient } from '../../../ui/kit/art/drawing';

const ink = '#161C38';
/** Distances of the floor and of the belt from the upper edge. */
export const FLOOR_Y = 250;
export const BELT_Y = 438;
/** Wheel that drives the belt. */
export const WHEEL = { x: 222, y: 132, r: 104 } as const;

/** Model with the light effects of the frame and of the full progress bar. */
export const LIGHTS_MODEL = 'other/ldj_choujiang';

const roller = (x: number): Shape[] => [
  { d: circle(x, BELT_Y + 18, 17), line: ink, width: 6, fill: '#8A97B4' },
  { d: circle(x, BELT_Y + 18, 5), fill: ink },
];

/** Draws a workshop with a belt, and the wheel that drives it. */
export const workshop = (width: number, height: number): Drawing => {
  const { x, y, r } = WHEEL;
  const window = width * 0.64;
  const spokes = Array.from({ length: 8 }, (_, i) => {
    const turn = (i / 8) * Math.PI * 2 + 0.2;
    return `M${x} ${y}L${x + Math.cos(turn) * r} ${y + Math.sin(turn) * r}`;
  }).join('');
  return [
    { d: rect(0, 0, width, height), fill: verticalGradient(0, height, '#C8743C', '#E9A55A', '#8A4F34') },
    ...Array.from({ length: 14 }, (_, i): Shape => ({ d: rect(i * 50, 0, 4, FLOOR_Y), fill: '#5E3620', alpha: 0.22 })),
    // Window with a sunny day outside.
    {
      d: `M${window - 62} ${FLOOR_Y - 46}V84Q${window - 62} 22 ${window} 22T${window + 62} 84V${FLOOR_Y - 46}Z`,
      line: ink,
      width: 8,
      fill: verticalGradient(22, FLOOR_Y - 46, '#FFD27A', '#FFF3CF'),
    },
    { d: circle(window + 18, 104, 22), fill: '#FFFBE6' },
    {
      d: `M${window - 58} ${FLOOR_Y - 84}Q${window} ${FLOOR_Y - 122} ${window + 58} ${FLOOR_Y - 90}V${FLOOR_Y - 50}H${window - 58}Z`,
      fill: '#D9A84A',
    },
    { d: `M${window} 26V${FLOOR_Y - 50}M${window - 58} 118H${window + 58}`, line: ink, width: 5 },
    { d: circle(x, y, r), line: ink, width: 26, fill: '#6E4228' },
    { d: circle(x, y, r), line: '#D99A5E', width: 15 },
    { d: spokes, line: '#A9683A', width: 8, alpha: 0.6 },
    {
      d: rect(0, FLOOR_Y - 8, width, 20),
      line: ink,
      width: 6,
      fill: verticalGradient(FLOOR_Y - 8, FLOOR_Y + 12, '#D99A5E', '#8A5330'),
    },
    // Cord from the wheel down to the belt.
    {
      d: `M${x - r} ${y + 20}L${x - 16} ${BELT_Y + 18}M${x + r} ${y + 20}L${x + 16} ${BELT_Y + 18}`,
      line: ink,
      width: 7,
    },
    { d: rect(0, FLOOR_Y + 12, width, height), fill: verticalGradient(FLOOR_Y, height, '#5E3428', '#33202E') },
    // Letters "zzz" above the sleeping smith.
    {
      d: `M${width - 168} 118h14l-14 16h14M${width - 148} 94h11l-11 13h11M${width - 132} 74h8l-8 10h8`,
      line: '#FFF6DC',
      width: 5,
    },
    { d: rect(0, FLOOR_Y + 12, width, 10), fill: '#000000', alpha: 0.24 },
    ...Array.from({ length: 10 }, (_, i) => roller(34 + i * 66)).flat(),
    { d: rect(0, BELT_Y - 4, width, 13), line: ink, width: 5, fill: '#4A5680' },
    { d: rect(0, BELT_Y + 30, width, 9), line: ink, width: 5, fill: '#39436A' },
  ];
};

/** Draws the frame around the item that is taken from the belt. */
export const itemFrame = (width: number, height: number): Drawing => [
  {
    d: `M8 ${height - 6}V30Q8 8 30 8H${width - 30}Q${width - 8} 8 ${width - 8} 30V${height - 6}`,
    line: ink,
    width: 15,
  },
  {
    d: `M8 ${height - 6}V30Q8 8 30 8H${width - 30}Q${width - 8} 8 ${width - 8} 30V${height - 6}`,
    line: '#F3CB6D',
    width: 8,
  },
  { d: `M${width / 2 - 16} 0H${width / 2 + 16}L${width / 2} 24Z`, line: ink, width: 5, fill: '#FFEFBF' },
];
