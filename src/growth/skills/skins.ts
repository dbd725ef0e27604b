import { addSkins, ring, shape } from '../../ui/kit/skins';
import { color, radius } from '../../ui/kit/theme';

const round = (size: number) => ({ radius: size / 2, width: size, height: size });

const rows = addSkins({
  /** The number of a place on the bar. */
  placeMark: { ...round(32), layers: [shape(color.ink9, 3), shape(['#FFFDF5', '#EBDDBD'])] },
  /** Round each place where the skill that is carried may fall. */
  placeCalls: { ...round(120), layers: [ring(2, '#5B3A1078', 2), ring(6, '#FFF3C9')] },
  /** On what has to go for it. */
  placeLost: {
    ...round(32),
    layers: [
      shape('#4F1219', 3),
      shape(['#EF7C64', '#C23F37']),
      { kind: 'path', d: 'M9 16H23', line: '#FFFEF6', size: 5 },
    ],
  },
  /** Over the book, while a skill is carried to the bar. */
  bookMist: { radius: radius.cell, layers: [shape('#E9DBBBA6')] },
});

type Rows = typeof rows;
declare module '../../ui/kit/skins' {
  interface Skins extends Rows {}
}
