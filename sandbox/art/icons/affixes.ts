import type { Affix } from '../../tables/dungeons/seasons.ts';
import { drawIcon } from './icon.ts';
import { drawShape, type Icon } from './shapes.ts';

/** Icons of the rules that make the realm's challenges harder. */
const affixIcons: Readonly<Record<Affix, readonly [Icon['shape'], Icon['material']]>> = {
  burning: ['fire-zone', 'ember'],
  shadows: ['shadow-follower', 'amethyst'],
  company: ['minions', 'ruby'],
  hurry: ['sands-of-time', 'gold'],
  echo: ['backward-time', 'sapphire'],
  restless: ['boot-prints', 'mint'],
  thick: ['armadillo', 'leather'],
  rage: ['enrage', 'ruby'],
};

/** Draws the icon of a rule for the realm's challenges. Other names get an icon like those of items. */
export function drawAffix(name: string): Buffer {
  const [shape, material] = affixIcons[name as Affix] ?? [];
  return shape && material
    ? drawShape({ shape, material }, 160).toBuffer('image/png')
    : drawIcon(`fubenCiTiao/${name}`);
}
