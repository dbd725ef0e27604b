import { addSkins, lip, shape } from '../kit/skins';
import { color, radius } from '../kit/theme';

const rewardSkins = addSkins({
  /** Card that is as high as its content. */
  card: {
    radius: radius.row,
    layers: [shape(color.vellum4, 2), shape(['#FFFDF6', '#F7EDD7']), lip(5, '#E6D7B4')],
  },
  /** Card with something to claim. */
  cardReady: { radius: radius.row, layers: [shape('#7DB98A', 2), shape(['#E9F6E6', '#D5EBD2']), lip(5, '#B9D9B8')] },
  /** Card for the most valuable reward. */
  cardBest: { radius: radius.row, layers: [shape(color.gold5, 2), shape(['#FFF7D9', '#FBE3A4']), lip(5, '#E9C56F')] },
  /** Level on a track, and one that is reached. */
  rung: {
    radius: 31,
    width: 62,
    height: 62,
    layers: [shape(color.ink9, 5), shape(['#55659F', '#2F3B6B'])],
  },
  rungLit: {
    radius: 31,
    width: 62,
    height: 62,
    layers: [shape(color.ink9, 5), shape(color.gold3, 3), shape(['#3FC3A9', '#17796E'])],
  },
});

type RewardSkins = typeof rewardSkins;
declare module '../kit/skins' {
  interface Skins extends RewardSkins {}
}
