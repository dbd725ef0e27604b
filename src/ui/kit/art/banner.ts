import { rect, type ShapeGroup, verticalGradient } from './drawing';

/**
 * Colours of a banner's cloth, from light to dark: teal for the player's own guild, ruby for other guilds. The two
 * sides of a battle have the same colours.
 */
export const clothColours = {
  teal: ['#56D3B8', '#1B7F76', '#0D4A4B'],
  ruby: ['#F0806F', '#A93147', '#611630'],
  azure: ['#86BEFF', '#2C62B4', '#17346E'],
} as const;
export type Cloth = keyof typeof clothColours;

/** Banner on its pole, 200×250 pixels, hung up at 0, 0. A coat of arms on it is 130 wide and lies at -65, 34. */
export const banner = (cloth: Cloth, x: number, y: number, scale = 1): ShapeGroup => {
  const [light, middle, dark] = clothColours[cloth];
  const shape = 'M-84 0H84V214L0 250L-84 214Z';
  return {
    x,
    y,
    scale,
    parts: [
      { x: 7, y: 12, parts: [{ d: shape, fill: '#171233', alpha: 0.4 }] },
      { d: shape, line: '#161C38', width: 8, fill: '#161C38' },
      { d: shape, fill: verticalGradient(0, 250, light, middle, dark) },
      { d: 'M-84 0H-58V225L-84 214ZM58 0H84V214L58 225Z', fill: dark, alpha: 0.5 },
      { d: 'M-28 0H-14V244L-28 238ZM30 0H40V233L30 237Z', fill: '#FFFFFF', alpha: 0.08 },
      { d: 'M-74 8V206L0 238L74 206V8', line: '#F3CB6D', width: 4 },
      { d: 'M-84 214L0 250L84 214', line: '#F3CB6D', width: 9 },
      { d: rect(-100, -11, 200, 15), line: '#161C38', width: 7, fill: '#D2963A' },
      { d: rect(-100, -11, 200, 6), fill: '#FFE9A8' },
      ...[-104, 104].map((end) => ({
        d: `M${end - 13} -4L${end} -17L${end + 13} -4L${end} 9Z`,
        line: '#161C38',
        width: 6,
        fill: '#F3CB6D',
      })),
    ],
  };
};
