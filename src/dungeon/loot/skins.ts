import { addSkins, lip, ring, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const diceSkin = (from: string, to: string, edge: string) =>
  ({
    radius: 14,
    width: 62,
    height: 62,
    layers: [shape('#212A5033', 3, 4), shape(color.ink9, 3), shape([from, to]), lip(7, edge), ring(2, '#FFFFFF')],
  }) as const;

const lootSkins = addSkins({
  /** Golden die for members who need a piece, and white die for greed. */
  dieNeed: diceSkin('#FFF3C9', '#F0C566', '#C08A35'),
  dieGreed: diceSkin('#FFFFFF', '#DDE3F0', '#A9B4D3'),
  /** Outline for a die that hasn't been rolled yet. */
  dieNone: { radius: 14, width: 62, height: 62, layers: [shape('#DCCBA3'), ring(2, '#CDB98C')] },
});

type LootSkins = typeof lootSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends LootSkins {}
}
