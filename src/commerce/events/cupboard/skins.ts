import { addSkins, ring, shape } from '../../../ui/kit/skins';

const skins = addSkins({
  /** Marks a shelf on which the held item can be put. */
  shelfLit: { radius: 8, layers: [shape('#7FE0C43D'), ring(5, '#56D3B8'), ring(2, '#D8FBEF', -5)] },
});

type OwnSkins = typeof skins;
declare module '../../../ui/kit/skins' {
  interface Skins extends OwnSkins {}
}
