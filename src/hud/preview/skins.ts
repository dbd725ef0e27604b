import { addSkins, lip, shape } from '../../ui/kit/skins';
import { color, radius } from '../../ui/kit/theme';

const previewSkins = addSkins({
  /** Row of the feature that is unlocked next. */
  rowNext: {
    radius: radius.row,
    height: 124,
    layers: [shape(color.gold5, 4), shape(['#FFFBEB', '#FBE9BC']), lip(4, '#E9CB83')],
  },
});

type PreviewSkins = typeof previewSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends PreviewSkins {}
}
