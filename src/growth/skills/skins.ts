import { addSkins, ring, shape } from '../../ui/kit/skins';
import { color, radius } from '../../ui/kit/theme';

const roundSkinShape = (size: number) => ({ radius: size / 2, width: size, height: size });

const skillSkins = addSkins({
  /** Number of a slot on the skill bar. */
  placeMark: { ...roundSkinShape(32), layers: [shape(color.ink9, 3), shape(['#FFFDF5', '#EBDDBD'])] },
  /** Ring around a slot that can take the dragged skill. */
  placeCalls: { ...roundSkinShape(120), layers: [ring(2, '#5B3A1078', 2), ring(6, '#FFF3C9')] },
  /** Mark on a skill that the dragged one will replace. */
  placeLost: {
    ...roundSkinShape(32),
    layers: [
      shape('#4F1219', 3),
      shape(['#EF7C64', '#C23F37']),
      { kind: 'path', d: 'M9 16H23', line: '#FFFEF6', size: 5 },
    ],
  },
  /** Overlay on the skill book while a skill is dragged to the bar. */
  bookMist: { radius: radius.cell, layers: [shape('#E9DBBBA6')] },
});

type SkillSkins = typeof skillSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends SkillSkins {}
}
