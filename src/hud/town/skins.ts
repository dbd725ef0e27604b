import { addSkins, lip, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const townSkins = addSkins({
  /** Frame for the picture of a house that lies beyond the edge of the view. */
  signpost: {
    radius: 22,
    layers: [shape(color.ink9, 6), shape(color.gold3, 3), shape(['#FFFBF0', '#EBDDBD']), lip(5, '#D2BE91')],
  },
});

type TownSkins = typeof townSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends TownSkins {}
}
