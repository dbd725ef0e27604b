import { addSkins, lip, ring, shape, top } from '../../ui/kit/skins';
import { color, radius } from '../../ui/kit/theme';

const roundSkinShape = (size: number) => ({ radius: size / 2, width: size, height: size });

const talentSkins = addSkins({
  /** Background behind the open rows. */
  litRows: { radius: radius.cell, layers: [shape('#FCF6E7')] },
  /** Overlay on a page that isn't in use. */
  talentMist: { radius: 14, layers: [shape('#E9DBBB40')] },

  /** Line to the required talent above, with a piece for each required level. */
  stemOff: { radius: 5, width: 10, layers: [shape('#A58F62', 2), shape('#D3C093')] },
  stemOn: { radius: 5, width: 10, layers: [shape('#5B3A10', 2), shape([color.gold1, '#E0A43C'])] },
  /** Ring around the talent whose popup is open. */
  chosen: { ...roundSkinShape(120), layers: [ring(3, '#5B3A10', 3), ring(6, '#FFF3C9'), ring(5, color.gold5, -6)] },
  /** Plus on the corner of a talent that can be learned now. */
  learnable: {
    ...roundSkinShape(34),
    layers: [
      shape('#0B3B3C', 3),
      shape(['#3DC2A6', '#17857A']),
      ring(2, '#F6D482'),
      { kind: 'path', d: 'M17 10V24M10 17H24', line: '#FFFEF6', size: 5 },
    ],
  },

  /**
   * Layers of the point bar: the outline, the track, how far the remaining points would reach, and the spent points.
   */
  pointEdge: { radius: 11, layers: [shape('#0D1228')] },
  pointTrack: { radius: 9, layers: [shape('#2A3358')] },
  pointReach: { radius: 6, layers: [shape('#E9C77A')] },
  pointFill: { radius: 6, layers: [shape('#2BA58F')] },
  purseShut: {
    ...roundSkinShape(100),
    layers: [shape(color.ink9, 4), shape(['#6474A6', '#34427A']), ring(4, color.vellum4), ring(2, '#5B3A1078', -4)],
  },
  /** Mark with the points that open a row. */
  markOff: { ...roundSkinShape(44), layers: [shape('#A58F62', 3), shape(['#FFFDF5', '#EBDDBD']), lip(4, '#D2BE91')] },
  markOn: {
    ...roundSkinShape(44),
    layers: [shape(color.ink9, 3), shape(['#3DC2A6', '#17857A']), top(3, '#8CE8CF'), ring(2, '#F6D482')],
  },
  /** Point that flies from the purse to a talent. */
  point: {
    ...roundSkinShape(30),
    layers: [
      shape(color.ink9, 3),
      shape({ round: ['#8CE8CF', '#17857A'], at: [0.5, 0.35], reach: 0.6 }),
      ring(2, color.gold1),
    ],
  },

  /** Background for the rune of another player's skill. */
  runePlace: {
    ...roundSkinShape(34),
    layers: [shape(color.ink9, 3), shape(['#55659F', '#2F3B6B']), ring(2, color.gold3)],
  },
  /** Signs on a skill that comes with a talent page, and on the one that leaves for it. */
  skillComes: {
    ...roundSkinShape(28),
    layers: [
      shape('#10300F', 3),
      shape(['#A9DD63', '#3F8F3C']),
      { kind: 'path', d: 'M14 8V20M8 14H20', line: '#FFFEF6', size: 4 },
    ],
  },
  skillGoes: {
    ...roundSkinShape(28),
    layers: [
      shape('#4F1219', 3),
      shape(['#EF7C64', '#C23F37']),
      { kind: 'path', d: 'M8 14H20', line: '#FFFEF6', size: 4 },
    ],
  },
});

type TalentSkins = typeof talentSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends TalentSkins {}
}
