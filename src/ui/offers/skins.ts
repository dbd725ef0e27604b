import { addSkins, lip, ring, shape, top } from '../kit/skins';
import { color } from '../kit/theme';

const offerSkins = addSkins({
  /** Discount on the corner of an offer. */
  rebate: { radius: 12, height: 36, layers: [shape('#4F1219', 3), shape(['#EF7C64', '#C23F37']), top(2, '#FFB7A2')] },
  /** Line through a former price. */
  strike: { radius: 1, height: 3, layers: [shape('#B92F29')] },
  /** Pole between the levels of a pass. */
  pole: { radius: 0, layers: [shape('#0D1228')] },
  poleLit: { radius: 0, layers: [shape('#3DC2A6')] },
  /** Leaf of a calendar, and the band at its top, which is white to be tinted. */
  leaf: { radius: 16, layers: [shape(color.ink8, 2), shape(['#FFFDF6', '#F7EDD7']), lip(6, '#DCCB9F')] },
  leafDue: {
    radius: 16,
    layers: [
      shape(color.gold5, 6),
      shape(color.gold1, 4),
      shape(color.ink8, 2),
      shape(['#F4FBEF', '#CFE9CB']),
      lip(6, '#9CC79C'),
    ],
  },
  leafBand: { radius: 16, standing: true, height: 42, layers: [shape(['#FFFFFF', '#D9D0DA'])] },
  /** Rings on which a large leaf hangs. */
  leafRings: {
    radius: 16,
    corner: 44,
    width: 157,
    height: 24,
    layers: [
      shape('#00000000', 2),
      { kind: 'path', d: 'M38 3V17M119 3V17', line: color.ink9, size: 12 },
      { kind: 'path', d: 'M38 3V17M119 3V17', line: '#E3E8F0', size: 6 },
    ],
  },
  stamp: { radius: 12, height: 44, layers: [shape('#FFFDF6D9', 1), ring(3, '#B92F29'), ring(1, '#B92F29', -6)] },
});

type OfferSkins = typeof offerSkins;
declare module '../kit/skins' {
  interface Skins extends OfferSkins {}
}
