import type { Affix } from '../../tables/dungeons/seasons.ts';
import { drawIcon } from './icon.ts';
import { drawShape, type Icon } from './shapes.ts';

/** They say what each rule of the realm's challenges does. */
const signs: Readonly<Record<Affix, readonly [Icon['shape'], Icon['material']]>> = {
  burning: ['fire-zone', 'ember'],
  shadows: ['shadow-follower', 'amethyst'],
  company: ['minions', 'ruby'],
  hurry: ['sands-of-time', 'gold'],
  echo: ['backward-time', 'sapphire'],
  restless: ['boot-prints', 'mint'],
  thick: ['armadillo', 'leather'],
  rage: ['enrage', 'ruby'],
};

/** Any other name is a picture like those of things. */
export function drawAffix(name: string): Buffer {
  const [shape, material] = signs[name as Affix] ?? [];
  return shape && material
    ? drawShape({ shape, material }, 160).toBuffer('image/png')
    : drawIcon(`fubenCiTiao/${name}`);
}
