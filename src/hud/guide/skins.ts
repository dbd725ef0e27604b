import { addSkins, lip, ring, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const guideSkins = addSkins({
  /** Ring around anything with corners that a newcomer should tap. */
  guideRing: { radius: 26, layers: [ring(3, '#5B3A1099', 3), ring(6, '#FFF3C9'), ring(2, color.gold5, -6)] },
  /** Speech bubble for the text of a hint. */
  saying: {
    radius: 26,
    layers: [shape(color.ink9, 7), shape(color.gold3, 3), shape(['#FFFBF0', '#EBDDBD']), lip(6, '#D2BE91')],
  },
});

type GuideSkins = typeof guideSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends GuideSkins {}
}
