import { color } from '../theme';
import { circle, type Drawing, type Shape, verticalGradient } from './drawing';

const bush = (x: number, y: number, r: number): Drawing => [
  { d: circle(x, y, r, r * 0.92), fill: verticalGradient(y - r, y + r, '#6FB45C', '#2F7250') },
  { d: circle(x - r * 0.2, y - r * 0.3, r * 0.66, r * 0.5), fill: '#8CCB6A', alpha: 0.55 },
  { d: `M${x - r * 0.5} ${y + r * 0.2}q8 -10 16 0q8 -10 16 0`, line: '#24604A', width: 3, alpha: 0.5 },
];

/** Clipped bushes with roses, which stand behind the mirrors. */
export const hedge: Drawing = [
  ...Array.from({ length: 13 }, (_, i) => bush(20 + i * 60, 76 + (i % 2) * 10, 46)).flat(),
  { d: 'M0 96H760V160H0Z', fill: verticalGradient(96, 160, '#3F8A58', '#265C48') },
  { d: 'M0 96H760V102H0Z', fill: '#7DBE66', alpha: 0.7 },
  ...Array.from({ length: 22 }, (_, i): Shape => {
    const [x, y] = [18 + i * 34, 66 + ((i * 37) % 74)];
    return { d: circle(x, y, 6), fill: i % 3 ? '#F6B7AA' : '#FFF3D8' };
  }),
];

export const STELE_SIZE = { width: 170, height: 196 } as const;

const slabPath = 'M16 178V46L85 10L154 46V178Z';
const footPath = 'M6 166H164V188H6Z';

/** Upright stone for names, in the gold of the mirrors. */
export const stele: Drawing = [
  { d: circle(85, 186, 82, 9), fill: '#0D1530', alpha: 0.28 },
  ...[slabPath, footPath].map((d) => ({ d, line: color.ink9, width: 9 })),
  { d: slabPath, fill: verticalGradient(10, 178, color.gold1, color.gold4, '#A86F22') },
  { d: 'M27 166V53L85 23L143 53V166Z', fill: verticalGradient(23, 166, '#45548D', '#222B56') },
  { d: 'M27 166V53L85 23L143 53V166Z', line: color.gold7, width: 2, alpha: 0.7 },
  { d: footPath, fill: verticalGradient(166, 188, '#E4E0D6', '#9C9AA2') },
];
