import { addSkins, lip, ring, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const rows = addSkins({
  /** Round anything with corners that a newcomer shall touch. */
  guideRing: { radius: 26, layers: [ring(3, '#5B3A1099', 3), ring(6, '#FFF3C9'), ring(2, color.gold5, -6)] },
  /** Somebody says a sentence. */
  saying: {
    radius: 26,
    layers: [shape(color.ink9, 7), shape(color.gold3, 3), shape(['#FFFBF0', '#EBDDBD']), lip(6, '#D2BE91')],
  },
});

type Rows = typeof rows;
declare module '../../ui/kit/skins' {
  interface Skins extends Rows {}
}
